#pragma once

#include "stage/Node.h"

#include <limits>

namespace stage {

/// Lets time go by: playing clips show their next frames, glides lead on, timers ring.
///
/// Whatever it keeps has a clip as its owner and ends with it.
class Clock {
public:
	explicit Clock(Stage::State &stage) : stage(stage) {}

	void advance(double milliseconds);
	double untilNext() const;
	/// Whether the picture changes by itself.
	bool moves() const { return !glides.empty() || ticks(); }

	Timer ring(const std::shared_ptr<Node> &owner, double delay, double interval, Action action);
	void glide(const std::shared_ptr<Node> &owner, const Change &to, double seconds, Ease ease, Action done);
	/// Ends what leads that value of the clip elsewhere.
	void release(const Node &owner, double Pose::*value);

private:
	static constexpr double never = std::numeric_limits<double>::infinity();

	struct Bell {
		std::weak_ptr<Node> owner;
		double due = 0;
		double interval = 0;
		std::shared_ptr<const Action> action;
		std::shared_ptr<bool> running;
	};
	struct Course {
		double Pose::*value;
		double from;
		double to;
	};
	struct Glide {
		std::weak_ptr<Node> owner;
		std::vector<Course> courses;
		double begins = 0;
		double ends = 0;
		Ease ease = Ease::linear;
		std::shared_ptr<const Action> done;
	};

	/// Whether any clip on the stage needs the clock of frames.
	bool ticks() const;
	double nextEvent() const;
	void tick();
	void leadOn();
	void ringDue();

	Stage::State &stage;
	double time = 0;
	double nextTick = never;
	std::vector<Bell> bells;
	std::vector<Glide> glides;
};

}
