/*
 * Turns told sums into pictures in one of two manners. Without a tag, Sums::draw lays out scales
 * for each sum that belongs to this sheet, with things on the left pan and counted pearls on the
 * right. With a tag, drawOffers needs exactly two parts: the first shows all offers but keeps back
 * the price of the single thing, and the second shows just that price. In both, a sum names its
 * things by their index in the list of kinds.
 */
#include "movies/riddles/Sums.h"

#include "movies/riddles/Counting.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

/// Pearls lie in fives, and two fives side by side where there are many: so nobody loses count. They are as large in
/// each sum.
struct Pearls {
	/// Between two fives, in pearls.
	static constexpr double gap = 0.7;
	int inLine = 5;
	double pitch = 0;

	// Columns from 5 on move right by the gap: at a pitch of 10, column 4 begins at 40 and column
	// 5 at 57.
	double along(int column) const { return pitch * (column + (column >= 5 ? gap : 0)); }
	// Ten in a line are 10.7 pitches wide, five are 5. The fitting in drawBalance divides by the
	// same numbers, so change them together.
	double width() const { return along(inLine - 1) + pitch; }
};

// The point is the left end of the pearls at half their height, not a corner.
static void drawPearls(const Sheet &sheet, const Pearls &pearls, int count, Point left)
{
	const double pitch = pearls.pitch;
	const int lines = largestShare(count, pearls.inLine);
	Pen::rectangle(sheet.paper, {left.x - 6, left.y - pitch * lines / 2 - 6, pearls.width() + 12, pitch * lines + 12},
		{{"rx", number(pitch * 0.4)}, {"fill", "#2c4f7a"}});
	for (int pearl = 0; pearl < count; ++pearl) {
		const Point at = {left.x + pearls.along(pearl % pearls.inLine) + pitch / 2,
			left.y + pitch * (pearl / pearls.inLine - (lines - 1) / 2.0)};
		Pen::dot(sheet.paper, at, pitch * 0.4, "#fdf6ea");
		Pen::add(sheet.paper, "circle",
			{{"cx", number(at.x + pitch * 0.06)}, {"cy", number(at.y + pitch * 0.08)}, {"r", number(pitch * 0.3)},
				{"fill", "#d8c8c4"}, {"fill-opacity", ".5"}});
	}
}

static void drawSign(const Sheet &sheet, const char *way, Point at, double size)
{
	Pen::add(sheet.paper, "path",
		{{"d", way}, {"stroke", "#6b4a2a"}, {"stroke-width", "16"}, {"stroke-linecap", "round"}, {"fill", "none"},
			{"transform", translate(at, size / 100)}});
}

/// Scales in balance: the things on the left, as many pearls as they are worth on the right.
static void drawBalance(
	const Sheet &sheet, const std::vector<std::string> &kinds, const Sums::Sum &sum, int greatest, const Rect &box)
{
	const Point middle = box.middle();
	const double pan = box.width * 0.45;
	const double beam = box.y + box.height * 0.1;
	const double low = box.y + box.height * 0.78;
	sheet.put(sheet.paper, "clues/scales", {middle.x - box.height / 2, box.y, box.height, box.height});
	Pen::rectangle(sheet.paper, {middle.x - box.width * 0.26, beam, box.width * 0.52, 11},
		{{"rx", "5"}, {"fill", "url(#locks-rim)"}});
	for (const int side : {-1, 1}) {
		const double x = middle.x + side * box.width * 0.25;
		const std::string left = number(x - pan / 2) + ' ' + number(low);
		Pen::add(sheet.paper, "path",
			{{"d",
				 'M' + left + 'L' + number(x) + ' ' + number(beam + 6) + 'L' + number(x + pan / 2) + ' ' + number(low)},
				{"stroke", "#8a5a24"}, {"stroke-width", "4"}, {"fill", "none"}});
		if (side < 0) {
			// All things together stay within nine tenths of the pan, and a single one stays clear
			// of the beam.
			const double size = std::min(pan * 0.9 / double(sum.kinds.size()), (low - beam) * 0.72);
			for (std::size_t thing = 0; thing < sum.kinds.size(); ++thing)
				sheet.put(sheet.paper, kinds[sum.kinds[thing]],
					square(
						size, {x + size * (double(thing) - (double(sum.kinds.size()) - 1) / 2), low - size / 2 + 3}));
		} else {
			// The greatest total decides for every sum: if it is 12, a sum of 7 also gets lines of
			// ten and the same pitch. At least two lines are reckoned with, so that few pearls
			// don't grow too large.
			const int inLine = greatest > 10 ? 10 : 5;
			const int lines = std::max(largestShare(greatest, inLine), 2);
			// The 12 is the margin of 6 that drawPearls adds on either side.
			const Pearls pearls{inLine,
				std::min((pan * 0.78 - 12) / (inLine + (inLine > 5 ? Pearls::gap : 0)), (low - beam) * 0.66 / lines)};
			const double high = pearls.pitch * largestShare(sum.total, inLine);
			// A knob makes a weight of them.
			Pen::rectangle(sheet.paper, {x - 11, low - high - 30, 22, 24}, {{"rx", "9"}, {"fill", "url(#brass)"}});
			// Lifted by 6, the margin below the pearls ends exactly on the pan's rim. Drawn after
			// the knob, the block hides its foot.
			drawPearls(sheet, pearls, sum.total, {x - pearls.width() / 2, low - high / 2 - 6});
		}
		// The pan comes last and covers the lower edge of the things, which reach 3 below its rim.
		// Each curve takes 40 of the width, so the bottom is 80 shorter than the rim.
		Pen::add(sheet.paper, "path",
			{{"d", 'M' + left + 'h' + number(pan) + "q-8 26 -40 26h" + number(80 - pan) + "q-32 0 -40 -26z"},
				{"fill", "url(#locks-rim)"}});
	}
}

static void drawTag(const Sheet &sheet, const std::string &tag, const std::string &price, const Rect &box)
{
	sheet.put(sheet.paper, tag, box);
	const Point middle = box.middle();
	Pen::add(sheet.paper, "text",
		{{"x", number(middle.x)}, {"y", number(middle.y + box.height * 0.28)}, {"font-size", number(box.height * 0.56)},
			{"font-weight", "800"}, {"text-anchor", "middle"}, {"fill", "#3c2050"}})
		.text()
		.set(price.c_str());
}

/// What is sold together, and the price of all of it.
static void drawOffer(const Sheet &sheet, const std::vector<std::string> &kinds, const std::string &tag,
	const Sums::Sum &sum, const Rect &box)
{
	Pen::rectangle(sheet.paper, box,
		{{"rx", "12"}, {"fill", "#f4e8d4"}, {"stroke", "#8c6c54"}, {"stroke-width", "4"},
			{"stroke-dasharray", "16 10"}});
	const int things = int(sum.kinds.size());
	// Each thing with the sign after it takes 1.4 sizes, and 1.2 remain for the tag: two things
	// are at most a quarter of the box wide.
	const double size = std::min(box.height * 0.8, box.width / (things * 1.4 + 1.2));
	const double y = box.middle().y;
	double x = box.middle().x - size * things * 0.7;
	for (int thing = 0; thing < things; ++thing) {
		sheet.put(sheet.paper, kinds[sum.kinds[thing]], square(size, {x, y}));
		// A plus stands between things, and an equals sign before the tag.
		drawSign(sheet, thing + 1 < things ? "M-26 0H26M0 -26V26" : "M-26 -14H26M-26 14H26", {x + size * 0.7, y},
			size * 0.5);
		x += size * 1.4;
	}
	// The single thing gets a question mark, because its price is on the other part.
	drawTag(sheet, tag, things > 1 ? std::to_string(sum.total) : "?", square(size * 1.1, {x, y}));
}

void Sums::drawOffers(const Sheet &sheet, const Told &told) const
{
	if (sheet.parts != 2)
		throw std::runtime_error("One paper has the offers for " + sheet.lock.scene + ", and a room the first price.");
	if (sheet.part == 1)
		return drawTag(sheet, tag, std::to_string(told.sums.front().total), sheet.whole());
	const double width = Sheet::width / 2;
	const double height = sheet.height / double((told.sums.size() + 1) / 2);
	// Of an odd number the first, which has a single thing, stands alone above the others.
	const std::size_t alone = told.sums.size() % 2;
	for (std::size_t index = 0; index < told.sums.size(); ++index) {
		// With three sums the places are 0, 2 and 3: place 1 stays empty beside the first, and the
		// other two share the second row.
		const std::size_t place = index + (index < alone ? 0 : alone);
		const double left = index < alone ? width / 2 : double(place % 2) * width;
		drawOffer(sheet, kinds, tag, told.sums[index], shrunk({left, double(place / 2) * height, width, height}, 0.95));
	}
}

void Sums::draw(const Sheet &sheet, const Told &told) const
{
	if (!tag.empty())
		return drawOffers(sheet, told);
	const std::vector<int> own = sheet.ownOf(int(told.sums.size()));
	// Taken over all sums, not just this sheet's own, so that every part has as many pearls in a
	// line. It needs at least one sum, which tell always gives.
	const int greatest = std::ranges::max(told.sums, {}, &Sum::total).total;
	const int columns = own.size() > 2 ? 2 : 1;
	const double width = Sheet::width / columns;
	// An odd count is rounded up to full rows: three sums in two columns get half the sheet's
	// height each, unless 0.7 of their width is less.
	const double height = std::min(sheet.height * columns / double(own.size() + own.size() % columns), width * 0.7);
	for (std::size_t index = 0; index < own.size(); ++index)
		drawBalance(sheet, kinds, told.sums[own[index]], greatest,
			shrunk({double(index % columns) * width, double(index / columns) * height, width, height}, 0.95));
}

void Sums::drawPlate(const Sheet &plate) const
{
	drawKinds(plate, kinds);
}

}
