#include "movies/riddles/Loads.h"

#include <algorithm>
#include <numeric>

namespace movies {

namespace {

/// How all stand on a sheet: in how many lines, and how many things lie side by side in each heap.
struct March {
	int columns = 1;
	int lines = 1;
	int across = 1;
	double carrier = 0;
	double thing = 0;
};

/// The one that shows the largest things; of two that are as good, the one with more lines, whose heaps are lower. They
/// are no wider than who carries them.
March marchOn(const Rect &room, const Runs &loads, double carrierHeight)
{
	constexpr int widest = 5;
	constexpr double asGood = 0.97;
	const int most = std::ranges::max(loads, {}, &Runs::value_type::second).second;
	const int count = int(loads.size());
	March best;
	for (int lines = 1; lines <= count; ++lines)
		for (int across = 2; across <= widest; ++across) {
			const int columns = largestShare(count, lines);
			const double height = room.height / lines * 0.96;
			const double carrier = std::min(room.width / columns * 0.86, height * 0.42 / carrierHeight);
			const int rows = largestShare(most, across);
			const double thing = std::min(carrier / across, (height - carrier * carrierHeight) / rows);
			if (thing > best.thing * asGood)
				best = {columns, lines, across, carrier, thing};
		}
	return best;
}

void drawPortrait(const Sheet &sheet, const Loads::Disguise &disguise, int face, const Rect &box)
{
	sheet.put(sheet.paper, disguise.portrait, box);
	sheet.picture(sheet.paper, disguise.hats, face, box);
}

/// Whose hat and face belong to no button of the lock.
int innocentOf(const Lock &lock)
{
	return int(lock.faces.size()) + 1;
}

/// They hang in an order that tells nothing, each with what is his. One more is innocent, so that nobody takes the row
/// for the answer of another lock with as many dials.
void drawPortraits(const Sheet &sheet, const Loads::Disguise &disguise)
{
	std::vector<int> family(innocentOf(sheet.lock));
	std::iota(family.begin(), family.end(), 1);
	Chance(sheet.lock.scene).mix(family);
	const double width = Sheet::width / double(family.size());
	const double height = width * sheet.heightOf(disguise.portrait);
	const double drop = width * disguise.drop;
	const double whole = sheet.height - drop;
	const double size = std::min(width * 0.84, whole - height * 0.84);
	double x = 0;
	double top = 0;
	for (const int face : family) {
		const Rect box = {x, top, width, height};
		drawPortrait(sheet, disguise, face, box);
		sheet.face(sheet.paper, face, square(size, {x + width / 2, top + whole - size / 2}));
		x += width;
		top = drop - top;
	}
}

/// Beside the thieves he reminds players of the room where the whole family hangs, each with what is his.
void drawInnocent(const Sheet &sheet, const Loads::Disguise &disguise)
{
	const double flat = sheet.height / Sheet::usualHeight;
	const Rect &frame = disguise.frame;
	const Rect half = {frame.x, frame.y * flat, frame.width / 2, frame.height * flat};
	drawPortrait(sheet, disguise, innocentOf(sheet.lock), half);
	sheet.face(sheet.paper, innocentOf(sheet.lock), {half.x + half.width, half.y, half.width, half.height});
}

}

/// Heaps are filled row by row from below, so that they are quickly counted.
void Loads::draw(const Sheet &sheet, const Told &told) const
{
	const bool isDisguised = !disguise.hats.empty();
	if (isDisguised && sheet.part > 0)
		return drawPortraits(sheet, disguise);
	sheet.backdrop(backdrop);
	if (disguise.frame.width > 0)
		drawInnocent(sheet, disguise);
	const Rect room = shrunk(sheet.whole(), 0.97);
	const double carrierHeight = sheet.heightOf(carrier);
	const March march = marchOn(room, told, carrierHeight);
	const double pitch = room.width / march.columns;
	for (int index = 0; const auto &[face, times] : told) {
		const int line = index / march.columns;
		const double x = room.middle().x + fromMiddle(index, int(told.size()), march.columns).x * pitch;
		const double ground = room.y + room.height / march.lines * (line + 0.98);
		const double top = ground - march.carrier * carrierHeight;
		const Rect own = {x - march.carrier / 2, top, march.carrier, march.carrier * carrierHeight};
		sheet.put(sheet.paper, carrier, own);
		if (isDisguised)
			sheet.picture(sheet.paper, disguise.hats, face, own);
		const bool isOwn = isDisguised || sheet.holds(index, int(told.size()));
		if (!isOwn) {
			const double width = march.carrier * 0.8;
			const double height = width * sheet.heightOf(cover);
			sheet.put(sheet.paper, cover, {x - width / 2, top - height, width, height});
		}
		for (int thing = 0; isOwn && thing < times; ++thing) {
			const int row = thing / march.across;
			const Point at = {
				x + fromMiddle(thing, times, march.across).x * march.thing, top - (row + 0.5) * march.thing};
			const Rect place = square(march.thing * 0.97, at);
			if (isDisguised)
				sheet.put(sheet.paper, disguise.sack, place);
			else
				sheet.face(sheet.paper, face, place);
		}
		if (++index < int(told.size()))
			Pen::arrowhead(sheet.paper, {x + pitch / 2, top}, {x + pitch / 2 + 1, top}, 0, "#c2591f", pitch / 130);
	}
}

/// What is in a sack of the innocent one. So players see that hats tell which button is meant, and not who walks first.
void Loads::drawPlate(const Sheet &plate) const
{
	const double size = plate.height * 0.9;
	const auto at = [&](double place) { return Point{Sheet::width / 2 + place * size, plate.height / 2}; };
	drawPortrait(plate, disguise, innocentOf(plate.lock), square(size, at(-1.45)));
	plate.put(plate.paper, disguise.sack, square(size * 0.78, at(-0.5)));
	Pen::arrowhead(plate.paper, at(0), at(0.5), 0.5, "#c2591f", size / 60);
	plate.face(plate.paper, innocentOf(plate.lock), square(size * 0.9, at(1.1)));
}

}
