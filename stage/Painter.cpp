#include "stage/Painter.h"

#include "stage/Pictures.h"
#include "stage/State.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>

namespace stage {

namespace {

/// One piece of art as it lies on the screen.
struct Item {
	std::shared_ptr<const Picture> picture;
	/// From the picture's points to those of the screen.
	cairo_matrix_t place;
	double alpha = 1;

	bool operator==(const Item &other) const
	{
		return picture == other.picture && alpha == other.alpha && place.xx == other.place.xx &&
			   place.yx == other.place.yx && place.xy == other.place.xy && place.yy == other.place.yy &&
			   place.x0 == other.place.x0 && place.y0 == other.place.y0;
	}
};

/// The same before its picture is there, and from places of the art.
struct Draft {
	Wish wish;
	cairo_matrix_t place;
	double alpha = 1;
	std::shared_ptr<const Pictures::Drawn> drawn = {};
};

/// Where a clip is drawn and how opaque, and whether as itself or as the glow of a clip around it.
struct Setting {
	cairo_matrix_t place;
	double alpha = 1;
	std::optional<Glow> glow = {};
	/// From one point of a picture to the next, in those of the screen.
	double coarseness = 1;
};

/// All that an item may touch, in whole pixels.
Rect areaOf(const Item &item)
{
	const Raster &raster = item.picture->raster;
	const Rect box = through(item.place, {raster.x, raster.y, double(raster.width), double(raster.height)});
	const double left = std::floor(box.x) - 1;
	const double top = std::floor(box.y) - 1;
	return {left, top, std::ceil(box.x + box.width) + 1 - left, std::ceil(box.y + box.height) + 1 - top};
}

bool isUpright(const cairo_matrix_t &matrix)
{
	return std::abs(matrix.xy) < 1e-6 && std::abs(matrix.yx) < 1e-6 && matrix.xx > 0 && matrix.yy > 0;
}

bool liesOnPixels(const Item &item)
{
	return item.place.xx == 1 && item.place.yy == 1 && item.place.xy == 0 && item.place.yx == 0;
}

bool hides(const Item &item, const Rect &area)
{
	const Raster &raster = item.picture->raster;
	// Between the points of a coarse picture its edge fades away.
	const double fades = liesOnPixels(item) ? 0 : 0.5;
	return raster.opaque && item.alpha >= 1 && isUpright(item.place) &&
		   through(
			   item.place, {raster.x + fades, raster.y + fades, raster.width - 2 * fades, raster.height - 2 * fades})
			   .holds(area);
}

/// Nothing where the draft's picture is empty, or isn't there yet.
std::optional<Item> itemOf(const Draft &draft)
{
	const auto picture = draft.drawn ? draft.drawn->made.picture : nullptr;
	if (!picture || !picture->raster.surface)
		return {};
	Item item{picture, cairo_matrix_t{1 / picture->scaleX, 0, 0, 1 / picture->scaleY, 0, 0} * draft.place, draft.alpha};
	// Standing art lies on whole pixels, which is both sharper and faster.
	if (isUpright(item.place) && std::abs(item.place.xx - 1) < Pictures::exact &&
		std::abs(item.place.yy - 1) < Pictures::exact)
		item.place = {1, 0, 0, 1, std::round(item.place.x0), std::round(item.place.y0)};
	return item;
}

/// Leaves out what lies under something that hides it all: the hub under a level needs no pictures.
template<class Piece, class Hides>
void keepFromTopmost(std::vector<Piece> &pieces, const Hides &hidesAll)
{
	if (const auto topmost = std::find_if(pieces.rbegin(), pieces.rend(), hidesAll); topmost != pieces.rend())
		pieces.erase(pieces.begin(), topmost.base() - 1);
}

/// Where two lists of items differ, the screen has to be drawn again.
Rect difference(const std::vector<Item> &before, const std::vector<Item> &after)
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
	Rect box;
	std::size_t next = begin;
	for (std::size_t index = begin; index < newEnd; ++index) {
		auto same = std::find(before.begin() + next, before.begin() + oldEnd, after[index]);
		if (same == before.begin() + oldEnd) {
			box = box.with(areaOf(after[index]));
			continue;
		}
		for (; next < std::size_t(same - before.begin()); ++next)
			box = box.with(areaOf(before[next]));
		++next;
	}
	for (; next < oldEnd; ++next)
		box = box.with(areaOf(before[next]));
	return box;
}

}

struct Painter::State {
	explicit State(Stage::State &stage) : stage(stage) {}

	cairo_matrix_t toScreen() const { return {width / Stage::width, 0, 0, height / Stage::height, 0, 0}; }
	std::optional<std::vector<Draft>> draftScreen(Time patience);
	std::optional<std::vector<Item>> listScreen(Time patience);
	void list(const Node &node, const Setting &setting, std::vector<Draft> &drafts);
	void addArt(const Node &node, const Part &part, const Setting &setting, std::vector<Draft> &drafts);
	bool hidesAll(const Item &item) const;
	bool willHideAll(Draft draft) const;
	/// The next picture is painted as a whole.
	void forget();
	void draw(const Item &item, cairo_t *canvas) const;

	Stage::State &stage;
	/// What was asked for.
	int windowWidth = 0;
	int windowHeight = 0;
	Surface screen;
	double width = 0;
	double height = 0;
	std::vector<Item> shown;
	unsigned long seen = 0;
	bool everything = true;
	bool isWaiting = false;

	Pictures pictures;
};

void Painter::State::addArt(const Node &node, const Part &part, const Setting &setting, std::vector<Draft> &drafts)
{
	const cairo_matrix_t matrix = part.placeAt(node.frame) * setting.place;
	cairo_matrix_t toArt = matrix;
	const double alpha = setting.alpha * part.alphaAt(node.frame);
	if (alpha <= 0.004 || cairo_matrix_invert(&toArt) != CAIRO_STATUS_SUCCESS)
		return;
	const double scaleX = std::hypot(matrix.xx, matrix.yx);
	const double scaleY = std::hypot(matrix.xy, matrix.yy);
	// What is pressed flat would leave a hairline.
	constexpr double flat = 0.0101;
	if (scaleX < flat * scaleY || scaleY < flat * scaleX)
		return;

	drafts.push_back({{node.artOf(part), scaleX / setting.coarseness, scaleY / setting.coarseness,
						  through(toArt, {0, 0, width, height}), setting.glow, setting.coarseness > 1},
		matrix, alpha});
}

bool Painter::State::hidesAll(const Item &item) const
{
	return hides(item, {0, 0, width, height});
}

/// The same before the pictures are there, as far as they are known.
bool Painter::State::willHideAll(Draft draft) const
{
	draft.drawn = pictures.known(draft.wish);
	const auto item = itemOf(draft);
	return item && hidesAll(*item);
}

/// What shines around a clip lies below all of it, and what shines inwards above.
void Painter::State::list(const Node &node, const Setting &setting, std::vector<Draft> &drafts)
{
	constexpr double soft = 3;
	const double coarseness = node.definition->isSoft ? soft : setting.coarseness;
	const auto shine = [&](bool inwards) {
		if (node.glow && !setting.glow && node.glow->isInner == inwards)
			list(node, {setting.place, setting.alpha, node.glow, coarseness}, drafts);
	};
	shine(false);
	for (const Node::Layer &layer : node.layers) {
		if (!layer.child)
			addArt(node, *layer.part, {setting.place, setting.alpha, setting.glow, coarseness}, drafts);
		else if (layer.child->visible)
			list(*layer.child,
				{layer.child->pose.matrix() * setting.place, setting.alpha * layer.child->ownAlpha(), setting.glow,
					coarseness},
				drafts);
	}
	shine(true);
}

void Painter::State::forget()
{
	shown.clear();
	everything = true;
}

void Painter::State::draw(const Item &item, cairo_t *canvas) const
{
	const Raster &raster = item.picture->raster;
	cairo_set_matrix(canvas, &item.place);
	cairo_set_source_surface(canvas, raster.surface.get(), raster.x, raster.y);
	cairo_pattern_set_filter(cairo_get_source(canvas), liesOnPixels(item) ? CAIRO_FILTER_FAST : CAIRO_FILTER_BILINEAR);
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

/// The same picture at another size, coarse but at once.
static Surface stretched(cairo_surface_t *picture, double width, double height)
{
	Surface screen = emptySurface(CAIRO_FORMAT_RGB24, int(width), int(height));
	if (!picture)
		return screen;
	cairo_t *canvas = cairo_create(screen.get());
	cairo_scale(
		canvas, width / cairo_image_surface_get_width(picture), height / cairo_image_surface_get_height(picture));
	cairo_set_source_surface(canvas, picture, 0, 0);
	cairo_pattern_set_filter(cairo_get_source(canvas), CAIRO_FILTER_FAST);
	cairo_paint(canvas);
	cairo_destroy(canvas);
	cairo_surface_flush(screen.get());
	return screen;
}

bool Painter::resize(int width, int height)
{
	// A huge window takes so much memory itself that little is left for pictures.
	constexpr double largest = 3840 * 2400;
	constexpr double enough = 3200 * 1800;
	if (own->screen && own->windowWidth == width && own->windowHeight == height)
		return false;
	own->windowWidth = width;
	own->windowHeight = height;
	const double points = double(width) * height;
	const double coarser = points > largest ? std::sqrt(points / enough) : 1;
	own->width = std::max(1.0, std::floor(width / coarser));
	own->height = std::max(1.0, std::floor(height / coarser));
	own->screen = stretched(own->screen.get(), own->width, own->height);
	own->everything = true;
	own->seen = 0;
	own->pictures.setScreen(std::size_t(own->width * own->height));
	return true;
}

/// All that the screen shows. Nothing if that can't be drawn within the time.
std::optional<std::vector<Draft>> Painter::State::draftScreen(Time patience)
{
	std::vector<Draft> drafts;
	pictures.startScreen(stage.clock.moves());
	list(*stage.root, {toScreen()}, drafts);
	keepFromTopmost(drafts, [this](const Draft &draft) { return willHideAll(draft); });
	for (Draft &draft : drafts)
		draft.drawn = pictures.get(draft.wish);
	isWaiting = !pictures.wait(patience);
	if (isWaiting)
		return {};
	return drafts;
}

std::optional<std::vector<Item>> Painter::State::listScreen(Time patience)
{
	auto drafts = draftScreen(patience);
	const auto lacksRoom = [](const Draft &draft) { return draft.drawn->made.refused > 0; };
	if (drafts && std::ranges::any_of(*drafts, lacksRoom)) {
		// What showed before goes before anything new is refused.
		drafts.reset();
		forget();
		pictures.keepOnlyScreen();
		drafts = draftScreen(patience);
	}
	if (!drafts)
		return {};
	std::vector<Item> items;
	for (const Draft &draft : *drafts)
		if (auto item = itemOf(draft))
			items.push_back(std::move(*item));
	keepFromTopmost(items, [this](const Item &item) { return hidesAll(item); });
	return items;
}

bool Painter::paint(Time patience)
{
	State &state = *own;
	if (state.seen == state.stage.changes && !state.pictures.isRough() && !state.isWaiting)
		return false;
	tidy();
	auto items = state.listScreen(patience);
	state.seen = state.stage.changes;
	if (!items) {
		// It keeps no pictures of what will hardly show again.
		state.forget();
		return false;
	}
	const Rect screen{0, 0, state.width, state.height};
	const Rect dirty = state.everything ? screen : difference(state.shown, *items).within(screen);
	state.shown = std::move(*items);
	state.everything = false;
	if (dirty.isEmpty())
		return false;

	// Nothing under the topmost piece that hides all of it needs to be drawn.
	const auto topmost =
		std::find_if(state.shown.rbegin(), state.shown.rend(), [&](const Item &item) { return hides(item, dirty); });
	cairo_t *canvas = cairo_create(state.screen.get());
	cairo_rectangle(canvas, dirty.x, dirty.y, dirty.width, dirty.height);
	cairo_clip(canvas);
	if (topmost == state.shown.rend()) {
		cairo_set_source_rgb(canvas, 0, 0, 0);
		cairo_paint(canvas);
	}
	for (auto item = topmost == state.shown.rend() ? state.shown.begin() : topmost.base() - 1;
		 item != state.shown.end(); ++item)
		if (areaOf(*item).overlaps(dirty))
			state.draw(*item, canvas);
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

bool Painter::isWaiting() const
{
	return own->isWaiting;
}

void Painter::tidy()
{
	own->pictures.letGoOfOld();
}

void Painter::prepare(
	const Clip &clip, const Frame &wanted, bool isLikely, const std::function<void(const Clip &ghost)> &dress)
{
	const auto shown = clip.live();
	const int frame = shown ? shown->resolve(wanted) : 0;
	if (!shown || frame < 1 || frame > shown->definition->frames)
		return;
	// A double shows the frame behind the scenes, and its art is drawn for the real one.
	const unsigned long changes = own->stage.changes;
	auto ghost = std::make_shared<Node>(own->stage, shown->movie, shown->definition);
	ghost->showFrame(frame);
	dress(Clip(ghost));
	own->stage.changes = changes;

	std::vector<Draft> drafts;
	own->list(*ghost, {shown->toStage() * own->toScreen()}, drafts);
	for (const Draft &draft : drafts)
		own->pictures.prepare(draft.wish, isLikely);
}

}
