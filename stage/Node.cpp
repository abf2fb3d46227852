#include "stage/Node.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace stage {

Node::Node(Stage::State &stage, std::shared_ptr<const Movie> movie, std::shared_ptr<const Definition> definition)
	: stage(stage), movie(std::move(movie)), definition(std::move(definition)),
	  takesTouches(this->definition->takesTouches), highest(double(this->definition->parts.size()))
{
}

void Node::open()
{
	if (definition->plays) {
		playing = true;
		stage.playing.push_back(weak_from_this());
	}
	const int preferred = stage.preferredLabel.empty() ? 0 : definition->frameOf(stage.preferredLabel);
	showFrame(preferred ? preferred : 1);
}

void Node::showFrame(int next)
{
	frame = std::clamp(next, 1, definition->frames);
	++showing;
	if (shows())
		++stage.changes;

	std::vector<Layer> before = std::move(layers);
	layers.clear();
	for (const Part &part : definition->parts) {
		const int run = part.on.runOf(frame);
		auto kept = std::find_if(before.begin(), before.end(), [&](const Layer &layer) { return layer.part == &part; });
		if (run < 0)
			continue;
		if (kept != before.end() && kept->run == run) {
			layers.push_back(std::move(*kept));
			before.erase(kept);
			continue;
		}
		layers.push_back({double(&part - definition->parts.data()), &part, part.art ? nullptr : build(part), run});
	}
	for (Layer &layer : before)
		if (!layer.part)
			layers.push_back(std::move(layer));
	std::stable_sort(layers.begin(), layers.end(), [](const Layer &a, const Layer &b) { return a.depth < b.depth; });

	stage.shown(*this);
	// A new child opens when it already hangs in its place, so that its hooks find their surroundings.
	for (std::size_t index = 0; index < layers.size(); ++index)
		if (auto child = layers[index].child; child && child->showing == 0) {
			child->parent = weak_from_this();
			child->open();
		}
}

int Node::resolve(const Frame &wanted) const
{
	return wanted.label.empty() ? wanted.number : definition->frameOf(wanted.label);
}

std::shared_ptr<Node> Node::build(const Part &part) const
{
	auto child = std::make_shared<Node>(stage, movie, movie->content().definition(part.clip));
	child->name = part.name;
	child->placement = &part;
	child->visible = !part.hidden;
	child->style = style;
	for (const auto &[name, value] : part.style)
		child->style[name] = value;
	for (const auto &[name, value] : child->definition->style)
		child->style[name] = value;
	if (std::string_view(part.clip.attribute("data-touch").value()) == "no")
		child->takesTouches = false;
	if (part.clip.attribute("data-play") && !child->definition->plays) {
		child->playing = true;
		stage.playing.push_back(child);
	}
	child->placeAs(part);
	return child;
}

void Node::placeAs(const Part &part)
{
	const cairo_matrix_t &own = part.places.back().fixed;
	x = own.x0;
	y = own.y0;
	scaleX = std::hypot(own.xx, own.yx);
	rotation = std::atan2(own.yx, own.xx) * 180 / std::numbers::pi;
	const double area = own.xx * own.yy - own.xy * own.yx;
	scaleY = scaleX > 0 ? area / scaleX : own.yy;
	skew = scaleX > 0 ? (own.xx * own.xy + own.yx * own.yy) / scaleX : 0;
}

void Node::add(std::shared_ptr<Node> child)
{
	child->parent = weak_from_this();
	layers.push_back({++highest, nullptr, std::move(child), 0});
	++stage.changes;
}

void Node::removeChild(const Node &child)
{
	std::erase_if(layers, [&](const Layer &layer) { return layer.child.get() == &child; });
	++stage.changes;
}

void Node::toTop(const Node &child)
{
	auto found =
		std::find_if(layers.begin(), layers.end(), [&](const Layer &layer) { return layer.child.get() == &child; });
	if (found == layers.end())
		return;
	found->depth = ++highest;
	std::rotate(found, found + 1, layers.end());
	++stage.changes;
}

cairo_matrix_t Node::toParent() const
{
	cairo_matrix_t matrix;
	const double turn = rotation * std::numbers::pi / 180;
	const double cosine = std::cos(turn);
	const double sine = std::sin(turn);
	cairo_matrix_init(
		&matrix, cosine * scaleX, sine * scaleX, cosine * skew - sine * scaleY, sine * skew + cosine * scaleY, x, y);
	if (!placement)
		return matrix;

	const auto shared = parent.lock();
	const int parentFrame = shared ? shared->frame : 1;
	const auto &places = placement->places;
	const cairo_matrix_t ownMove = places.back().motion.placeAt(parentFrame);
	cairo_matrix_multiply(&matrix, &ownMove, &matrix);
	for (std::size_t index = places.size() - 1; index-- > 0;) {
		const cairo_matrix_t move = places[index].motion.placeAt(parentFrame);
		cairo_matrix_multiply(&matrix, &matrix, &move);
		cairo_matrix_multiply(&matrix, &matrix, &places[index].fixed);
	}
	return matrix;
}

cairo_matrix_t Node::toStage() const
{
	cairo_matrix_t matrix = toParent();
	for (auto around = parent.lock(); around; around = around->parent.lock()) {
		const cairo_matrix_t next = around->toParent();
		cairo_matrix_multiply(&matrix, &matrix, &next);
	}
	return matrix;
}

double Node::ownAlpha() const
{
	const double own = alpha;
	const auto around = parent.lock();
	return placement && around ? own * placement->alphaAt(around->frame) : own;
}

Art::Style Node::artStyle(const Part &part) const
{
	if (part.style.empty())
		return style;
	Art::Style both = style;
	for (const auto &[name, value] : part.style)
		both[name] = value;
	return both;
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
