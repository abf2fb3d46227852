#pragma once

#include "stage/Art.h"
#include "stage/Content.h"
#include "stage/Stage.h"

#include <set>

namespace stage {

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
	int resolve(const Frame &frame) const;

	void add(std::shared_ptr<Node> child);
	void removeChild(const Node &child);
	void toTop(const Node &child);

	/// From the clip's own places to those of its parent, and to those of the stage.
	cairo_matrix_t toParent() const;
	cairo_matrix_t toStage() const;
	double ownAlpha() const;
	Art::Style artStyle(const Part &part) const;
	const Art &artOf(const Part &part) const { return text ? *text : *part.art; }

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
	double x = 0;
	double y = 0;
	double scaleX = 1;
	double scaleY = 1;
	double rotation = 0;
	/// What the movie's transform holds beside place, size and turn.
	double skew = 0;
	double alpha = 1;
	std::optional<Glow> glow;
	std::shared_ptr<Art> text;
	Art::Style style;

	std::map<int, Action> hooks;
	Action everyFrame;
	TouchAction press;
	TouchAction release;
	TouchAction tap;

private:
	void placeAs(const Part &part);
	std::shared_ptr<Node> build(const Part &part) const;

	double highest = 0;
};

struct Glide {
	std::weak_ptr<Node> node;
	Change from;
	Change to;
	double begins = 0;
	double lasts = 0;
	Ease ease = Ease::quadOut;
	Action done;
};

struct Waiting {
	double due = 0;
	double interval = 0;
	std::weak_ptr<Node> owner;
	std::shared_ptr<Action> action;
	std::shared_ptr<bool> running;
};

/// Everything that a stage keeps while it plays.
struct Stage::State {
	explicit State(unsigned seed) : chance(seed) {}

	/// Runs what hangs on frames that came to be shown, once the code that showed them has ended.
	class Turn {
	public:
		explicit Turn(State &state) : state(state) { ++state.turns; }
		~Turn() { state.endTurn(); }
		Turn(const Turn &) = delete;
		Turn &operator=(const Turn &) = delete;

	private:
		State &state;
	};

	void endTurn();
	void shown(Node &node);
	void run(const Action &action);
	void tick();
	void glideOn();
	void fireDue();
	double nextEvent() const;
	bool clockNeeded() const;

	struct Hit {
		std::shared_ptr<Node> node;
		bool swallowed = false;
	};
	Hit hit(const std::shared_ptr<Node> &node, const cairo_matrix_t &toStage, Point place) const;
	Hit hit(Point place) const;
	using Kind = TouchAction Node::*;
	void tell(const std::vector<std::weak_ptr<Node>> &chain, Kind kind, const Touch &touch);
	void follow();
	void letGo(Point at, bool lost);

	std::shared_ptr<Node> root;
	/// Clips that were made or taken off and may come back.
	std::vector<std::shared_ptr<Node>> wings;
	std::string preferredLabel;

	double now = 0;
	double nextTick = 0;
	std::vector<std::weak_ptr<Node>> playing;
	std::vector<std::weak_ptr<Node>> everyFrame;
	std::vector<Glide> glides;
	std::vector<Waiting> timers;

	int turns = 0;
	struct Showing {
		std::weak_ptr<Node> node;
		unsigned showing;
	};
	std::vector<Showing> toRun;

	Point finger;
	bool fingerDown = false;
	std::weak_ptr<Node> pressed;
	std::vector<std::weak_ptr<Node>> heardPress;
	std::weak_ptr<Node> dragged;
	Point grip;
	std::optional<Rect> dragBounds;

	/// Grows with everything that may change the picture.
	unsigned long changes = 1;
	std::mt19937 chance;
};

}
