/*
 * Draws a row of dials, already set to the answer, upside down on one sheet or across torn ones.
 * The number of parts and the scrap decide which way draw takes. The room is laid out upright
 * first, since the places of the dials come from drawLock, and then its whole group is turned; the
 * scrap alone is drawn without a turn.
 */
#include "movies/riddles/Headstand.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

Headstand::Told Headstand::tell(const Lock &lock) const
{
	// Fewer columns than dials means a second row, and turned over, that would come first.
	if (!lock.hasDials || lock.columns < lock.length())
		throw std::runtime_error(lock.scene + " has no single row of dials that could stand on its head.");
	return lock.answer;
}

/// Halfway between two dials in the middle of the row.
static double betweenDials(const std::vector<Rect> &dials)
{
	// Needs two dials at least. Of four, these are the second and the third; of three, the first
	// two.
	const Rect &next = dials[dials.size() / 2];
	const Rect &last = dials[dials.size() / 2 - 1];
	return (last.x + last.width + next.x) / 2;
}

/// The picture is as wide as all its parts together.
void Headstand::drawTorn(const Sheet &sheet) const
{
	const Rect all = {0, 0, sheet.parts * Sheet::width, sheet.parts * Sheet::width * sheet.heightOf(backdrop)};
	const pugi::xml_node window = Pen::add(sheet.paper, "g", {{"clip-path", sheet.clip(sheet.whole(), 0)}});
	pugi::xml_node picture = Pen::add(window, "g", {});
	sheet.put(picture, backdrop, all);
	const std::vector<Rect> dials = sheet.drawLock(picture, shrunk(all, 0.97));
	// With a scrap the first dial gets no face, as the hole is drawn in its place.
	for (std::size_t dial = scrap.empty() ? 0 : 1; dial < dials.size(); ++dial)
		sheet.face(picture, sheet.lock.answer[dial], shrunk(dials[dial], 0.8));
	if (!scrap.empty())
		sheet.picture(picture, scrap, 2, shrunk(dials.front(), 1.3));
	if (!front.empty())
		sheet.put(picture, front, all);
	// In the middle of all parts, seen from this one: of two, the first has the tear at its right
	// edge and the second at x = 0.
	const Point tear = {(sheet.parts / 2.0 - sheet.part) * Sheet::width, sheet.height / 2};
	// Read from right to left: the gap between the dials goes to the origin, is turned there, made
	// smaller if too high, and laid on the tear. It is set last because the dials must be known.
	picture.append_attribute("transform") = (translate(tear, std::min(1.0, sheet.height / all.height)) +
											 " rotate(180) " + translate({-betweenDials(dials), -all.middle().y}))
												.c_str();
}

void Headstand::drawScrap(const Sheet &sheet) const
{
	const Rect whole = square(std::min(Sheet::width, sheet.height), sheet.whole().middle());
	// The hole is 1.3 times as large as its dial, so the same share makes the scrap fit it.
	const Rect dial = shrunk(whole, 1 / 1.3);
	sheet.picture(sheet.paper, scrap, 1, whole);
	sheet.gap(sheet.paper, dial);
	sheet.face(sheet.paper, sheet.lock.answer.front(), shrunk(dial, 0.8));
}

/// All is drawn as it stands in the room, and then turned over as a whole. Flat sheets cut off what is far from the
/// dials.
void Headstand::draw(const Sheet &sheet, const Told &) const
{
	if (!scrap.empty() && sheet.parts != 3)
		throw std::runtime_error("Two halves have the picture for " + sheet.lock.scene + ", and a room the scrap.");
	// drawTorn reckons its width and its tear from the number of parts, so the scrap must not be
	// counted there.
	if (!scrap.empty())
		return sheet.part == 2 ? drawScrap(sheet) : drawTorn(sheet.withoutLastPart());
	if (sheet.parts > 1)
		return drawTorn(sheet);
	const Point middle = sheet.whole().middle();
	const pugi::xml_node window = Pen::add(sheet.paper, "g", {{"clip-path", sheet.clip(sheet.whole(), 12)}});
	// Turned about its own middle, the picture covers the same sheet again.
	const pugi::xml_node room = Pen::add(window, "g", {{"transform", "rotate(180 " + numbers(middle) + ')'}});
	sheet.backdrop(backdrop, room);
	const std::vector<Rect> dials = sheet.drawLock(room, shrunk(sheet.whole(), 0.97));
	for (std::size_t dial = 0; dial < dials.size(); ++dial)
		sheet.face(room, sheet.lock.answer[dial], shrunk(dials[dial], 0.8));
	sheet.backdrop(front, room);
}

}
