/*
 * Draws the pieces of a glimpse as boats whose sails stick out of a swell, while telling and
 * reading are left to Glimpse. draw() works from the farthest line to the nearest, and in each
 * line draws the boats before the water, so that the swell covers their lower parts and nearer
 * lines cover farther ones. swellBefore() shapes that water from the decks, which is why the boats
 * of a line are collected first.
 */
#include "movies/ways/Regatta.h"

#include <cmath>

namespace movies {

namespace {

/// A boat on the water: where its deck is, and how wide its sail.
struct Boat {
	Point deck;
	double size = 0;
};

/// The boats of a line lie in troughs of the swell before them, which rises between them.
std::string swellBefore(const std::vector<Boat> &boats, double bottom)
{
	const double size = boats.front().size;
	// There must be at least one boat. The line starts and ends at deck height on the edges of the
	// sheet, and dips by 0.17 of the size at each boat.
	std::vector<Point> points = {{0, boats.front().deck.y}};
	for (const auto &[deck, width] : boats) {
		// At the first boat just the starting point is there, so no crest comes before it. Later
		// ones get a crest halfway: with size 100 and both decks at 200, the troughs are at 217
		// and the crest at 195.
		if (points.size() > 1)
			points.push_back(
				{(points.back().x + deck.x) / 2, (points.back().y + deck.y + size * 0.17) / 2 - size * 0.22});
		points.push_back({deck.x, deck.y + size * 0.17});
	}
	points.push_back({Sheet::width, boats.back().deck.y});
	std::string path = "M0 " + number(bottom) + 'V' + number(points.front().y);
	for (std::size_t point = 1; point < points.size(); ++point) {
		const auto &[x, y] = points[point];
		const auto &[before, height] = points[point - 1];
		// Both control points are halfway across, at the heights of the two ends, so the curve is
		// level at each point and the pieces join without a kink.
		const std::string between = number((before + x) / 2) + ' ';
		path += 'C' + between + number(height) + ' ' + between + number(y) + ' ' + number(x) + ' ' + number(y);
	}
	return path + 'V' + number(bottom) + 'Z';
}

}

Regatta::Told Regatta::tell(const Lock &lock) const
{
	return Glimpse{.least = 0.5}.tell(lock);
}

Answers Regatta::readings(const Told &pieces, const Lock &lock)
{
	return Glimpse::readings(pieces, lock);
}

void Regatta::draw(const Sheet &sheet, const Told &pieces) const
{
	static constexpr const char *seas[] = {"#3f7cae", "#2f6a9e", "#1f5486"};
	const int count = int(pieces.size());
	// Seven pieces make three columns and lines of 3, 3 and 1; the short line is centred.
	const int columns = int(std::ceil(std::sqrt(count)));
	const int lines = (count + columns - 1) / columns;
	Chance chance(sheet.lock.scene);
	for (int line = 0; line < lines; ++line) {
		// From 0 for the farthest line to 1 for the nearest; a single line counts as near. Three
		// lines have their water at 0.33, 0.565 and 0.8 of the height.
		const double nearness = lines > 1 ? line / (lines - 1.0) : 1;
		const double size = Sheet::width / (columns + 0.92) * (0.8 + 0.2 * nearness);
		const double water = sheet.height * (0.33 + 0.47 * nearness);
		const int first = line * columns;
		const int inLine = std::min(columns, count - first);
		std::vector<Boat> boats;
		for (int boat = 0; boat < inLine; ++boat) {
			// The draws for heave, size and tilt come from one sequence, so another draw, or
			// another order, changes the boats after it too.
			const double heave = (chance.share() - 0.5) * 0.26;
			const double own = size * (0.88 + 0.16 * chance.share());
			const double x = Sheet::width / 2 + (boat - (inLine - 1) / 2.0) * size * 1.1;
			boats.push_back({{x, water + heave * size}, own});
			const auto &[face, shown] = pieces[first + boat];
			const pugi::xml_node hull = Pen::add(sheet.paper, "g",
				{{"transform",
					translate(boats.back().deck, own / 100) + " rotate(" + number(8 * (chance.share() - 0.5)) + ')'}});
			const pugi::xml_node sail =
				Pen::add(hull, "g", {{"clip-path", "url(" + sheet.clip("M-60 -100H60V4H-60Z") + ')'}});
			// Puts the top of the face at -90 * shown, so that this share of it is above the deck.
			// At 0.5 it reaches from -45 to 45, and the clip cuts it off at 4, behind the hull.
			sheet.face(sail, face, square(90, {0, 45 - shown * 90}));
			sheet.put(hull, "clues/regatta-boat", {-55, -6, 110, 40});
		}
		const std::string swell = swellBefore(boats, sheet.height * 1.2);
		Pen::add(sheet.paper, "path",
			{{"d", swell}, {"fill", seas[std::min(line, 2)]}, {"stroke", "#e8f8ff"},
				{"stroke-width", number(3 + 2 * nearness)}, {"stroke-opacity", "0.8"}});
		Pen::add(sheet.paper, "path",
			{{"d", swell}, {"fill", "#fff"}, {"fill-opacity", "0.07"},
				{"transform", translate({-size * 0.3, size * 0.16}, 1.1)}});
		// Drawn after the swell so that it doesn't cover the arrows, and at the height of the
		// water, so that they don't heave with the boats.
		for (int boat = 0; boat < inLine && first + boat + 1 < count && !sheet.lock.hasDials; ++boat) {
			const double x = boats[boat].deck.x + size * 0.58;
			const double y = water - size * 0.2;
			Pen::arrowhead(sheet.paper, {x, y}, {x + 1, y}, 0, "#ffd86c", size / 100);
		}
	}
}

}
