#pragma once

#include "stage/Rect.h"
#include "stage/TouchAction.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace stage {

class Node;

/// A place on a clip's timeline: a frame number, counted from 1, or the label that marks it.
class Frame {
public:
	Frame(int number) : number(number) {}
	Frame(const char *label) : label(label) {}
	Frame(std::string label) : label(std::move(label)) {}

	int number = 0;
	std::string label;
};

using Action = std::function<void()>;

enum class Ease { linear, quadOut, expoOut, backOut, backInOut };

/// Where a glide leads; what is left out stays as it is.
struct Change {
	std::optional<double> x = {};
	std::optional<double> y = {};
	std::optional<double> scaleX = {};
	std::optional<double> scaleY = {};
	std::optional<double> rotation = {};
	std::optional<double> alpha = {};
};

struct Glow {
	unsigned colour = 0xFFFFFF;
	double alpha = 1;
	double blur = 10;
	double strength = 4;
	/// It shines from the edge of the clip's shape inwards, also where that is transparent.
	bool isInner = false;

	bool operator==(const Glow &other) const = default;
};

/// Something that will happen later. Letting go of it changes nothing; cancel() calls it off.
class Timer {
public:
	Timer() = default;
	explicit Timer(std::weak_ptr<bool> running) : running(std::move(running)) {}
	void cancel();
	/// Whether it is still to happen.
	bool isAhead() const;

private:
	std::weak_ptr<bool> running;
};

/// A moving picture with named clips inside it, as a movie describes it and the game plays it.
///
/// A Clip is a light value that stands for the real one. The real one may be gone (its scene has changed) or may never
/// have been there (a movie lacks it): every call then does nothing, and every question gets an empty answer. So game
/// code addresses what a movie should hold without asking first, and may keep a Clip for as long as it likes. The stage
/// tells whoever wants to know what a movie lacks.
class Clip {
public:
	Clip() = default;
	explicit Clip(std::weak_ptr<Node> node) : node(std::move(node)) {}

	explicit operator bool() const { return bool(live()); }
	bool operator==(const Clip &other) const;

	// Family. A clip's children are those of the frame it shows.
	/// A clip that ends under a finger keeps its name until everybody has heard of the touch.
	std::string name() const;
	Clip parent() const;
	/// The child of that name, or a clip further in by a path like "bar.volume.knob".
	Clip operator[](std::string_view path) const;
	/// The same for what isn't always there.
	Clip find(std::string_view path) const;
	std::vector<Clip> children() const;
	/// Whether it hangs, through all its parents, on the stage that players see.
	bool onStage() const;
	/// Puts a clip on top of this one's children, at a place of its own or where it already says.
	void add(Clip child) const;
	void add(Clip child, Point at) const;
	/// Takes the clip off its parent. It stays as it is and can be added again.
	void remove() const;
	/// Ends the clip for good, with all that it started.
	void discard() const;
	void toTop() const;

	// Timeline
	int frame() const;
	int frames() const;
	/// The label of the frame shown, or the nearest one before it.
	std::string label() const;
	std::vector<std::string> labels() const;
	void stop() const;
	void play() const;
	void goTo(Frame frame) const;
	void playFrom(Frame frame) const;
	/// Runs each time that frame comes to be shown. A frame has one hook; a new one takes its place.
	void onFrame(Frame frame, Action hook) const;
	/// Runs on every tick of the movie clock while the clip is on the stage. An empty action ends it.
	void onEveryFrame(Action action) const;

	// Looks
	bool visible() const;
	void show(bool visible = true) const;
	void hide() const { show(false); }
	Point at() const;
	void moveTo(Point place) const;
	void scaleTo(double x, double y) const;
	double rotation() const;
	void rotateTo(double degrees) const;
	void glow(Glow glow) const;
	void noGlow() const;
	std::string text() const;
	void setText(const std::string &text) const;

	// Geometry, in the stage's own 800x500 places
	Rect bounds() const;
	bool overlaps(const Clip &other) const;
	/// A place of this clip's parent as a place of the stage, and back.
	Point toStage(Point inside) const;
	Point fromStage(Point onStage) const;

	// Touch. Each kind has one action; an empty one takes it away. What answers a press or a tap is a button, and a
	// mouse shows a hand over it, unless that would tell too much.
	void onPress(TouchAction action, Pointer pointer = Pointer::hand) const;
	void onRelease(TouchAction action) const;
	/// Pressed and released on the same object.
	void onTap(TouchAction action, Pointer pointer = Pointer::hand) const;
	/// A wheel turned over it. That is no touch: nothing is held or tapped by it.
	void onWheel(TouchAction action) const;
	/// Off: fingers reach what lies behind the clip and its children.
	void takeTouches(bool on) const;
	/// Whether fingers can mean it: neither the clip nor one around it lets them pass.
	bool takesTouches() const;
	/// On: the clip is touched as a whole, its children are not told apart.
	void touchAsOne(bool on) const;
	/// On: the clip and all inside it are deaf, and nothing behind them is reached either.
	void lockTouches(bool on) const;
	bool touchesLocked() const;
	/// Lets the clip follow the finger, inside a rectangle of its parent's places if one is given.
	void drag(std::optional<Rect> bounds = {}) const;
	void drop() const;

	// Time. All of it ends with the clip.
	Timer after(double milliseconds, Action action) const;
	Timer every(double milliseconds, Action action) const;
	void glide(const Change &to, double seconds, Ease ease = Ease::quadOut, Action done = {}) const;

private:
	friend class Node;
	friend class Stage;
	friend class Painter;
	std::shared_ptr<Node> live() const;

	std::weak_ptr<Node> node;
};

/// A finger's doing, or a wheel's, as the touched clip and then each clip around it hears of it.
struct Touch {
	Clip target;
	Point at;
	/// The finger didn't lift: it left the window, or the system took the touch away.
	bool lost = false;
	/// How far the wheel was turned, downwards.
	double notches = 0;
};

}
