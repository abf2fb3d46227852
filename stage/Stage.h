#pragma once

#include "stage/Clip.h"

#include <memory>
#include <random>

namespace stage {

class Movie;

/// The place where everything is played: 800 by 500 points, one clock, one finger.
///
/// The stage knows no window. Whoever owns it passes on touches, lets time go by with advance() and has a Painter draw
/// what has changed. Everything happens inside those calls, one thing after the other.
class Stage {
public:
	static constexpr double width = 800;
	static constexpr double height = 500;
	static constexpr double frameRate = 24;

	explicit Stage(unsigned seed = std::random_device{}());
	~Stage();
	Stage(const Stage &) = delete;
	Stage &operator=(const Stage &) = delete;

	/// Players see what hangs here.
	Clip root() const;

	/// Makes the clip that a movie shows, or one from its library. It is not on the stage before someone adds it.
	Clip make(std::shared_ptr<const Movie> movie) const;
	Clip make(std::shared_ptr<const Movie> movie, const std::string &symbol) const;

	/// Clips that have this label show it as soon as they are built, in place of their first frame. Texts in many
	/// languages have one frame a language.
	void preferLabel(std::string label);

	void press(Point at);
	void move(Point at);
	void release(Point at);
	/// The finger is gone without having lifted: what it held is let go, and nothing counts as tapped.
	void lose();
	/// A wheel has turned with the pointer at that place, so many notches downwards.
	void wheel(Point at, double notches);
	Point finger() const;
	/// Whether the finger holds something that follows it.
	bool isDragging() const;
	/// The clip that a touch at that place would go to; none where nothing would hear of it.
	Clip touchedAt(Point place) const;
	/// Whether a mouse is a hand at that place: it lies on something that answers, or drags something.
	bool isHandAt(Point place) const;

	/// Lets time go by. Frames that fall into it are all played, in order, at most a few at a time: after a stall the
	/// clock goes on and doesn't jump. Time in which nothing was due may be as long as it likes.
	void advance(double milliseconds);
	/// How long nothing will happen by itself; infinity while everything stands still.
	double untilNext() const;

	/// Hears of everything that code asks for and a movie lacks, once each. Without anybody it goes to the console.
	void onMissing(std::function<void(const std::string &what)> tell);
	/// Tells of something that the stage doesn't look for itself, such as a sound.
	void miss(const std::string &what) const;

	/// A whole number from the first to the last, each equally likely.
	int random(int first, int last);

	struct State;
	State &state() const { return *own; }

private:
	std::unique_ptr<State> own;
};

}
