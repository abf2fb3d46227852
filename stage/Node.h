#pragma once

#include "stage/Art.h"
#include "stage/Content.h"
#include "stage/Stage.h"

namespace stage {

/// How a clip stands in the clip around it, in the terms that code changes.
struct Pose {
	double x = 0;
	double y = 0;
	double scaleX = 1;
	double scaleY = 1;
	double rotation = 0;
	/// What a transform holds beside place, size and turn.
	double skew = 0;
	double alpha = 1;

	static Pose of(const cairo_matrix_t &matrix);
	cairo_matrix_t matrix() const;
};

/// The real thing behind a Clip: where it is on its timeline, what it looks like and what hangs in it.
class Node : public std::enable_shared_from_this<Node> {
public:
	/// What lies in a clip, in the order of drawing: its art and its children.
	struct Layer {
		double depth = 0;
		const Part *part = nullptr;
		std::shared_ptr<Node> child;
		/// The run of frames during which it stays.
		int run = 0;
	};

	Node(Stage::State &stage, std::shared_ptr<const Movie> movie, std::shared_ptr<const Definition> definition);

	/// Puts the clip on its first frame, or the one with the label that the stage prefers.
	void open();
	void showFrame(int frame);
	/// Code wants it so; whatever led the value elsewhere ends.
	void set(double Pose::*value, double wanted);
	int resolve(const Frame &frame) const;

	/// Ends the clip and all that hangs in it. Code that still runs for it may hold it, but it does nothing any more.
	void end();

	void add(std::shared_ptr<Node> child);
	void removeChild(const Node &child);
	void toTop(const Node &child);

	/// From the clip's own places to those of the stage.
	cairo_matrix_t toStage() const;
	double ownAlpha() const;
	const std::shared_ptr<const Art> &artOf(const Part &part) const { return text ? text : part.art; }

	bool isInside(const Node &other) const;
	bool onStage() const;
	/// False where it or a clip around it is hidden.
	bool shows() const;

	Stage::State &stage;
	std::shared_ptr<const Movie> movie;
	std::shared_ptr<const Definition> definition;
	std::string name;
	/// How the movie places it in its parent; null for what code added.
	const Part *placement = nullptr;
	bool gone = false;
	std::weak_ptr<Node> parent;
	std::vector<Layer> layers;

	int frame = 1;
	bool playing = false;
	/// Counts how often a frame has come to be shown, so that a late hook knows whether it still belongs.
	unsigned showing = 0;

	bool visible = true;
	bool takesTouches = true;
	bool touchedAsOne = false;
	bool locked = false;
	Pose pose;
	/// Code has put it somewhere, and the movie moves it no more.
	bool moved = false;
	std::optional<Glow> glow;
	/// What a text says instead of its own words.
	std::shared_ptr<const Art> text;

	/// Shared, so that an action may take itself away while it runs.
	std::map<int, std::shared_ptr<const Action>> hooks;
	std::shared_ptr<const Action> everyFrame;
	TouchAction press;
	TouchAction release;
	TouchAction tap;
	TouchAction wheel;

private:
	/// Keeps what stays on the frame that is shown now, builds what is new and ends what has moved on.
	void changeLayers();
	std::shared_ptr<Node> build(const Part &part) const;
	/// Puts it where the movie wants it on that frame of the clip around it.
	void placeAs(const Part &part, int frame);

	double highest = 0;
	/// What the movie put here and code took away. It comes back with the next run of its frames.
	std::vector<std::pair<const Part *, int>> taken;
};

}
