#include "movies/riddles/Chain.h"

#include <algorithm>

namespace movies {

/// Keeps one half of a face, along a line that both halves share.
static std::string halfOf(const Sheet &sheet, bool isLeft, bool isStraight)
{
	if (isStraight)
		return sheet.clip(isLeft ? "M-60 -60H0V60H-60Z" : "M60 -60H0V60H60Z");
	return sheet.clip(isLeft ? "M-60 -60H-6L5 -34L-8 -16L7 4L-7 22L4 40L-3 60H-60Z"
							 : "M60 -60H-6L5 -34L-8 -16L7 4L-7 22L4 40L-3 60H60Z");
}

static constexpr Rect ribbonSize = {-60, -50, 120, 100};

static void drawEnd(
	const Sheet &sheet, const Chain &chain, pugi::xml_node into, int face, bool isWhole, bool isLeft, Point middle)
{
	const pugi::xml_node place = Pen::add(into, "g", {{"transform", translate(middle)}});
	const pugi::xml_node half =
		isWhole ? place : Pen::add(place, "g", {{"clip-path", halfOf(sheet, isLeft, chain.isHalvedStraight)}});
	const std::string &ribbon = chain.ribbon;
	if (!ribbon.empty())
		sheet.put(half, ribbon, ribbonSize);
	const bool needsCard = sheet.isInk() && ribbon.empty();
	if (needsCard)
		Pen::add(half, "circle", {{"r", "48"}, {"fill", "#fffaf0"}, {"stroke", "#b07a3c"}, {"stroke-width", "5"}});
	sheet.face(half, face, square(needsCard ? 76 : ribbon.empty() ? 100 : 88));
}

static void drawString(pugi::xml_node into, double from, double to)
{
	Pen::line(into, {from, 0}, {to, 0}, "#8a6a3a", 3);
	Pen::add(into, "circle", {{"r", "12"}, {"fill", "#f6ecdf"}, {"stroke", "#a8948c"}, {"stroke-width", "2"}});
}

/// With an end piece, which makes it longest. A pearl needs less room than a ribbon.
static Rect linkSize(const Chain &chain)
{
	return chain.ribbon.empty() ? Rect{0, 0, 234, 100} : Rect{0, 0, 260, 120};
}

/// A clasp or a tassel makes a link longer at one side, so its middle is elsewhere.
static void drawLink(const Sheet &sheet, const Chain &chain, const Chain::Link &link, const Rect &box, double tilt)
{
	const double apart = chain.ribbon.empty() ? 60 : 72;
	const Rect end = {apart + 40, -24, 66, 48};
	const double scale = fit(linkSize(chain), box);
	const double aside = (link.begins ? 50 : 0) - (link.ends ? 50 : 0);
	const pugi::xml_node own = Pen::add(sheet.paper, "g",
		{{"transform", translate(box.middle(), scale) + " rotate(" + number(tilt) + ") " + translate({aside, 0})}});
	if (link.begins)
		sheet.put(own, chain.clasp, {-end.x - end.width, end.y, end.width, end.height});
	if (link.ends)
		sheet.put(own, chain.tassel, end);
	if (chain.ribbon.empty())
		// It goes on behind the face at an end of the chain, up to what is tied there.
		drawString(own, link.begins ? -end.x - 8 : -apart, link.ends ? end.x + 8 : apart);
	else
		sheet.put(own, chain.ribbon, ribbonSize);
	drawEnd(sheet, chain, own, link.from, link.begins, false, {-apart, 0});
	drawEnd(sheet, chain, own, link.to, link.ends, true, {apart, 0});
}

/// The whole chain lies empty below its links, unless these are on several sheets.
void Chain::draw(const Sheet &sheet, const Told &links) const
{
	const std::vector<int> own = sheet.ownOf(int(links.size()));
	Rect room = shrunk(sheet.whole(), 0.94);
	if (sheet.parts == 1) {
		const double low = std::min(150.0, room.height * 0.28);
		sheet.emptyDials(sheet.paper, {room.x + 150, room.y + room.height - low, room.width - 300, low});
		room.height -= low + 20;
	}
	const auto linesIn = [&](int columns) { return largestShare(int(own.size()), columns); };
	const auto sizeIn = [&](int columns) {
		return fit(linkSize(*this), {0, 0, room.width / columns, room.height / linesIn(columns)});
	};
	const int columns = std::ranges::max({1, 2, 3}, {}, sizeIn);
	const int lines = linesIn(columns);
	Chance chance(sheet.lock.scene + "-tilt");
	for (std::size_t index = 0; index < own.size(); ++index) {
		const double width = room.width / columns;
		const double height = room.height / lines;
		const Point steps = fromMiddle(int(index), int(own.size()), columns);
		const Point middle = {room.middle().x + steps.x * width, room.middle().y + steps.y * height};
		const Rect box = {middle.x - width / 2, middle.y - height / 2, width, height};
		drawLink(sheet, *this, links[own[index]], shrunk(box, 0.94), chance.share() * 16 - 8);
	}
}

}
