/*
 * Lets the game handle what is on stage through clips, which are weak handles to nodes. Calls go
 * through live(), so that on a node that has gone they do nothing or give an empty value, and no
 * caller has to check first. Changes to the tree and to frames happen within a Turn, while smaller
 * visible ones count up the stage's changes. Timing is handed to the stage's clock and dragging to
 * its finger. A node without a parent is held by the stage's wings until it is added again or
 * discarded.
 */
#include "stage/Clip.h"

#include "stage/State.h"

#include <algorithm>

namespace stage {

namespace {

/// The box around all that shows of a clip.
Rect extentOf(const Node &node, const cairo_matrix_t &place)
{
	// The given place leads from the node's own coordinates to those of the result, and each
	// child's pose is put before it on the way down. A hidden child is left out with all it holds,
	// but the node asked about is measured even if it is hidden itself.
	Rect all;
	for (const Node::Layer &layer : node.layers) {
		if (!layer.child)
			all = all.with(through(layer.part->placeAt(node.frame) * place, node.artOf(*layer.part)->box()));
		else if (layer.child->visible)
			all = all.with(extentOf(*layer.child, layer.child->pose.matrix() * place));
	}
	return all;
}

}

void Timer::cancel()
{
	// The flag is held weakly: once it has gone there is nothing to cancel, and a second call
	// changes nothing.
	if (auto state = running.lock())
		*state = false;
}

bool Timer::isAhead() const
{
	const auto state = running.lock();
	return state && *state;
}

bool Clip::operator==(const Clip &other) const
{
	// Compares who owns the nodes and not the pointers, so that clips can still be told apart
	// after their nodes have gone. Two empty clips are equal.
	return !node.owner_before(other.node) && !other.node.owner_before(node);
}

std::shared_ptr<Node> Clip::live() const
{
	const auto own = node.lock();
	// A node can be marked as gone while somebody still holds it, so being able to lock it isn't
	// enough.
	return own && !own->gone ? own : nullptr;
}

std::string Clip::name() const
{
	// Doesn't ask live(), so a clip that has ended still tells its name as long as its node is
	// held.
	const auto own = node.lock();
	return own ? own->name : "";
}

Clip Clip::parent() const
{
	const auto own = live();
	return own ? Clip(own->parent) : Clip();
}

Clip Clip::operator[](std::string_view path) const
{
	const Clip found = find(path);
	// Differs from find() in that the stage hears of a name that isn't there. A clip that has
	// itself gone reports nothing.
	if (const auto own = live(); own && !found)
		own->stage.miss(own->name + " has no " + std::string(path) + (label().empty() ? "" : " in " + label()));
	return found;
}

Clip Clip::find(std::string_view path) const
{
	const auto own = live();
	if (!own)
		return {};
	// "chest.lid" is split into "chest", looked for here, and "lid", looked for inside it. Without
	// a dot the whole path is one name.
	const auto dot = path.find('.');
	const std::string_view first = path.substr(0, dot);
	// Goes from the last layer to the first, so the last of several with the same name is taken.
	// If the rest of the path isn't in that one, the others aren't tried.
	for (auto layer = own->layers.rbegin(); layer != own->layers.rend(); ++layer)
		if (layer->child && layer->child->name == first)
			return dot == path.npos ? Clip(layer->child) : Clip(layer->child).find(path.substr(dot + 1));
	return {};
}

std::vector<Clip> Clip::children() const
{
	std::vector<Clip> found;
	if (const auto own = live())
		for (const Node::Layer &layer : own->layers)
			if (layer.child)
				found.emplace_back(layer.child);
	return found;
}

bool Clip::onStage() const
{
	const auto own = live();
	return own && own->onStage();
}

void Clip::add(Clip child) const
{
	const auto own = live();
	const auto added = child.live();
	// A clip can't go into something that lies inside it, for the tree would close into a ring.
	if (!own || !added || own->isInside(*added))
		return;
	Stage::State::Turn turn(own->stage);
	// The local pointer keeps the node alive between leaving its old parent or the wings and
	// arriving at the new one.
	if (const auto before = added->parent.lock())
		before->removeChild(*added);
	std::erase(own->stage.wings, added);
	added->placement = nullptr;
	own->add(added);
}

void Clip::add(Clip child, Point at) const
{
	add(child);
	child.moveTo(at);
}

void Clip::remove() const
{
	const auto own = live();
	const auto around = own ? own->parent.lock() : nullptr;
	// What has no parent is either in the wings already or the root, and stays where it is.
	if (!around)
		return;
	Stage::State::Turn turn(own->stage);
	around->removeChild(*own);
	own->parent.reset();
	// Somebody has to own the node now that the parent doesn't; without the wings it would die
	// with this call.
	own->stage.wings.push_back(own);
}

void Clip::discard() const
{
	const auto own = live();
	if (!own)
		return;
	// Unlike remove(), this also works on a clip that waits in the wings, and the clip can't be
	// added again, since live() no longer finds it.
	Stage::State::Turn turn(own->stage);
	if (const auto around = own->parent.lock())
		around->removeChild(*own);
	own->end();
	std::erase(own->stage.wings, own);
}

void Clip::toTop() const
{
	const auto own = live();
	if (const auto around = own ? own->parent.lock() : nullptr)
		around->toTop(*own);
}

int Clip::frame() const
{
	const auto own = live();
	return own ? own->frame : 0;
}

int Clip::frames() const
{
	const auto own = live();
	return own ? own->definition->frames : 0;
}

std::string Clip::label() const
{
	const auto own = live();
	std::string nearest;
	int at = 0;
	// Takes the last label at or before the current frame: with labels at 1 and 10, frame 12
	// belongs to the second and frame 5 to the first. Before the first label the result is empty.
	if (own)
		for (const auto &[name, frame] : own->definition->labels)
			if (frame <= own->frame && frame > at) {
				nearest = name;
				at = frame;
			}
	return nearest;
}

std::vector<std::string> Clip::labels() const
{
	std::vector<std::string> names;
	if (const auto own = live())
		for (const auto &[name, frame] : own->definition->labels)
			names.push_back(name);
	return names;
}

void Clip::stop() const
{
	const auto own = live();
	if (!own || !own->playing)
		return;
	own->playing = false;
	++own->stage.changes;
}

void Clip::play() const
{
	if (const auto own = live())
		own->playing = true;
}

void Clip::goTo(Frame frame) const
{
	const auto own = live();
	const int number = own ? own->resolve(frame) : 0;
	if (number < 1)
		return;
	// Stops even if the clip already stands on that frame.
	own->playing = false;
	// A number past the end counts as the last frame: going to 12 of 10 while on 10 shows nothing
	// anew.
	if (std::min(number, own->definition->frames) == own->frame)
		return;
	Stage::State::Turn turn(own->stage);
	own->showFrame(number);
}

void Clip::playFrom(Frame frame) const
{
	const auto own = live();
	// Checked before anything happens, or an unknown frame would set the clip playing from where
	// it stands.
	if (!own || own->resolve(frame) < 1)
		return;
	Stage::State::Turn turn(own->stage);
	// goTo() stops the clip, so play() must follow it.
	goTo(frame);
	play();
}

void Clip::onFrame(Frame frame, Action hook) const
{
	const auto own = live();
	const int number = own ? own->resolve(frame) : 0;
	if (number < 1)
		return;
	Stage::State::Turn turn(own->stage);
	// An empty hook takes away the one that was there; a frame has one hook at most.
	if (!hook) {
		own->hooks.erase(number);
		return;
	}
	own->hooks[number] = std::make_shared<const Action>(std::move(hook));
	// The clip is on this frame already, so the stage is told again that it is shown; otherwise
	// the hook would wait until the frame comes round once more.
	if (own->frame == number)
		own->stage.shown(*own);
}

void Clip::onEveryFrame(Action action) const
{
	if (const auto own = live())
		own->everyFrame = action ? std::make_shared<const Action>(std::move(action)) : nullptr;
}

bool Clip::visible() const
{
	const auto own = live();
	return own && own->visible;
}

void Clip::show(bool visible) const
{
	const auto own = live();
	// A call that alters nothing leaves the count of changes alone.
	if (!own || own->visible == visible)
		return;
	own->visible = visible;
	++own->stage.changes;
}

Point Clip::at() const
{
	const auto own = live();
	return own ? Point{own->pose.x, own->pose.y} : Point{};
}

void Clip::moveTo(Point place) const
{
	const auto own = live();
	if (!own)
		return;
	own->set(&Pose::x, place.x);
	own->set(&Pose::y, place.y);
}

void Clip::scaleTo(double x, double y) const
{
	const auto own = live();
	if (!own)
		return;
	own->set(&Pose::scaleX, x);
	own->set(&Pose::scaleY, y);
}

double Clip::rotation() const
{
	const auto own = live();
	return own ? own->pose.rotation : 0;
}

void Clip::rotateTo(double degrees) const
{
	if (const auto own = live())
		own->set(&Pose::rotation, degrees);
}

void Clip::glow(Glow glow) const
{
	const auto own = live();
	if (!own)
		return;
	own->glow = glow;
	++own->stage.changes;
}

void Clip::noGlow() const
{
	const auto own = live();
	if (!own || !own->glow)
		return;
	own->glow.reset();
	++own->stage.changes;
}

std::string Clip::text() const
{
	const auto own = live();
	// A text field is a clip whose first part is art; for others the text is empty.
	if (!own || own->definition->parts.empty() || !own->definition->parts.front().art)
		return "";
	return own->artOf(own->definition->parts.front())->words();
}

void Clip::setText(const std::string &text) const
{
	const auto own = live();
	if (!own || own->definition->parts.empty() || !own->definition->parts.front().art || this->text() == text)
		return;
	// Made from the definition's art but kept in this node, so other clips of the same definition
	// keep their words.
	own->text = own->definition->parts.front().art->saying(text);
	++own->stage.changes;
}

Rect Clip::bounds() const
{
	const auto own = live();
	return own ? extentOf(*own, own->toStage()) : Rect();
}

bool Clip::overlaps(const Clip &other) const
{
	return bounds().overlaps(other.bounds());
}

Point Clip::toStage(Point inside) const
{
	const auto own = live();
	const auto around = own ? own->parent.lock() : nullptr;
	// Uses the parent's matrix and not the clip's own, so the point is of the kind that at() gives
	// and moveTo() takes. Without a parent those are the stage's coordinates already.
	return around ? through(around->toStage(), inside) : inside;
}

Point Clip::fromStage(Point onStage) const
{
	const auto own = live();
	const auto around = own ? own->parent.lock() : nullptr;
	cairo_matrix_t matrix;
	cairo_matrix_init_identity(&matrix);
	if (around)
		matrix = around->toStage();
	// A parent scaled to nothing can't be turned back, and then the result is the origin.
	return cairo_matrix_invert(&matrix) == CAIRO_STATUS_SUCCESS ? through(matrix, onStage) : Point{};
}

void Clip::onPress(TouchAction action, Pointer pointer) const
{
	action.pointer = pointer;
	if (const auto own = live())
		own->press = std::move(action);
}

void Clip::onRelease(TouchAction action) const
{
	if (const auto own = live())
		own->release = std::move(action);
}

void Clip::onTap(TouchAction action, Pointer pointer) const
{
	action.pointer = pointer;
	if (const auto own = live())
		own->tap = std::move(action);
}

void Clip::onWheel(TouchAction action) const
{
	if (const auto own = live())
		own->wheel = std::move(action);
}

void Clip::takeTouches(bool on) const
{
	if (const auto own = live())
		own->takesTouches = on;
}

bool Clip::takesTouches() const
{
	const auto own = live();
	// Asks all the way up: one parent that takes no touches is enough to keep them from everything
	// inside it.
	return own && own->takesTouches && (!parent() || parent().takesTouches());
}

void Clip::touchAsOne(bool on) const
{
	if (const auto own = live())
		own->touchedAsOne = on;
}

void Clip::lockTouches(bool on) const
{
	const auto own = live();
	if (!own)
		return;
	Stage::State::Turn turn(own->stage);
	own->locked = on;
}

bool Clip::touchesLocked() const
{
	const auto own = live();
	return own && own->locked;
}

void Clip::drag(std::optional<Rect> bounds) const
{
	if (const auto own = live())
		own->stage.finger.drag(own, bounds);
}

void Clip::drop() const
{
	if (const auto own = live())
		own->stage.finger.drop(*own);
}

Timer Clip::after(double milliseconds, Action action) const
{
	const auto own = live();
	// The 0 means no repeat. A clip that has gone gives an empty timer, for which isAhead() is
	// false.
	return own ? own->stage.clock.ring(own, milliseconds, 0, std::move(action)) : Timer();
}

Timer Clip::every(double milliseconds, Action action) const
{
	const auto own = live();
	// The time serves as first wait and as interval: with 500 it first rings after 500
	// milliseconds, not at once.
	return own ? own->stage.clock.ring(own, milliseconds, milliseconds, std::move(action)) : Timer();
}

void Clip::glide(const Change &to, double seconds, Ease ease, Action done) const
{
	// On a clip that has gone no glide begins, and done isn't called either.
	if (const auto own = live())
		own->stage.clock.glide(own, to, seconds, ease, std::move(done));
}

}
