#include "stage/Painter.h"

#include "stage/State.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace stage {

namespace {

/// Pictures of art that may be kept, in screens full.
constexpr std::size_t screensKept = 12;
constexpr int haloCoarseness = 2;

struct Picture {
	Raster raster;
	double scaleX = 1;
	double scaleY = 1;
	/// The part of the art that was drawn, in its own places.
	Rect window = {};
	bool isWhole = true;
};

/// A piece of art as it is needed now.
struct Wish {
	std::shared_ptr<const Art> art;
	double scaleX = 1;
	double scaleY = 1;
	/// What of it lies on the screen.
	Rect visible;
	std::optional<Glow> glow;
};

/// One piece of art as it lies on the screen.
struct Item {
	std::shared_ptr<const Picture> picture;
	cairo_matrix_t place;
	double alpha = 1;

	bool operator==(const Item &other) const
	{
		return picture == other.picture && alpha == other.alpha && place.xx == other.place.xx &&
			   place.yx == other.place.yx && place.xy == other.place.xy && place.yy == other.place.yy &&
			   place.x0 == other.place.x0 && place.y0 == other.place.y0;
	}
};

struct Box {
	double left = 1e9;
	double top = 1e9;
	double right = -1e9;
	double bottom = -1e9;

	bool empty() const { return left >= right || top >= bottom; }
	void add(double x, double y)
	{
		left = std::min(left, x);
		top = std::min(top, y);
		right = std::max(right, x);
		bottom = std::max(bottom, y);
	}
	void add(const Box &other)
	{
		if (other.empty())
			return;
		add(other.left, other.top);
		add(other.right, other.bottom);
	}
	bool holds(const Box &other) const
	{
		return left <= other.left && top <= other.top && right >= other.right && bottom >= other.bottom;
	}
};

Box boxOf(const Item &item)
{
	const Raster &raster = item.picture->raster;
	Box box;
	for (double x : {raster.x, raster.x + raster.width})
		for (double y : {raster.y, raster.y + raster.height}) {
			double atX = x;
			double atY = y;
			cairo_matrix_transform_point(&item.place, &atX, &atY);
			box.add(atX, atY);
		}
	return {std::floor(box.left) - 1, std::floor(box.top) - 1, std::ceil(box.right) + 1, std::ceil(box.bottom) + 1};
}

bool isUpright(const cairo_matrix_t &matrix)
{
	return std::abs(matrix.xy) < 1e-6 && std::abs(matrix.yx) < 1e-6 && matrix.xx > 0 && matrix.yy > 0;
}

/// Where two lists of items differ, the screen has to be drawn again.
Box difference(const std::vector<Item> &before, const std::vector<Item> &after)
{
	std::size_t begin = 0;
	while (begin < before.size() && begin < after.size() && before[begin] == after[begin])
		++begin;
	std::size_t oldEnd = before.size();
	std::size_t newEnd = after.size();
	while (oldEnd > begin && newEnd > begin && before[oldEnd - 1] == after[newEnd - 1]) {
		--oldEnd;
		--newEnd;
	}
	Box box;
	std::size_t next = begin;
	for (std::size_t index = begin; index < newEnd; ++index) {
		auto same = std::find(before.begin() + next, before.begin() + oldEnd, after[index]);
		if (same == before.begin() + oldEnd) {
			box.add(boxOf(after[index]));
			continue;
		}
		for (; next < std::size_t(same - before.begin()); ++next)
			box.add(boxOf(before[next]));
		++next;
	}
	for (; next < oldEnd; ++next)
		box.add(boxOf(before[next]));
	return box;
}

/// A soft halo in one colour around the shape of a picture.
Picture halo(const Picture &of, const Glow &glow)
{
	constexpr int coarse = haloCoarseness;
	const int reach = std::max(1, int(glow.blur * of.scaleX / coarse / 2));
	const int margin = 2 * reach + 1;
	const int width = of.raster.width / coarse + 2 * margin + 1;
	const int height = of.raster.height / coarse + 2 * margin + 1;
	std::vector<unsigned> cover(std::size_t(width) * height);
	const unsigned char *from = cairo_image_surface_get_data(of.raster.surface.get());
	const int stride = cairo_image_surface_get_stride(of.raster.surface.get());
	for (int y = 0; y < of.raster.height; ++y)
		for (int x = 0; x < of.raster.width; ++x) {
			unsigned &cell = cover[std::size_t(y / coarse + margin) * width + x / coarse + margin];
			cell = std::max<unsigned>(cell, from[y * stride + 4 * x + 3]);
		}
	auto blur = [&](int count, int length, std::size_t countStep, std::size_t step) {
		std::vector<unsigned> line(length);
		for (int i = 0; i < count; ++i) {
			unsigned *cells = cover.data() + i * countStep;
			unsigned sum = 0;
			for (int k = 0; k < length + reach; ++k) {
				if (k < length)
					sum += cells[k * step];
				if (k - 2 * reach - 1 >= 0)
					sum -= cells[(k - 2 * reach - 1) * step];
				if (k - reach >= 0)
					line[k - reach] = sum / (2 * reach + 1);
			}
			for (int k = 0; k < length; ++k)
				cells[k * step] = line[k];
		}
	};
	for (int pass = 0; pass < 2; ++pass) {
		blur(height, width, width, 1);
		blur(width, height, 1, width);
	}

	Picture picture;
	picture.scaleX = of.scaleX / coarse;
	picture.scaleY = of.scaleY / coarse;
	picture.raster.x = of.raster.x / coarse - margin;
	picture.raster.y = of.raster.y / coarse - margin;
	picture.raster.width = width;
	picture.raster.height = height;
	picture.raster.surface.reset(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height));
	unsigned char *to = cairo_image_surface_get_data(picture.raster.surface.get());
	const int toStride = cairo_image_surface_get_stride(picture.raster.surface.get());
	for (int y = 0; y < height; ++y)
		for (int x = 0; x < width; ++x) {
			const unsigned alpha = std::min(255u, unsigned(cover[std::size_t(y) * width + x] * 2 * glow.alpha));
			unsigned char *pixel = to + y * toStride + 4 * x;
			for (int channel = 0; channel < 3; ++channel)
				pixel[channel] = (glow.colour >> 8 * channel & 0xFF) * alpha / 255;
			pixel[3] = alpha;
		}
	cairo_surface_mark_dirty(picture.raster.surface.get());
	return picture;
}

}

struct Painter::State {
	struct Drawn {
		std::optional<Glow> glow;
		std::shared_ptr<const Picture> picture;
		unsigned long lastUsed = 0;
	};

	explicit State(Stage::State &stage) : stage(stage) {}

	void list(const Node &node, const cairo_matrix_t &place, double alpha, std::vector<Item> &items);
	void listHalos(const Node &node, const cairo_matrix_t &place, double alpha, Glow glow, std::vector<Item> &items);
	void addArt(const Node &node, const Part &part, const cairo_matrix_t &place, double alpha,
		const std::optional<Glow> &glow, std::vector<Item> &items);
	bool answers(const Drawn &drawn, const Wish &wish) const;
	std::shared_ptr<const Picture> picture(const Wish &wish);
	std::size_t budget() const { return screensKept * std::size_t(width * height) * 4; }
	void letGoOfOld(std::size_t most);
	void draw(const Item &item, cairo_t *canvas) const;

	Stage::State &stage;
	Surface screen;
	double width = 0;
	double height = 0;
	std::vector<Item> shown;
	unsigned long seen = 0;
	bool everything = true;

	std::map<std::weak_ptr<const Art>, std::vector<Drawn>, std::owner_less<>> pictures;
	std::size_t held = 0;
	unsigned long uses = 0;
	/// How much was drawn ahead since the picture last changed. It has an end, or pieces would push each other out
	/// forever.
	std::size_t drawnAhead = 0;
	/// While things move, art keeps the size it was drawn in and is only stretched.
	bool moving = false;
	/// How many more pieces may be drawn; the list is then cut short.
	int mayDraw = -1;
};

bool Painter::State::answers(const Drawn &drawn, const Wish &wish) const
{
	const Picture &picture = *drawn.picture;
	const double coarse = drawn.glow ? haloCoarseness : 1;
	const double slack = moving ? 0.5 : 0.002;
	return drawn.glow.has_value() == wish.glow.has_value() &&
		   std::abs(picture.scaleX / wish.scaleX * coarse - 1) < slack &&
		   std::abs(picture.scaleY / wish.scaleY * coarse - 1) < slack &&
		   (picture.isWhole || picture.window.holds(wish.visible));
}

std::shared_ptr<const Picture> Painter::State::picture(const Wish &wish)
{
	for (Drawn &known : pictures[wish.art])
		if (answers(known, wish)) {
			known.lastUsed = ++uses;
			return known.picture;
		}
	if (mayDraw == 0)
		return nullptr;
	--mayDraw;
	auto picture = std::make_shared<Picture>();
	if (wish.glow) {
		Wish plain = wish;
		plain.glow.reset();
		const auto own = this->picture(plain);
		if (own && own->raster.surface)
			*picture = halo(*own, *wish.glow);
	} else {
		// Of what moves, a little more than what shows, so that each step doesn't need a new picture.
		const double spare = moving ? 40 : 0;
		const Rect window{wish.visible.x - spare, wish.visible.y - spare, wish.visible.width + 2 * spare,
			wish.visible.height + 2 * spare};
		*picture = {wish.art->draw(wish.scaleX, wish.scaleY, window), wish.scaleX, wish.scaleY, window};
		picture->isWhole = window.holds(wish.art->box());
	}
	const std::size_t size = std::size_t(picture->raster.width) * picture->raster.height * 4;
	held += size;
	if (mayDraw >= 0)
		drawnAhead += size;
	pictures[wish.art].push_back({wish.glow, picture, ++uses});
	return picture;
}

void Painter::State::addArt(const Node &node, const Part &part, const cairo_matrix_t &place, double alpha,
	const std::optional<Glow> &glow, std::vector<Item> &items)
{
	cairo_matrix_t matrix = part.placeAt(node.frame);
	cairo_matrix_multiply(&matrix, &matrix, &place);
	cairo_matrix_t toArt = matrix;
	alpha *= part.alphaAt(node.frame);
	if (alpha <= 0.004 || cairo_matrix_invert(&toArt) != CAIRO_STATUS_SUCCESS)
		return;

	const auto found = picture({node.artOf(part), std::hypot(matrix.xx, matrix.yx), std::hypot(matrix.xy, matrix.yy),
		through(toArt, {0, 0, width, height}), glow});
	if (!found || !found->raster.surface)
		return;
	const cairo_matrix_t back{1 / found->scaleX, 0, 0, 1 / found->scaleY, 0, 0};
	Item item{found, {}, alpha};
	cairo_matrix_multiply(&item.place, &back, &matrix);
	// Standing art lies on whole pixels, which is both sharper and faster.
	if (!moving && isUpright(item.place) && std::abs(item.place.xx - 1) < 0.01 && std::abs(item.place.yy - 1) < 0.01)
		item.place = {1, 0, 0, 1, std::round(item.place.x0), std::round(item.place.y0)};
	items.push_back(std::move(item));
}

void Painter::State::listHalos(
	const Node &node, const cairo_matrix_t &place, double alpha, Glow glow, std::vector<Item> &items)
{
	for (const Node::Layer &layer : node.layers) {
		if (!layer.child) {
			addArt(node, *layer.part, place, alpha, glow, items);
			continue;
		}
		const cairo_matrix_t inner = layer.child->pose.matrix() * place;
		if (layer.child->visible)
			listHalos(*layer.child, inner, alpha * layer.child->ownAlpha(), glow, items);
	}
}

void Painter::State::list(const Node &node, const cairo_matrix_t &place, double alpha, std::vector<Item> &items)
{
	if (node.glow)
		listHalos(node, place, alpha, *node.glow, items);
	for (const Node::Layer &layer : node.layers) {
		if (!layer.child) {
			addArt(node, *layer.part, place, alpha, {}, items);
			continue;
		}
		if (!layer.child->visible)
			continue;
		const cairo_matrix_t inner = layer.child->pose.matrix() * place;
		list(*layer.child, inner, alpha * layer.child->ownAlpha(), items);
	}
}

void Painter::State::letGoOfOld(std::size_t most)
{
	while (held > most) {
		Drawn *oldest = nullptr;
		std::vector<Drawn> *among = nullptr;
		for (auto &[art, drawn] : pictures)
			for (Drawn &known : drawn)
				if (known.picture.use_count() == 1 && (!oldest || known.lastUsed < oldest->lastUsed)) {
					oldest = &known;
					among = &drawn;
				}
		if (!oldest)
			return;
		held -= std::size_t(oldest->picture->raster.width) * oldest->picture->raster.height * 4;
		among->erase(among->begin() + (oldest - among->data()));
	}
	std::erase_if(pictures, [&](auto &entry) {
		if (!entry.first.expired() && !entry.second.empty())
			return false;
		for (const Drawn &known : entry.second)
			held -= std::size_t(known.picture->raster.width) * known.picture->raster.height * 4;
		return true;
	});
}

void Painter::State::draw(const Item &item, cairo_t *canvas) const
{
	const Raster &raster = item.picture->raster;
	cairo_set_matrix(canvas, &item.place);
	cairo_set_source_surface(canvas, raster.surface.get(), raster.x, raster.y);
	const bool plain = item.place.xx == 1 && item.place.yy == 1 && item.place.xy == 0 && item.place.yx == 0;
	cairo_pattern_set_filter(cairo_get_source(canvas), plain ? CAIRO_FILTER_FAST : CAIRO_FILTER_BILINEAR);
	if (item.alpha < 1)
		cairo_paint_with_alpha(canvas, item.alpha);
	else
		cairo_paint(canvas);
}

Painter::Painter(Stage &stage, int width, int height) : own(std::make_unique<State>(stage.state()))
{
	resize(width, height);
}

Painter::~Painter() = default;

void Painter::resize(int width, int height)
{
	if (own->screen && own->width == width && own->height == height)
		return;
	own->width = std::max(1, width);
	own->height = std::max(1, height);
	own->screen.reset(cairo_image_surface_create(CAIRO_FORMAT_RGB24, int(own->width), int(own->height)));
	own->everything = true;
	own->seen = 0;
}

bool Painter::paint()
{
	State &state = *own;
	if (state.seen == state.stage.changes)
		return false;
	state.seen = state.stage.changes;
	state.moving = state.stage.clock.moves();
	state.mayDraw = -1;

	std::vector<Item> items;
	const cairo_matrix_t toScreen{state.width / Stage::width, 0, 0, state.height / Stage::height, 0, 0};
	state.list(*state.stage.root, toScreen, 1, items);
	Box dirty = state.everything ? Box{0, 0, state.width, state.height} : difference(state.shown, items);
	state.shown = std::move(items);
	state.everything = false;
	state.letGoOfOld(state.budget());
	state.drawnAhead = 0;
	dirty = {std::max(0.0, dirty.left), std::max(0.0, dirty.top), std::min(state.width, dirty.right),
		std::min(state.height, dirty.bottom)};
	if (dirty.empty())
		return false;

	// Nothing under the topmost piece that hides all of it needs to be drawn.
	std::size_t first = 0;
	for (std::size_t index = state.shown.size(); index-- > 0;) {
		const Item &item = state.shown[index];
		const Raster &raster = item.picture->raster;
		const Box whole{raster.x + item.place.x0, raster.y + item.place.y0, raster.x + item.place.x0 + raster.width,
			raster.y + item.place.y0 + raster.height};
		if (raster.opaque && item.alpha >= 1 && item.place.xx == 1 && item.place.yy == 1 && whole.holds(dirty)) {
			first = index;
			break;
		}
	}
	cairo_t *canvas = cairo_create(state.screen.get());
	cairo_rectangle(canvas, dirty.left, dirty.top, dirty.right - dirty.left, dirty.bottom - dirty.top);
	cairo_clip(canvas);
	if (first == 0) {
		cairo_set_source_rgb(canvas, 0, 0, 0);
		cairo_paint(canvas);
	}
	for (std::size_t index = first; index < state.shown.size(); ++index) {
		const Box box = boxOf(state.shown[index]);
		if (box.left < dirty.right && box.right > dirty.left && box.top < dirty.bottom && box.bottom > dirty.top)
			state.draw(state.shown[index], canvas);
	}
	cairo_destroy(canvas);
	cairo_surface_flush(state.screen.get());
	return true;
}

_cairo_surface *Painter::picture() const
{
	return own->screen.get();
}

void Painter::savePicture(const std::string &file) const
{
	const cairo_status_t status = cairo_surface_write_to_png(own->screen.get(), file.c_str());
	if (status != CAIRO_STATUS_SUCCESS)
		throw std::runtime_error(file + ": " + cairo_status_to_string(status));
}

bool Painter::prepare(const Clip &clip, const Frame &wanted)
{
	const auto shown = clip.live();
	const int frame = shown ? shown->resolve(wanted) : 0;
	if (!shown || frame < 1 || frame > shown->definition->frames || own->drawnAhead > own->budget() / 2)
		return false;
	own->letGoOfOld(own->budget() * 3 / 4);
	// A double shows the frame behind the scenes, and its art is drawn for the real one.
	const unsigned long changes = own->stage.changes;
	auto ghost = std::make_shared<Node>(own->stage, shown->movie, shown->definition);
	ghost->showFrame(frame);
	own->stage.changes = changes;

	cairo_matrix_t place = shown->toStage();
	const cairo_matrix_t toScreen{own->width / Stage::width, 0, 0, own->height / Stage::height, 0, 0};
	cairo_matrix_multiply(&place, &place, &toScreen);
	std::vector<Item> items;
	own->moving = false;
	own->mayDraw = 1;
	own->list(*ghost, place, 1, items);
	const bool drewOne = own->mayDraw == 0;
	own->mayDraw = -1;
	return drewOne;
}

}
