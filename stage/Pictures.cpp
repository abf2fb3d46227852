#include "stage/Pictures.h"

#include <algorithm>
#include <cmath>
#include <unistd.h>

namespace stage {

namespace {

constexpr std::size_t bytesAPoint = 4;

/// What pictures may take, in screens full: those ready to be shown, and packed ones. A room of a level with all its
/// lights and shadows and what lies in it just fit into the first, and most of its scenes into the second.
constexpr std::size_t screensReady = 6;
constexpr std::size_t screensPacked = 6;
/// What may be kept beside those that show, in bytes. On a small screen, most of a level's scenes fit into it.
constexpr std::size_t leastSpare = 48 << 20;
/// From this size on it takes too long to draw or even to unpack a room, so there is more room for what was seen last.
constexpr std::size_t largeScreen = 5'000'000;
constexpr std::size_t largeScreensReady = 10;
constexpr std::size_t largeScreensSpare = 8;

/// What this machine has room for besides all else, in points.
double machineHolds()
{
	constexpr double share = 1 / 8.0;
	return share * double(sysconf(_SC_PHYS_PAGES)) * double(sysconf(_SC_PAGESIZE)) / bytesAPoint;
}

std::shared_ptr<void> weigh(const Raster &raster, const std::shared_ptr<std::atomic<std::size_t>> &pointsHeld)
{
	const std::size_t points = std::size_t(raster.width) * raster.height;
	*pointsHeld += points;
	return {nullptr, [=](void *) { *pointsHeld -= points; }};
}

std::shared_ptr<const Picture> withPoints(const Picture &picture, Raster raster, std::shared_ptr<void> weight = {})
{
	return std::make_shared<Picture>(
		Picture{std::move(raster), picture.scaleX, picture.scaleY, picture.window, picture.isWhole, std::move(weight)});
}

}

/// So many times coarser than wished for.
static std::shared_ptr<Picture> drawPicture(
	const Sketch &sketch, const Sketch::Size &size, const Wish &wish, double coarser)
{
	auto picture = std::make_shared<Picture>();
	picture->scaleX = wish.scaleX / coarser;
	picture->scaleY = wish.scaleY / coarser;
	picture->window = wish.visible;
	picture->isWhole = wish.visible.holds(size.box);
	const bool isSolid = wish.glow && wish.glow->isInner;
	picture->raster = sketch.draw(size, picture->scaleX, picture->scaleY, picture->window, isSolid);
	if (wish.isSoft && picture->raster.surface)
		soften(picture->raster);
	if (wish.glow && picture->raster.surface)
		*picture = shine(*picture, *wish.glow);
	return picture;
}

/// A broken movie may enlarge a thing beyond all use, or fill the screen a hundred times over.
Pictures::Made Pictures::draw(const Sketch &sketch, std::optional<Sketch::Size> size, const Wish &wish,
	double mostPoints, const PointCount &pointsHeld)
{
	if (!size)
		size = sketch.measure();
	constexpr double largestScale = 50;
	const double beyondUse = std::max({1.0, wish.scaleX / largestScale, wish.scaleY / largestScale});
	const Rect seen = wish.visible.within(size->box);
	const double points = seen.width * wish.scaleX * seen.height * wish.scaleY / (beyondUse * beyondUse);
	const double left = std::max(1.0, mostPoints - double(*pointsHeld));
	const double refused = points > left ? points : 0;
	constexpr double coarsest = 4;
	const double tight = std::max(1.0, std::sqrt(points / left));
	if (tight > coarsest)
		return {std::make_shared<Picture>(), nullptr, size, refused};
	const auto picture = drawPicture(sketch, *size, wish, beyondUse * tight);
	picture->weight = weigh(picture->raster, pointsHeld);
	return {picture, nullptr, size, refused};
}

Pictures::Made Pictures::pack(const Made &made)
{
	if (!made.picture->raster.surface || made.refused)
		return made;
	auto packed = std::make_shared<const PackedRaster>(made.picture->raster);
	return {made.picture, packed->isWhole() ? std::move(packed) : nullptr, made.size};
}

void Pictures::Made::letGoOfPoints()
{
	if (packed)
		picture = withPoints(*picture, {});
}

Pictures::Made Pictures::unpack(const Made &made, Sheets &sheets, const PointCount &pointsHeld)
{
	Raster raster = made.packed->unpack(sheets);
	auto weight = weigh(raster, pointsHeld);
	return {withPoints(*made.picture, std::move(raster), std::move(weight)), made.packed, made.size};
}

void Pictures::setScreen(std::size_t points)
{
	screen = points;
	// Our fullest rooms take a third of that at most, so there is room for two of them and more. Pictures of a huge
	// window may still be there after it has shrunk.
	constexpr double fullestRoom = 64e6;
	mostPoints = std::max(mostPoints, std::min(32.0 * double(points), std::max(fullestRoom, machineHolds())));
	// Who draws a large picture needs several sheets of its size.
	constexpr std::size_t mostAtOnce = 40'000'000;
	workshop.setHands(int(std::clamp<std::size_t>(mostAtOnce / points, 2, 5)));
}

void Pictures::startScreen(bool moving)
{
	isMoving = moving;
	hasStretched = false;
	usesBefore = uses;
	missing.clear();
}

std::shared_ptr<Pictures::Drawn> Pictures::find(const Known &known, const Wish &wish, double slack)
{
	const auto answers = [&](const auto &drawn) {
		return drawn->glow == wish.glow && std::abs(drawn->scaleX / wish.scaleX - 1) < slack &&
			   std::abs(drawn->scaleY / wish.scaleY - 1) < slack &&
			   (drawn->window.holds(wish.visible) || (drawn->made.picture && drawn->made.picture->isWhole));
	};
	const auto found = std::ranges::find_if(known.drawn, answers);
	return found == known.drawn.end() ? nullptr : *found;
}

void Pictures::Drawn::receive()
{
	if (!coming || !coming->isReady())
		return;
	made = coming->take();
	coming.reset();
	if (const auto drawnFrom = art.lock(); drawnFrom && made.size)
		drawnFrom->setSize(*made.size);
}

std::shared_ptr<const Pictures::Drawn> Pictures::known(const Wish &wish) const
{
	const auto entry = all.find(wish.art);
	return entry == all.end() ? nullptr : find(entry->second, wish, exact);
}

std::shared_ptr<const Pictures::Drawn> Pictures::get(const Wish &wish)
{
	constexpr double near = 0.5;
	Known &known = all[wish.art];
	const bool changesSize = known.scaleX != wish.scaleX || known.scaleY != wish.scaleY;
	known.scaleX = wish.scaleX;
	known.scaleY = wish.scaleY;
	auto drawn = find(known, wish, exact);
	if (drawn && drawn->made.refused && drawn->made.refused <= mostPoints - double(*pointsHeld)) {
		// There is room for it now.
		std::erase(known.drawn, drawn);
		drawn.reset();
	}
	if (!drawn && isMoving && changesSize) {
		drawn = find(known, wish, near);
		hasStretched = hasStretched || drawn;
	}
	if (!drawn)
		drawn = order(known, wish, true);
	drawn->lastUsed = ++uses;
	drawn->wasForScreen = true;
	drawn->wasOnlyMoving = drawn->wasOnlyMoving && isMoving;
	drawn->receive();
	if (drawn->isReady())
		return drawn;
	if (drawn->coming)
		workshop.hurry(*drawn->coming);
	else
		unpackSoon(*drawn);
	hasNew = true;
	missing.push_back(drawn);
	return drawn;
}

void Pictures::prepare(const Wish &wish, bool isLikely)
{
	Known &known = all[wish.art];
	auto drawn = find(known, wish, exact);
	if (!drawn)
		drawn = order(known, wish, false);
	if (isLikely)
		drawn->lastUsed = std::max(drawn->lastUsed, usesBefore);
}

void Pictures::unpackSoon(Drawn &drawn)
{
	drawn.coming = workshop.order(
		[made = drawn.made, sheets = sheets, pointsHeld = pointsHeld] { return unpack(made, *sheets, pointsHeld); });
}

std::shared_ptr<Pictures::Drawn> Pictures::order(Known &known, const Wish &wish, bool isForScreen)
{
	// Of what moves into view, more than what shows now, so that each step doesn't need a new picture.
	const bool isOnTheWay = std::ranges::any_of(known.drawn, [&](const auto &drawn) {
		return drawn->isShown() && drawn->scaleX == wish.scaleX && drawn->scaleY == wish.scaleY;
	});
	const double spare = isOnTheWay ? 100 : 1;
	Wish wanted = wish;
	wanted.art.reset();
	wanted.visible = {wish.visible.x - spare, wish.visible.y - spare, wish.visible.width + 2 * spare,
		wish.visible.height + 2 * spare};

	const auto drawn = std::make_shared<Drawn>(Drawn{wish.art, wish.scaleX, wish.scaleY, wanted.visible, wish.glow});
	drawn->wasOnlyMoving = isForScreen && isMoving;
	drawn->coming = workshop.order(
		[mostPoints = mostPoints, sketch = wish.art->sketch(), size = wish.art->knownSize(), wanted,
			pointsHeld = pointsHeld, isForScreen] {
			Made made = draw(sketch, size, wanted, mostPoints, pointsHeld);
			if (isForScreen)
				return made;
			made = pack(made);
			made.letGoOfPoints();
			return made;
		},
		isForScreen);

	// What grows or shrinks passes through many sizes, and few of them come again. This screen may need more, though.
	constexpr std::ptrdiff_t mostPassing = 5;
	const auto isPassing = [](const auto &drawn) { return drawn->wasOnlyMoving; };
	if (std::ranges::count_if(known.drawn, isPassing) >= mostPassing)
		if (const auto first = std::ranges::find_if(known.drawn, isPassing); (*first)->lastUsed <= usesBefore)
			known.drawn.erase(first);
	known.drawn.push_back(drawn);
	hasNew = true;
	return drawn;
}

bool Pictures::wait(Time patience)
{
	const auto start = std::chrono::steady_clock::now();
	const auto left = [&] {
		const auto passed = std::chrono::duration_cast<Time>(std::chrono::steady_clock::now() - start);
		return std::max(Time(0), patience - passed);
	};
	while (!missing.empty()) {
		if (!std::ranges::all_of(missing, [&](const auto &wanted) { return wanted->arrives(left()); }))
			return false;
		std::erase_if(missing, [this](const auto &wanted) {
			wanted->receive();
			if (wanted->isReady())
				return true;
			// It was meant for later, and is packed.
			if (!wanted->coming)
				unpackSoon(*wanted);
			return false;
		});
	}
	return true;
}

void Pictures::keepOnlyScreen()
{
	for (auto &[art, known] : all)
		std::erase_if(known.drawn, [this](const auto &drawn) { return drawn->lastUsed <= usesBefore; });
}

void Pictures::letGoOfOld()
{
	if (!std::exchange(hasNew, false))
		return;
	const bool isLarge = screen >= largeScreen;
	const std::size_t mostReady = (isLarge ? largeScreensReady : screensReady) * screen * bytesAPoint;
	const std::size_t mostPacked = screensPacked * screen * bytesAPoint;
	// A machine with little memory keeps less: what all pictures may take is made for it.
	const std::size_t mostSpare =
		isLarge ? std::min(largeScreensSpare * screen, std::size_t(mostPoints / 4)) * bytesAPoint : leastSpare;
	const auto isWanted = [this](const auto &drawn) { return drawn->isShown() || drawn->lastUsed > usesBefore; };
	const auto isObsolete = [&](const auto &drawn) {
		const bool isCalledOff = drawn->wasForScreen && !drawn->made.picture && !drawn->coming->hasBegun();
		return !isWanted(drawn) && (isCalledOff || drawn->made.refused || (drawn->wasOnlyMoving && !isMoving));
	};
	std::vector<std::shared_ptr<Drawn>> newestFirst;
	std::erase_if(all, [](const auto &entry) { return entry.first.expired(); });
	for (auto &[art, known] : all) {
		std::erase_if(known.drawn, isObsolete);
		newestFirst.insert(newestFirst.end(), known.drawn.begin(), known.drawn.end());
	}
	std::ranges::sort(newestFirst, std::greater(), &Drawn::lastUsed);

	std::size_t ready = 0;
	std::size_t packed = 0;
	std::size_t spare = 0;
	for (const auto &drawn : newestFirst) {
		drawn->receive();
		hasNew = hasNew || drawn->coming;
		if (!drawn->made.picture)
			continue;
		const std::size_t readySize = drawn->made.picture->size();
		const std::size_t packedSize = drawn->made.packed ? drawn->made.packed->size() : 0;
		ready += readySize;
		packed += packedSize;
		if (isWanted(drawn) || (drawn->coming && drawn->coming->hasBegun()))
			continue;
		spare += readySize + packedSize;
		if (packed > mostPacked || spare > mostSpare)
			std::erase(all[drawn->art].drawn, drawn);
		else if (drawn->coming || ready <= mostReady)
			continue;
		else if (drawn->made.packed)
			drawn->made.letGoOfPoints();
		else if (drawn->made.picture->raster.surface)
			drawn->coming = workshop.order([made = drawn->made] { return pack(made); }, false);
	}
}

}
