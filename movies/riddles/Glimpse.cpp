/*
 * Lets the upper part of each face look out over a cover. mayBe() is the common measure: tell()
 * raises a piece step by step while another face could pass for it, and readings() finds by the
 * same test which faces fit each place. draw() puts down the faces first and the covers after
 * them, so that these stand in front.
 */
#include "movies/riddles/Glimpse.h"

#include "movies/riddles/InOrder.h"

#include <algorithm>
#include <cmath>

namespace movies {

/// Whether somebody who sees that piece could think of the face.
static bool mayBe(const Lock &lock, const Glimpse::Piece &piece, int face)
{
	constexpr double clear = 0.18;
	return face == piece.face || lock.look(face).differenceFrom(lock.look(piece.face), {0, 0, 1, piece.shown}) < clear;
}

/// The less is seen, the better, as long as it is something.
Glimpse::Told Glimpse::tell(const Lock &lock) const
{
	constexpr double most = 0.75;
	Told pieces;
	for (const int face : lock.answer) {
		const Look &look = lock.look(face);
		Piece piece = {face, 0.3};
		const auto isClear = [&] {
			// Filling times height is the amount seen. For a face filled to 0.5, with least at
			// 0.3, it must exceed 0.15, so an empty strip above a face doesn't count.
			const double seen = look.filling({0, 0, 1, piece.shown}) * piece.shown;
			return seen > least * look.filling({0, 0, 1, 1}) && std::ranges::none_of(lock.faces, [&](int other) {
				return other != face && mayBe(lock, piece, other);
			});
		};
		// Growth ends once 0.75 is reached, even if other faces still fit; the test in readings()
		// then lets those through as well.
		while (piece.shown < most && !isClear())
			piece.shown += 0.05;
		pieces.push_back(piece);
	}
	return pieces;
}

Answers Glimpse::readings(const Told &pieces, const Lock &lock)
{
	return choicesOf(lock, [&](int place, int face) { return mayBe(lock, pieces[place], face); });
}

/// They stand behind one long cover in each line.
void Glimpse::draw(const Sheet &sheet, const Told &pieces) const
{
	constexpr double edge = 0.66;
	constexpr double faceShare = 0.9;
	constexpr double round = 24;
	const Rect room = shrunk(sheet.whole(), 0.9);
	const std::vector<Rect> places = placesInOrder(sheet, room);
	const double high = places.back().y + places.back().height - places.front().y;
	const Rect view = {20, places.front().y - 10, Sheet::width - 40, high + 10};
	const pugi::xml_node window = Pen::add(sheet.paper, "g", {{"clip-path", sheet.clip(view, round)}});
	Pen::rectangle(window, view, {{"fill", behind}});
	Pen::rectangle(window, view, {{"fill", "url(#gleam)"}});

	const auto inFrontOf = [](const Rect &place) {
		return Rect{
			place.x - 0.05 * place.width, place.y + place.width * (edge - 0.06), place.width * 1.1, place.width * 0.4};
	};
	std::vector<Rect> lines;
	layInOrder(sheet, window, room, [&](int thing, const Rect &place) {
		const auto &[face, shown] = pieces[thing];
		const double size = place.width * faceShare;
		// In a place 100 wide with 0.3 shown, the face is 90 high and starts at 66 - 27 = 39. It
		// would reach down to 129, past the cover's end at 100, if it weren't clipped.
		const pugi::xml_node own = Pen::add(window, "g",
			{{"transform", translate({place.middle().x, place.y + place.width * edge - shown * size}, size / 100)}});
		const pugi::xml_node seen =
			Pen::add(own, "g", {{"clip-path", sheet.clip("M-60 -5H60V" + number(shown * 100 + 4) + "H-60Z")}});
		sheet.face(seen, face, square(100, {0, 50}));
		if (lines.empty() || lines.back().y < place.y)
			lines.push_back(place);
	});
	// Going back by whole widths keeps the covers in step with the places and starts them at or
	// before the left edge: from 250, 200 wide, with the view at 20, the first is at -150. The
	// window cuts off what sticks out.
	for (const Rect &first : lines)
		for (double x = first.x - std::ceil((first.x - view.x) / first.width) * first.width; x < view.x + view.width;
			 x += first.width)
			sheet.put(window, cover, inFrontOf({x, first.y, first.width, first.height}));
}

}
