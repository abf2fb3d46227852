#pragma once

#include "stage/Node.h"

namespace stage {

/// The one finger on the stage: what it reaches, who hears of it and what it drags.
class Finger {
public:
	explicit Finger(Stage::State &stage) : stage(stage) {}

	void press(Point at);
	void move(Point at);
	void release(Point at);
	/// It is gone without having lifted.
	void lose();
	/// Reaches what a touch there would reach, unless the finger is busy.
	void wheel(Point at, double notches);
	Point place() const { return at; }
	bool isDragging() const { return !dragged.expired(); }

	/// The clip that a touch at that place would go to; none where nothing would hear of it.
	std::shared_ptr<Node> reach(Point at) const;
	bool isHandAt(Point at) const;

	void drag(const std::shared_ptr<Node> &node, std::optional<Rect> bounds);
	void drop(const Node &node);
	/// Loses the finger when what it holds can't be touched any more.
	void letGoOfLost();

private:
	using Chain = std::vector<std::shared_ptr<Node>>;

	void follow();
	void letGo(bool isLost);
	void tell(const Chain &chain, TouchAction Node::*kind, const Touch &touch);

	Stage::State &stage;
	Point at;
	bool isDown = false;
	std::weak_ptr<Node> pressed;
	std::vector<std::weak_ptr<Node>> heardPress;

	std::weak_ptr<Node> dragged;
	std::optional<Rect> dragBounds;
	/// From the finger to the place of what it drags.
	Point grip;
};

}
