/*
 * Draws the ring of overlapping cards, and the row of growing heaps that explains it, which the
 * plate shows alone. Both paint cards one after the other, so later ones cover earlier ones, and
 * both use the same card, drawn 100 units wide and then scaled and tilted. A ring may spread over
 * several sheets: each lays out the whole ring, moved by its own part, and clips it to its own
 * area.
 */
#include "movies/riddles/Pile.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace movies {

static pugi::xml_node drawCard(pugi::xml_node into, const std::string &colour, Point middle, double size, double tilt)
{
	// What is added to the returned group is measured in hundredths of the card, and tilts along
	// with it.
	const pugi::xml_node own =
		Pen::add(into, "g", {{"transform", translate(middle, size / 100) + " rotate(" + number(tilt) + ')'}});
	Pen::rectangle(own, {-48, -45, 100, 100}, {{"rx", "9"}, {"fill", "#1c1018"}, {"fill-opacity", ".34"}});
	Pen::rectangle(own, {-50, -50, 100, 100}, {{"rx", "9"}, {"fill", "#8a6a4a"}});
	Pen::rectangle(own, {-48, -48, 96, 96}, {{"rx", "7"}, {"fill", colour}});
	return own;
}

/// From left to right there is one card more each time.
static void drawGrowingHeap(const Sheet &sheet, const Rect &box, const Pile &look)
{
	constexpr int heaps = 4;
	const double pitch = box.width / heaps;
	const double size = std::min(box.height * 0.58, pitch * 0.44);
	// Offsets from the heap's middle, as shares of a card's size. This list and the shades need an
	// entry for each card of the last heap.
	const std::vector<Point> places = {{-0.3, 0.28}, {0.3, 0.2}, {-0.22, -0.22}, {0.3, -0.3}};
	// No colours: they would be taken for the answer.
	const std::vector<std::string> shades = {"#7d7468", "#9d9384", "#bdb3a2", "#ddd4c2"};
	for (int heap = 0; heap < heaps; ++heap) {
		const Point middle = {box.x + pitch * (heap + 0.5), box.y + box.height / 2};
		// Earlier cards come again at the same places and tilts, so one sees that it is the same
		// heap with one more on top.
		for (int card = 0; card <= heap; ++card) {
			const Point at = {middle.x + places[card].x * size, middle.y + places[card].y * size};
			const pugi::xml_node own = drawCard(sheet.paper, look.card, at, size, card * 5 - 7);
			Pen::rectangle(own, {-34, -34, 68, 68}, {{"rx", "5"}, {"fill", shades[card]}});
		}
		if (!look.hand.empty())
			sheet.put(sheet.paper, look.hand,
				square(size * 0.85,
					{middle.x + (places[heap].x + 0.2) * size, middle.y + (places[heap].y - 0.12) * size}));
		if (heap < heaps - 1)
			Pen::arrowhead(sheet.paper, middle, {middle.x + pitch, middle.y}, 0.5, "#c2591f", size / 45);
	}
}

/// On several sheets, which lie side by side, each shows its part of one heap.
void Pile::draw(const Sheet &sheet, const Told &told) const
{
	sheet.backdrop(backdrop);
	const double count = double(told.cards.size());
	// How far apart neighbours lie, as a share of their size: enough is seen of each.
	constexpr double apart = 0.74;
	// Neighbours on a ring are 2 * radius * sin(pi / count) apart, solved here for the radius.
	// Five cards give about 0.63 of a card's size.
	const double radius = apart / 2 / std::sin(std::numbers::pi / count);
	// The second of two sheets starts one width further left, so the ring's middle falls on the
	// seam.
	Rect room = {-Sheet::width * sheet.part, 0, Sheet::width * sheet.parts, sheet.height};
	const double low = !lockAloneExplains && sheet.parts == 1 && sheet.height > 450 ? 134 : 0;
	room.height -= low;
	const double size = std::min(room.width, room.height) * 0.94 / (2 * radius + 1.12);

	const pugi::xml_node own =
		Pen::add(sheet.paper, "g", {{"clip-path", sheet.clip("M0 0H1000V" + number(sheet.height) + "H0Z")}});
	// Each sheet goes through all cards, including those it clips away, so that a card cut by a
	// seam gets the same tilt on both sides.
	Chance chance(sheet.lock.scene + "-tilt");
	for (const Card &one : told.cards) {
		const double turned = 2 * std::numbers::pi * (one.place + 0.25) / count;
		const Point at = {room.middle().x + std::cos(turned) * radius * size * 1.08,
			room.middle().y - std::sin(turned) * radius * size};
		const pugi::xml_node place = drawCard(own, card, at, size, chance.share() * 16 - 8);
		sheet.face(place, one.face, square(86));
	}
	if (low > 0)
		drawGrowingHeap(sheet, {180, sheet.height - low, 640, low}, *this);
}

void Pile::drawPlate(const Sheet &plate) const
{
	drawGrowingHeap(plate, plate.whole(), *this);
}

}
