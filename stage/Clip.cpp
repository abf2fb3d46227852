#include "stage/Clip.h"

#include "stage/Node.h"
#include "stage/Painter.h"

#include <algorithm>

namespace stage {

namespace {

Point through(const cairo_matrix_t &matrix, Point point)
{
	cairo_matrix_transform_point(&matrix, &point.x, &point.y);
	return point;
}

Point backThrough(cairo_matrix_t matrix, Point point)
{
	if (cairo_matrix_invert(&matrix) != CAIRO_STATUS_SUCCESS)
		return {};
	return through(matrix, point);
}

std::optional<Rect> boxOf(const Node &node, const cairo_matrix_t &place)
{
	std::optional<Rect> all;
	auto join = [&](const Rect &box) {
		if (box.width <= 0 && box.height <= 0)
			return;
		if (!all) {
			all = box;
			return;
		}
		const double right = std::max(all->x + all->width, box.x + box.width);
		const double bottom = std::max(all->y + all->height, box.y + box.height);
		all->x = std::min(all->x, box.x);
		all->y = std::min(all->y, box.y);
		all->width = right - all->x;
		all->height = bottom - all->y;
	};
	for (const Node::Layer &layer : node.layers) {
		if (layer.child) {
			if (!layer.child->visible)
				continue;
			cairo_matrix_t inner = layer.child->toParent();
			cairo_matrix_multiply(&inner, &inner, &place);
			if (const auto box = boxOf(*layer.child, inner))
				join(*box);
		} else {
			cairo_matrix_t art = layer.part->placeAt(node.frame);
			cairo_matrix_multiply(&art, &art, &place);
			join(through(art, node.artOf(*layer.part).box(node.artStyle(*layer.part))));
		}
	}
	return all;
}

/// Draws a clip alone, as it stands on the stage, for questions about its pixels.
Surface drawAlone(const Node &node, const Rect &window)
{
	constexpr Rect everywhere = {-2000, -2000, 6000, 6000};
	Surface surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, int(window.width) + 1, int(window.height) + 1));
	cairo_t *canvas = cairo_create(surface.get());
	std::function<void(const Node &, const cairo_matrix_t &)> draw = [&](const Node &clip,
																		 const cairo_matrix_t &place) {
		for (const Node::Layer &layer : clip.layers) {
			if (layer.child) {
				cairo_matrix_t inner = layer.child->toParent();
				cairo_matrix_multiply(&inner, &inner, &place);
				if (layer.child->visible)
					draw(*layer.child, inner);
				continue;
			}
			const Raster raster = clip.artOf(*layer.part).draw(clip.artStyle(*layer.part), 1, 1, everywhere);
			if (!raster.surface)
				continue;
			cairo_matrix_t own = layer.part->placeAt(clip.frame);
			cairo_matrix_multiply(&own, &own, &place);
			cairo_identity_matrix(canvas);
			cairo_translate(canvas, -window.x, -window.y);
			cairo_transform(canvas, &own);
			cairo_set_source_surface(canvas, raster.surface.get(), raster.x, raster.y);
			cairo_paint(canvas);
		}
	};
	draw(node, node.toStage());
	cairo_destroy(canvas);
	cairo_surface_flush(surface.get());
	return surface;
}

}

void Timer::cancel()
{
	if (auto state = running.lock())
		*state = false;
}

bool Clip::operator==(const Clip &other) const
{
	return !node.owner_before(other.node) && !other.node.owner_before(node);
}

std::string Clip::name() const
{
	const auto own = node.lock();
	return own ? own->name : "";
}

Clip Clip::parent() const
{
	const auto own = node.lock();
	return own ? Clip(own->parent) : Clip();
}

Clip Clip::operator[](std::string_view path) const
{
	const auto own = node.lock();
	if (!own)
		return {};
	const auto dot = path.find('.');
	const std::string_view first = path.substr(0, dot);
	for (auto layer = own->layers.rbegin(); layer != own->layers.rend(); ++layer)
		if (layer->child && layer->child->name == first)
			return dot == path.npos ? Clip(layer->child) : Clip(layer->child)[path.substr(dot + 1)];
	return {};
}

std::vector<Clip> Clip::children() const
{
	std::vector<Clip> found;
	if (const auto own = node.lock())
		for (const Node::Layer &layer : own->layers)
			if (layer.child)
				found.emplace_back(layer.child);
	return found;
}

bool Clip::onStage() const
{
	const auto own = node.lock();
	return own && own->onStage();
}

void Clip::add(Clip child) const
{
	const auto own = node.lock();
	const auto added = child.node.lock();
	if (!own || !added || own->isInside(*added))
		return;
	Stage::State::Turn turn(own->stage);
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
	const auto own = node.lock();
	const auto around = own ? own->parent.lock() : nullptr;
	if (!around)
		return;
	Stage::State::Turn turn(own->stage);
	around->removeChild(*own);
	own->parent.reset();
	own->stage.wings.push_back(own);
}

void Clip::discard() const
{
	const auto own = node.lock();
	if (!own)
		return;
	Stage::State::Turn turn(own->stage);
	if (const auto around = own->parent.lock())
		around->removeChild(*own);
	own->parent.reset();
	std::erase(own->stage.wings, own);
}

void Clip::toTop() const
{
	const auto own = node.lock();
	if (const auto around = own ? own->parent.lock() : nullptr)
		around->toTop(*own);
}

int Clip::frame() const
{
	const auto own = node.lock();
	return own ? own->frame : 0;
}

int Clip::frames() const
{
	const auto own = node.lock();
	return own ? own->definition->frames : 0;
}

std::string Clip::label() const
{
	const auto own = node.lock();
	std::string nearest;
	int at = 0;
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
	if (const auto own = node.lock())
		for (const auto &[name, frame] : own->definition->labels)
			names.push_back(name);
	return names;
}

void Clip::stop() const
{
	if (const auto own = node.lock())
		own->playing = false;
}

void Clip::play() const
{
	const auto own = node.lock();
	if (!own || own->playing)
		return;
	own->playing = true;
	own->stage.playing.push_back(own);
}

void Clip::goTo(Frame frame) const
{
	const auto own = node.lock();
	const int number = own ? own->resolve(frame) : 0;
	if (number < 1)
		return;
	own->playing = false;
	if (std::min(number, own->definition->frames) == own->frame)
		return;
	Stage::State::Turn turn(own->stage);
	own->showFrame(number);
}

void Clip::playFrom(Frame frame) const
{
	const auto own = node.lock();
	if (!own || own->resolve(frame) < 1)
		return;
	Stage::State::Turn turn(own->stage);
	goTo(frame);
	play();
}

void Clip::onFrame(Frame frame, Action hook) const
{
	const auto own = node.lock();
	const int number = own ? own->resolve(frame) : 0;
	if (number < 1)
		return;
	Stage::State::Turn turn(own->stage);
	if (!hook) {
		own->hooks.erase(number);
		return;
	}
	own->hooks[number] = std::move(hook);
	if (own->frame == number)
		own->stage.shown(*own);
}

void Clip::onEveryFrame(Action action) const
{
	const auto own = node.lock();
	if (!own)
		return;
	if (!own->everyFrame && action)
		own->stage.everyFrame.push_back(own);
	own->everyFrame = std::move(action);
}

bool Clip::visible() const
{
	const auto own = node.lock();
	return own && own->visible;
}

void Clip::show(bool visible) const
{
	const auto own = node.lock();
	if (!own || own->visible == visible)
		return;
	own->visible = visible;
	++own->stage.changes;
}

Point Clip::at() const
{
	const auto own = node.lock();
	return own ? Point{own->x, own->y} : Point{};
}

void Clip::moveTo(Point place) const
{
	const auto own = node.lock();
	if (!own)
		return;
	own->x = place.x;
	own->y = place.y;
	++own->stage.changes;
}

void Clip::scaleTo(double x, double y) const
{
	const auto own = node.lock();
	if (!own)
		return;
	own->scaleX = x;
	own->scaleY = y;
	++own->stage.changes;
}

double Clip::rotation() const
{
	const auto own = node.lock();
	return own ? own->rotation : 0;
}

void Clip::rotateTo(double degrees) const
{
	const auto own = node.lock();
	if (!own)
		return;
	own->rotation = degrees;
	++own->stage.changes;
}

void Clip::glow(Glow glow) const
{
	const auto own = node.lock();
	if (!own)
		return;
	own->glow = glow;
	++own->stage.changes;
}

void Clip::noGlow() const
{
	const auto own = node.lock();
	if (!own || !own->glow)
		return;
	own->glow.reset();
	++own->stage.changes;
}

std::string Clip::text() const
{
	const auto own = node.lock();
	if (!own || own->definition->parts.empty() || !own->definition->parts.front().art)
		return "";
	return own->artOf(own->definition->parts.front()).words();
}

void Clip::setText(const std::string &text) const
{
	const auto own = node.lock();
	if (!own || own->definition->parts.empty() || !own->definition->parts.front().art || this->text() == text)
		return;
	own->text = own->definition->parts.front().art->saying(text);
	++own->stage.changes;
}

Rect Clip::bounds() const
{
	const auto own = node.lock();
	const auto box = own ? boxOf(*own, own->toStage()) : std::nullopt;
	return box.value_or(Rect{});
}

bool Clip::overlaps(const Clip &other) const
{
	return bounds().overlaps(other.bounds());
}

bool Clip::touches(const Clip &other) const
{
	const auto own = node.lock();
	const auto others = other.node.lock();
	if (!own || !others)
		return false;
	const Rect a = bounds();
	const Rect b = other.bounds();
	if (!a.overlaps(b))
		return false;
	Rect both{std::max(a.x, b.x), std::max(a.y, b.y), 0, 0};
	both.width = std::min(a.x + a.width, b.x + b.width) - both.x;
	both.height = std::min(a.y + a.height, b.y + b.height) - both.y;
	const Surface first = drawAlone(*own, both);
	const Surface second = drawAlone(*others, both);
	const int stride = cairo_image_surface_get_stride(first.get());
	const int size = stride * cairo_image_surface_get_height(first.get());
	const unsigned char *one = cairo_image_surface_get_data(first.get());
	const unsigned char *two = cairo_image_surface_get_data(second.get());
	for (int alpha = 3; alpha < size; alpha += 4)
		if (one[alpha] > 64 && two[alpha] > 64)
			return true;
	return false;
}

Point Clip::toStage(Point inside) const
{
	const auto own = node.lock();
	const auto around = own ? own->parent.lock() : nullptr;
	return around ? through(around->toStage(), inside) : inside;
}

Point Clip::fromStage(Point onStage) const
{
	const auto own = node.lock();
	const auto around = own ? own->parent.lock() : nullptr;
	return around ? backThrough(around->toStage(), onStage) : onStage;
}

void Clip::onPress(TouchAction action) const
{
	if (const auto own = node.lock())
		own->press = std::move(action);
}

void Clip::onRelease(TouchAction action) const
{
	if (const auto own = node.lock())
		own->release = std::move(action);
}

void Clip::onTap(TouchAction action) const
{
	if (const auto own = node.lock())
		own->tap = std::move(action);
}

void Clip::takeTouches(bool on) const
{
	if (const auto own = node.lock())
		own->takesTouches = on;
}

void Clip::touchAsOne(bool on) const
{
	if (const auto own = node.lock())
		own->touchedAsOne = on;
}

void Clip::lockTouches(bool on) const
{
	const auto own = node.lock();
	if (!own || own->locked == on)
		return;
	own->locked = on;
	const auto held = own->stage.pressed.lock();
	const bool holds = held && held->isInside(*own);
	const auto dragged = own->stage.dragged.lock();
	if (on && (holds || (dragged && dragged->isInside(*own)))) {
		Stage::State::Turn turn(own->stage);
		own->stage.letGo(own->stage.finger, true);
	}
}

bool Clip::touchesLocked() const
{
	const auto own = node.lock();
	return own && own->locked;
}

void Clip::drag(std::optional<Rect> bounds) const
{
	const auto own = node.lock();
	if (!own)
		return;
	own->stage.dragged = own;
	own->stage.dragBounds = bounds;
	const Point finger = fromStage(own->stage.finger);
	own->stage.grip = {own->x - finger.x, own->y - finger.y};
}

void Clip::drop() const
{
	const auto own = node.lock();
	if (own && own->stage.dragged.lock() == own)
		own->stage.dragged.reset();
}

Timer Clip::after(double milliseconds, Action action) const
{
	const auto own = node.lock();
	if (!own)
		return {};
	auto running = std::make_shared<bool>(true);
	own->stage.timers.push_back(
		{own->stage.now + milliseconds, 0, own, std::make_shared<Action>(std::move(action)), running});
	return Timer(running);
}

Timer Clip::every(double milliseconds, Action action) const
{
	const Timer timer = after(milliseconds, std::move(action));
	if (const auto own = node.lock())
		own->stage.timers.back().interval = milliseconds;
	return timer;
}

void Clip::glide(const Change &to, double seconds, Ease ease, Action done) const
{
	const auto own = node.lock();
	if (!own)
		return;
	Glide glide{own, {}, to, own->stage.now, seconds * 1000, ease, std::move(done)};
	glide.from = {own->x, own->y, own->scaleX, own->scaleY, own->rotation, own->alpha};
	own->stage.glides.push_back(std::move(glide));
	++own->stage.changes;
}

}
