/*
 * Keeps a tree of clips in step with their timelines and with what code does to them. Showing a
 * frame sorts out the layers anew from the definition's parts: what is still in its run stays, the
 * rest ends, and new children open once they hang in place. Code outranks the movie: a child it
 * moved is no longer placed, and one it removed stays away until its run is over. Changes count up
 * stage.changes, by which the painter sees that it has to draw.
 */
#include "stage/State.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace stage {

Pose Pose::of(const cairo_matrix_t &matrix)
{
	Pose pose{matrix.x0, matrix.y0, std::hypot(matrix.xx, matrix.yx)};
	// Negative when the matrix mirrors. With xx = -2 and yy = 1, scaleX becomes -2, scaleY -2 / -2
	// = 1 and the rotation 0; a positive scaleX would give 180 degrees and a scaleY of -1.
	const double area = matrix.xx * matrix.yy - matrix.xy * matrix.yx;
	// A mirrored clip is turned as little as possible.
	if (area < 0 && matrix.xx < 0)
		pose.scaleX = -pose.scaleX;
	// Without width the x axis shows no angle and the divisions below would be by zero, so the y
	// axis gives the turn.
	if (pose.scaleX == 0) {
		pose.scaleY = std::hypot(matrix.xy, matrix.yy);
		pose.rotation = std::atan2(-matrix.xy, matrix.yy) * 180 / std::numbers::pi;
		return pose;
	}
	pose.scaleY = area / pose.scaleX;
	pose.rotation = std::atan2(matrix.yx / pose.scaleX, matrix.xx / pose.scaleX) * 180 / std::numbers::pi;
	pose.skew = (matrix.xx * matrix.xy + matrix.yx * matrix.yy) / pose.scaleX;
	return pose;
}

cairo_matrix_t Pose::matrix() const
{
	const double turn = rotation * std::numbers::pi / 180;
	const double cosine = std::cos(turn);
	const double sine = std::sin(turn);
	return {cosine * scaleX, sine * scaleX, cosine * skew - sine * scaleY, sine * skew + cosine * scaleY, x, y};
}

Node::Node(Stage::State &stage, std::shared_ptr<const Movie> movie, std::shared_ptr<const Definition> definition)
	: stage(stage), movie(std::move(movie)), definition(std::move(definition)),
	  takesTouches(this->definition->takesTouches), highest(double(this->definition->parts.size()))
{
}

void Node::open()
{
	playing = playing || definition->plays;
	// Frame 0 stands for a label that the clip doesn't have; it then opens on frame 1.
	const int preferred = stage.preferredLabel.empty() ? 0 : definition->frameOf(stage.preferredLabel);
	showFrame(preferred ? preferred : 1);
}

void Node::showFrame(int next)
{
	frame = std::clamp(next, 1, definition->frames);
	++showing;
	if (shows())
		++stage.changes;
	changeLayers();
	if (hooks.count(frame))
		stage.shown(*this);
	// A new child opens when it already hangs in its place, so that its hooks find their surroundings.
	for (std::size_t index = 0; index < layers.size(); ++index)
		if (auto child = layers[index].child; child && child->showing == 0) {
			// The copied pointer keeps the child alive and the index stays usable, should the
			// layers change while it opens.
			child->parent = weak_from_this();
			child->open();
		}
}

void Node::changeLayers()
{
	// A removal lasts for one run: a part on 3-9 that was taken at frame 5 is forgotten at frame
	// 10, and going back to 3 builds it anew.
	std::erase_if(taken, [&](const auto &part) { return part.first->on.runOf(frame) != part.second; });
	std::vector<Layer> before = std::move(layers);
	layers.clear();
	const auto &parts = definition->parts;
	// Finds the old layer by the part's index. The pointers lead into before, which must not grow
	// or shrink while they are used.
	std::vector<Layer *> known(parts.size());
	for (Layer &layer : before)
		if (layer.part)
			known[layer.part - parts.data()] = &layer;
	for (std::size_t index = 0; index < parts.size(); ++index) {
		const Part &part = parts[index];
		const int run = part.on.runOf(frame);
		// Only art is dropped once it has faded. A clip keeps its layer, and with it its state.
		if (run < 0 || (part.art && part.hasFaded(frame)) ||
			std::find(taken.begin(), taken.end(), std::pair(&part, run)) != taken.end())
			continue;
		if (Layer *kept = known[index]; kept && kept->run == run) {
			if (kept->child && !kept->child->moved)
				kept->child->placeAs(part, frame);
			// Moving empties the old layer's child, so the loop below doesn't end what stays.
			layers.push_back(std::move(*kept));
			continue;
		}
		layers.push_back({double(index), &part, part.art ? nullptr : build(part), run});
	}
	// What has moved on leaves no child behind.
	for (Layer &layer : before)
		if (!layer.part)
			layers.push_back(std::move(layer));
		else if (layer.child)
			layer.child->end();
	// A kept layer brings its depth along, so a child raised by toTop stays up through later
	// frames.
	std::stable_sort(layers.begin(), layers.end(), [](const Layer &a, const Layer &b) { return a.depth < b.depth; });
}

int Node::resolve(const Frame &wanted) const
{
	if (wanted.label.empty())
		return wanted.number;
	const int number = definition->frameOf(wanted.label);
	if (!number)
		stage.miss(name + " has no frame " + wanted.label);
	return number;
}

std::shared_ptr<Node> Node::build(const Part &part) const
{
	auto child = std::make_shared<Node>(stage, movie, movie->content().definition(part.clip, *part.style));
	child->name = part.name;
	child->placement = &part;
	child->visible = !part.hidden;
	if (std::string_view(part.clip.attribute("data-touch").value()) == "no")
		child->takesTouches = false;
	child->playing = part.clip.attribute("data-play").as_bool();
	child->placeAs(part, frame);
	return child;
}

void Node::set(double Pose::*value, double wanted)
{
	stage.clock.release(*this, value);
	pose.*value = wanted;
	// This holds for any value, even alpha: from now on changeLayers leaves the whole pose alone.
	moved = true;
	++stage.changes;
}

void Node::placeAs(const Part &part, int frame)
{
	// The pose holds only the alpha that code chose. The movie's fade is multiplied in by
	// ownAlpha, so placing must not reset it.
	const double alpha = pose.alpha;
	pose = Pose::of(part.placeAt(frame));
	pose.alpha = alpha;
}

void Node::end()
{
	gone = true;
	parent.reset();
	for (const Layer &layer : layers)
		if (layer.child)
			layer.child->end();
}

void Node::add(std::shared_ptr<Node> child)
{
	child->parent = weak_from_this();
	layers.push_back({++highest, nullptr, std::move(child), 0});
	++stage.changes;
}

void Node::removeChild(const Node &child)
{
	const auto layer =
		std::find_if(layers.begin(), layers.end(), [&](const Layer &layer) { return layer.child.get() == &child; });
	if (layer == layers.end())
		return;
	// Without this note the next changeLayers would build the part again. What code added has no
	// part and needs none.
	if (layer->part)
		taken.emplace_back(layer->part, layer->run);
	layers.erase(layer);
	++stage.changes;
}

void Node::toTop(const Node &child)
{
	auto found =
		std::find_if(layers.begin(), layers.end(), [&](const Layer &layer) { return layer.child.get() == &child; });
	if (found == layers.end())
		return;
	found->depth = ++highest;
	// Keeps the layers sorted by depth without a sort: with three parts, raising the first turns
	// depths 0, 1, 2 into 1, 2, 4.
	std::rotate(found, found + 1, layers.end());
	++stage.changes;
}

cairo_matrix_t Node::toStage() const
{
	const auto around = parent.lock();
	return around ? pose.matrix() * around->toStage() : pose.matrix();
}

double Node::ownAlpha() const
{
	const auto around = parent.lock();
	return placement && around ? pose.alpha * placement->alphaAt(around->frame) : pose.alpha;
}

bool Node::isInside(const Node &other) const
{
	for (auto around = shared_from_this(); around; around = around->parent.lock())
		if (around.get() == &other)
			return true;
	return false;
}

bool Node::shows() const
{
	for (auto around = shared_from_this(); around; around = around->parent.lock())
		if (!around->visible)
			return false;
	return true;
}

bool Node::onStage() const
{
	return isInside(*stage.root);
}

}
