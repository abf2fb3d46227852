#include "movies/riddles/Growing.h"

#include <algorithm>

namespace movies {

/// How large the parts of a thing are drawn.
struct Growth {
	double foot = 0;
	/// How high each part is.
	double part = 0;
	/// How much wider than drawn, so that low parts aren't thin.
	double stretch = 1;
	/// How many parts its end is high. A high one isn't thin by itself.
	double end = 1.2;

	double top() const { return part * end; }
	double topStretch() const { return end > 1.5 ? 1 : stretch; }
	double height(int size) const { return foot + part * size + top(); }
};

/// Puts one on top of the other from the ground on, or hangs them below each other. A plate shows no feet.
static void drawThing(const Sheet &sheet, const Growing &look, int size, Point root, const Growth &growth)
{
	const double way = look.hangs ? 1 : -1;
	double y = root.y;
	const auto put = [&](const std::string &prop, double height, double stretch) {
		const pugi::xml_node place = Pen::add(sheet.paper, "g",
			{{"transform", translate({root.x, y + way * height / 2}) + " scale(" + number(stretch) + " 1)"}});
		sheet.put(place, prop, {-height * 2, -height / 2, height * 4, height});
		y += way * height;
	};
	const auto putFoot = [&] {
		if (growth.foot > 0)
			put(look.foot, growth.foot, 1);
	};
	if (look.hangs)
		put(look.top, growth.top(), growth.topStretch());
	else
		putFoot();
	for (int part = 0; part < size; ++part)
		put(look.part, growth.part, growth.stretch);
	if (look.hangs)
		putFoot();
	else
		put(look.top, growth.top(), growth.topStretch());
}

static void drawBoard(const Sheet &sheet, const Rect &box)
{
	Pen::rectangle(sheet.paper, {box.x, box.y + box.height, box.width, 10}, {{"fill", "#000"}, {"fill-opacity", ".2"}});
	Pen::rectangle(sheet.paper, box, {{"rx", "5"}, {"fill", "url(#wood)"}});
}

/// Faint lines tell who is taller, wherever two stand.
static void drawMeasure(
	const Sheet &sheet, const Rect &line, int largest, const Growth &growth, double way, double root)
{
	std::string marks;
	for (int size = 1; size <= largest; ++size) {
		const double height = growth.foot + growth.part * size;
		marks += 'M' + number(line.x) + ' ' + number(root + way * height) + 'h' + number(line.width);
	}
	Pen::add(sheet.paper, "path",
		{{"d", marks}, {"stroke", "#7a5634"}, {"stroke-opacity", ".22"}, {"stroke-width", "3"},
			{"stroke-dasharray", "3 12"}, {"stroke-linecap", "round"}});
}

/// All stand on one board, on as many as the paper has room for.
void Growing::draw(const Sheet &sheet, const Told &things) const
{
	sheet.backdrop(backdrop);
	constexpr double board = 16;
	const int largest = std::ranges::max(things, {}, &Thing::size).size;
	const std::vector<int> own = sheet.ownOf(int(things.size()));
	const Rect room = shrunk(sheet.whole(), 0.95);
	const int most = largestShare(int(things.size()), sheet.parts);
	const int lines = room.height > 900 && most > 4 ? 2 : 1;
	const int columns = largestShare(most, lines);
	const double width = room.width / columns;
	const double height = room.height / lines - board - 10;

	Growth growth = {.foot = std::min(width * 0.98, height * 0.34), .end = end};
	growth.part = std::min((height - growth.foot) / (largest + end), width * 0.5);
	growth.stretch = std::clamp(width * 0.34 / growth.part, 1.0, 1.7);
	for (int line = 0; line < lines; ++line) {
		const double y = room.y + line * room.height / lines;
		const double free = height - growth.height(largest);
		const double ground = hangs ? y + free / 2 + board : y + height - free / 2;
		if (backdrop.empty()) {
			drawMeasure(sheet, room, largest, growth, hangs ? 1 : -1, ground);
			drawBoard(sheet, {room.x, hangs ? ground - board : ground, room.width, board});
		}
		const int first = line * columns;
		const int next = std::min(int(own.size()), first + columns);
		for (int index = first; index < next; ++index) {
			const Thing &thing = things[own[index]];
			const Point root = {room.x + room.width / 2 + (index - (first + next - 1) / 2.0) * width, ground};
			drawThing(sheet, *this, thing.size, root, growth);
			const double foot = hangs ? growth.height(thing.size) - growth.foot / 2 : -growth.foot / 2;
			sheet.face(sheet.paper, thing.face, square(growth.foot * 0.7, {root.x, ground + foot}));
		}
	}
}

/// The smallest first: one above each dial of the upper row, and a few above buttons.
void Growing::drawPlate(const Sheet &plate) const
{
	const int things = plate.lock.hasDials ? plate.lock.columns : 3;
	const Growth growth = {.part = plate.height * 0.9 / (things + end), .stretch = 1.7, .end = end};
	const double y = hangs ? plate.height * 0.05 : plate.height * 0.95;
	for (int size = 1; size <= things; ++size) {
		const double x = Sheet::width * (size - 0.5) / things;
		drawThing(plate, *this, size, {x, y}, growth);
		if (size < things)
			Pen::arrowhead(
				plate.paper, {x, plate.height / 2}, {x + Sheet::width / things, plate.height / 2}, 0.5, "#c2591f", 3);
	}
}

}
