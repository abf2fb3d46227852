#include "stage/Pictures.h"

#include <algorithm>
#include <cmath>

namespace stage {

namespace {

/// A halo is soft; few pixels will do.
constexpr int haloCoarseness = 2;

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

void Pictures::setBudget(std::size_t bytes)
{
	unseen.budget = bytes / 4;
	packed.budget = bytes / 4;
	seen.budget = bytes - unseen.budget - packed.budget;
}

void Pictures::startScreen(bool moving)
{
	isForScreen = true;
	isMoving = moving;
	hasStretched = false;
	mayDraw = true;
	drawnAhead = 0;
	drawnForScreen = 0;
}

void Pictures::startAhead()
{
	isForScreen = false;
	isMoving = false;
	mayDraw = true;
	for (auto &[art, known] : all)
		std::erase_if(known.drawn, [this](const Drawn &drawn) {
			const bool isOver = drawn.wasOnlyMoving && drawn.picture.use_count() == 1;
			if (isOver)
				leave(drawn);
			return isOver;
		});
}

Pictures::Drawn *Pictures::find(Known &known, const Wish &wish, double slack)
{
	const auto answers = [&](const Drawn &drawn) {
		const Picture &picture = *drawn.picture;
		const double coarse = drawn.glow ? haloCoarseness : 1;
		return drawn.glow == wish.glow && std::abs(picture.scaleX / wish.scaleX * coarse - 1) < slack &&
			   std::abs(picture.scaleY / wish.scaleY * coarse - 1) < slack &&
			   (picture.isWhole || picture.window.holds(wish.visible));
	};
	const auto found = std::find_if(known.drawn.begin(), known.drawn.end(), answers);
	return found == known.drawn.end() ? nullptr : &*found;
}

std::shared_ptr<const Picture> Pictures::get(const Wish &wish)
{
	constexpr double exact = 0.002;
	constexpr double near = 0.5;
	Known &known = all[wish.art];
	const bool changesSize = known.scaleX != wish.scaleX || known.scaleY != wish.scaleY;
	known.scaleX = wish.scaleX;
	known.scaleY = wish.scaleY;
	Drawn *drawn = find(known, wish, exact);
	if (!drawn && isMoving && changesSize) {
		drawn = find(known, wish, near);
		hasStretched = hasStretched || drawn;
	}
	if (drawn) {
		drawn->lastUsed = ++uses;
		drawn->wasOnlyMoving = drawn->wasOnlyMoving && isMoving;
		if (isForScreen) {
			leave(*drawn);
			drawn->wasSeen = true;
			unpack(*drawn);
			enter(*drawn);
		}
		return drawn->picture;
	}
	// No scene of ours shows a tenth of that at once.
	const bool isFlood = drawnForScreen > 2 * seen.budget;
	if (!mayDraw || isFlood)
		return nullptr;
	const auto picture = draw(wish, isMoving || !known.drawn.empty());
	mayDraw = isForScreen;
	letGoOfSizes(known);
	known.drawn.push_back({wish.glow, picture, {}, ++uses, isForScreen, isMoving});
	enter(known.drawn.back());
	(isForScreen ? drawnForScreen : drawnAhead) += picture->size();
	return picture;
}

std::shared_ptr<const Picture> Pictures::draw(const Wish &wish, bool isOnTheWay)
{
	auto picture = std::make_shared<Picture>();
	if (wish.glow) {
		Wish plain = wish;
		plain.glow.reset();
		if (const auto own = get(plain); own && own->raster.surface)
			*picture = halo(*own, *wish.glow);
		return picture;
	}
	// Of what comes into view, more than what shows now, so that each step doesn't need a new picture.
	const double spare = isOnTheWay ? 100 : 1;
	picture->window = {wish.visible.x - spare, wish.visible.y - spare, wish.visible.width + 2 * spare,
		wish.visible.height + 2 * spare};
	picture->raster = wish.art->draw(wish.scaleX, wish.scaleY, picture->window);
	picture->scaleX = wish.scaleX;
	picture->scaleY = wish.scaleY;
	picture->isWhole = picture->window.holds(wish.art->box());
	return picture;
}

/// What grows or shrinks passes through many sizes, and few of them come again.
void Pictures::letGoOfSizes(Known &known)
{
	constexpr std::size_t sizesKept = 5;
	if (known.drawn.size() < sizesKept)
		return;
	const auto oldest = std::ranges::min_element(known.drawn, {}, &Drawn::lastUsed);
	leave(*oldest);
	known.drawn.erase(oldest);
}

static std::shared_ptr<const Picture> withPoints(const Picture &picture, Raster raster)
{
	return std::make_shared<Picture>(
		Picture{std::move(raster), picture.scaleX, picture.scaleY, picture.window, picture.isWhole});
}

void Pictures::pack(Drawn &drawn)
{
	leave(drawn);
	drawn.packed.emplace(drawn.picture->raster);
	drawn.picture = withPoints(*drawn.picture, {});
	enter(drawn);
}

void Pictures::unpack(Drawn &drawn)
{
	if (!drawn.packed)
		return;
	drawn.picture = withPoints(*drawn.picture, drawn.packed->unpack());
	drawn.packed.reset();
}

std::pair<std::vector<Pictures::Drawn> *, std::size_t> Pictures::oldestIn(const Room &room)
{
	std::pair<std::vector<Drawn> *, std::size_t> oldest = {};
	for (auto &[art, known] : all)
		for (std::size_t index = 0; index < known.drawn.size(); ++index) {
			const Drawn &drawn = known.drawn[index];
			const bool isShown = drawn.picture.use_count() > 1;
			if (&roomOf(drawn) == &room && !isShown &&
				(!oldest.first || drawn.lastUsed < (*oldest.first)[oldest.second].lastUsed))
				oldest = {&known.drawn, index};
		}
	return oldest;
}

void Pictures::letGoOfOldest(Room &room)
{
	while (room.held > room.budget) {
		const auto [among, oldest] = oldestIn(room);
		if (!among)
			break;
		leave((*among)[oldest]);
		among->erase(among->begin() + std::ptrdiff_t(oldest));
	}
}

bool Pictures::packOne()
{
	if (seen.held <= seen.budget)
		return false;
	const auto [among, oldest] = oldestIn(seen);
	if (!among)
		return false;
	Drawn &drawn = (*among)[oldest];
	if (drawn.picture->raster.surface) {
		pack(drawn);
	} else {
		leave(drawn);
		among->erase(among->begin() + std::ptrdiff_t(oldest));
	}
	letGoOfOldest(packed);
	return true;
}

void Pictures::letGoOfOld()
{
	const std::size_t tooMuch = seen.budget + seen.budget / 2;
	while (seen.held > tooMuch && packOne())
		;
	letGoOfOldest(unseen);
	std::erase_if(all, [&](const auto &entry) {
		if (!entry.first.expired())
			return false;
		for (const Drawn &drawn : entry.second.drawn)
			leave(drawn);
		return true;
	});
}

}
