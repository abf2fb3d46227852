/*
 * Draws a labyrinth from its places and passages, each sheet showing its own share of the columns.
 * MazePlan turns columns and rows into points and settles one size for all things; the ways are
 * painted first, and what lies on them goes over them. All places are laid out on each sheet, also
 * those beyond its edges, since passages name places by index and the clip cuts off the rest. If a
 * thing in a room tells the lock too, the last part shows the journey and the maze has the parts
 * before it.
 */
#include "movies/riddles/Labyrinth.h"

#include <algorithm>
#include <stdexcept>

namespace movies {

/// Where the columns and rows of a labyrinth lie on a sheet, or on all sheets side by side.
class MazePlan {
public:
	MazePlan(const Sheet &sheet, const std::vector<Labyrinth::Place> &places, bool isStraight)
		: chance(sheet.lock.scene)
	{
		double right = 0;
		double low = 0;
		for (const Labyrinth::Place &place : places) {
			left = std::min(left, place.at.x);
			right = std::max(right, place.at.x);
			low = std::max(low, place.at.y);
		}
		// Places without faces have to lie as they do on the lock, so they are neither bent nor
		// turned.
		const bool isFree = !sheet.lock.family.empty();
		bend = isFree && !isStraight ? 0.16 : 0;
		isTurned = isFree && sheet.parts == 1 && sheet.height > Sheet::width;
		const int columns = int(right - left) + 1;
		const int most = largestShare(columns, sheet.parts);
		// If 7 columns go 3 to a sheet, the sheets have 3, 3 and 1: part 2 starts at column 6 and
		// stretches that one over its whole width.
		const int own = std::min(most, columns - most * sheet.part);
		left += most * sheet.part;
		pitch = {Sheet::width / own, sheet.height / (low + 1)};
		if (isTurned)
			pitch = {Sheet::width / (low + 1), sheet.height / columns};
		// The last sheet may have fewer and so wider columns; the full share keeps its things from
		// growing with them.
		narrowest = std::min({pitch.x, pitch.y, isTurned ? pitch.x : Sheet::width / most});
	}

	// Takes two shares of chance on each call, even where nothing bends, so sheets agree on the
	// crooked ways only if places are asked for in the same order. With a first column of 3, an
	// unbent column 4 lies 1.5 pitches along.
	Point place(Point at)
	{
		const double across = at.x - left + 0.5 + (chance.share() - 0.5) * bend;
		const double down = at.y + 0.5 + (chance.share() - 0.5) * bend;
		return {pitch.x * (isTurned ? down : across), pitch.y * (isTurned ? across : down)};
	}
	double size() const { return std::min(narrowest, 230.0); }

private:
	Chance chance;
	Point pitch;
	/// Things are equally large on all sheets.
	double narrowest = 0;
	/// The first column on this sheet.
	double left = 0;
	double bend = 0;
	bool isTurned = false;
};

/// A place without a face is printed flat, like a station on a map: a button would ask to be pressed.
static void drawButton(const Sheet &sheet, pugi::xml_node into, int button, const Rect &box)
{
	if (sheet.lock.family.empty()) {
		Pen::dot(into, box.middle(), box.width * 0.34, "#3a2c3c");
		Pen::dot(into, box.middle(), box.width * 0.25, "#fffaf0");
		return;
	}
	// Between two neighbours one has to see whether a way joins them.
	Pen::add(into, "use", {{"href", "#locks-button-up"}, {"transform", layInto(square(100), shrunk(box, 0.92))}});
	sheet.face(into, button, shrunk(box, 0.78));
}

static void drawWays(pugi::xml_node into, const Labyrinth::Told &told, const std::vector<Point> &places, double size,
	const std::string &colour)
{
	// One path holds all passages, so the half-transparent layers don't grow stronger where ways
	// meet.
	std::string ways;
	for (const auto &[from, to] : told.passages)
		ways += 'M' + numbers(places[from]) + 'L' + numbers(places[to]);
	const auto dig = [&](const std::string &paint, double width, const std::string &strength) {
		Pen::add(into, "path",
			{{"d", ways}, {"fill", "none"}, {"stroke", paint}, {"stroke-width", number(width)},
				{"stroke-linecap", "round"}, {"stroke-linejoin", "round"}, {"stroke-opacity", strength}});
	};
	dig("#4a2c14", size * 0.42, ".35");
	dig(colour, size * 0.34, "1");
	dig("#fff", size * 0.2, ".07");
}

/// Who goes where, as it says on a train.
void Labyrinth::drawJourney(const Sheet &sheet) const
{
	if (sheet.parts == 1)
		throw std::runtime_error("Where the way of " + sheet.lock.scene + " leads is seen in no room.");
	// Two pictures of at most 0.4 of the width leave at least 0.2 between them for the arrow.
	const double size = std::min(sheet.height, Sheet::width * 0.4);
	const Point from = {size / 2, sheet.height / 2};
	const Point to = {Sheet::width - size / 2, sheet.height / 2};
	sheet.put(sheet.paper, who, square(size, from));
	Pen::arrowhead(sheet.paper, from, to, 0.5, colour.c_str(), size / 48);
	sheet.put(sheet.paper, goal, square(size, to));
}

void Labyrinth::draw(const Sheet &sheet, const Told &told) const
{
	if (elsewhere.empty())
		drawMaze(sheet, told);
	else if (sheet.part == sheet.parts - 1)
		drawJourney(sheet);
	else
		drawMaze(sheet.withoutLastPart(), told);
}

void Labyrinth::drawMaze(const Sheet &sheet, const Told &told) const
{
	MazePlan plan(sheet, told.places, isStraight);
	std::vector<Point> places;
	for (const Place &place : told.places)
		places.push_back(plan.place(place.at));
	const double size = plan.size();

	const pugi::xml_node own =
		Pen::add(sheet.paper, "g", {{"clip-path", sheet.clip("M0 0H1000V" + number(sheet.height) + "H0Z")}});
	drawWays(own, told, places, size, colour);
	// Part 1 has seam 0 at its left edge and seam 1 at its right. Each ornament is centred on the
	// edge, where the clip takes half of it away.
	for (int seam = 0; seam < int(seams.size()); ++seam) {
		const double edge = seam == sheet.part ? Sheet::width : 0;
		if (seam == sheet.part || seam + 1 == sheet.part)
			sheet.put(own, seams[seam], square(sheet.height * 0.32, {edge, sheet.height * 0.18}));
	}

	// On several pieces nobody sees at once where to begin.
	if (!seams.empty())
		for (const auto &[from, to] : told.passages)
			if (told.places[from].kind == Kind::start || told.places[to].kind == Kind::start) {
				// A passage may name the start at either end, yet the arrows have to point away
				// from it.
				const bool leadsOn = told.places[from].kind == Kind::start;
				const Point begins = places[leadsOn ? from : to];
				const Point next = places[leadsOn ? to : from];
				for (const double share : {0.4, 0.52})
					Pen::arrowhead(own, begins, next, share, "#fffaf0", size / 60);
			}

	// Both count over all places, on this sheet or not, so a thing cut by a seam has the same
	// picture on both pieces. With three drawings, the fourth dead end shows the first again.
	int end = 0;
	int other = 0;
	for (std::size_t index = 0; index < places.size(); ++index) {
		const Kind kind = told.places[index].kind;
		if (kind == Kind::button)
			drawButton(sheet, own, told.places[index].button, square(size * 0.84, places[index]));
		if (kind == Kind::start)
			sheet.put(own, who, square(size * 0.96, places[index]));
		if (kind == Kind::goal)
			sheet.put(own, goal, square(size * 0.96, places[index]));
		if (kind == Kind::elsewhere)
			sheet.put(own, elsewhere[other++ % elsewhere.size()],
				square(size * (sheet.lock.family.empty() ? 0.8 : 0.96), places[index]));
		if (kind == Kind::end)
			sheet.put(
				own, ends[end++ % ends.size()], square(size * (sheet.lock.family.empty() ? 0.46 : 0.8), places[index]));
	}
}

}
