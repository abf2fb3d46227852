#include "movies/riddles/Regatta.h"

#include <algorithm>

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
	std::vector<Point> points = {{0, boats.front().deck.y}};
	for (const auto &[deck, width] : boats) {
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

/// On a low sheet all sail in one lane, and so do two boats.
void Regatta::draw(const Sheet &sheet, const Told &pieces) const
{
	static constexpr const char *seas[] = {"#3f7cae", "#2f6a9e", "#1f5486"};
	// The leader sails in the middle, where the view is widest, and the last one far away.
	static constexpr int laneOfLeader[] = {1, 2, 0};
	constexpr double leader = 864;
	const int count = int(pieces.size());
	const bool isLow = sheet.height < Sheet::usualHeight || count < 3;
	const int lanes = isLow ? 1 : 3;
	const double lead = (leader - (isLow ? 100 : 280)) / std::max(count - 1, 1);
	Chance chance(sheet.lock.scene);
	for (int lane = 0; lane < lanes; ++lane) {
		const double nearness = isLow ? 1 : lane / (lanes - 1.0);
		const double size = lead * lanes * (isLow ? 0.98 : 0.8 + 0.08 * nearness);
		const double water = sheet.height * (isLow ? 0.72 : 0.33 + 0.47 * nearness);
		std::vector<Boat> boats;
		for (int boat = count - 1; boat >= 0; --boat) {
			if (!isLow && laneOfLeader[boat % lanes] != lane)
				continue;
			const double heave = (chance.share() - 0.5) * 0.2;
			boats.push_back({{leader - boat * lead - size * 0.55, water + heave * size}, size});
			const auto &[face, shown] = pieces[boat];
			const pugi::xml_node hull = Pen::add(sheet.paper, "g",
				{{"transform",
					translate(boats.back().deck, size / 100) + " rotate(" + number(8 * (chance.share() - 0.5)) + ')'}});
			const pugi::xml_node sail = Pen::add(hull, "g", {{"clip-path", sheet.clip("M-60 -100H60V4H-60Z")}});
			sheet.face(sail, face, square(90, {0, 45 - shown * 90}));
			sheet.put(hull, "clues/regatta-boat", {-55, -6, 110, 40});
			if (boat == 0)
				sheet.put(hull, "clues/winner-pennant", {-2, -98, 46, 46});
		}
		const std::string swell = swellBefore(boats, sheet.height);
		Pen::add(sheet.paper, "path",
			{{"d", swell}, {"fill", seas[lane]}, {"stroke", "#e8f8ff"}, {"stroke-width", number(3 + 2 * nearness)},
				{"stroke-opacity", "0.8"}});
		if (!isLow)
			Pen::add(sheet.paper, "path",
				{{"d", swell}, {"fill", "#fff"}, {"fill-opacity", "0.07"},
					{"transform", translate({-size * 0.3, size * 0.16}, 1.1)}});
		// Ropes across all lanes, one at each bow, so that nobody has to measure who is ahead.
		for (int boat = 0; boat < count && !isLow; ++boat) {
			const double rope = leader - boat * lead;
			Pen::add(sheet.paper, "path",
				{{"d", 'M' + number(rope) + ' ' + number(water + size * 0.22) + 'V' +
						   number(lane + 1 < lanes ? water + sheet.height * 0.235 : sheet.height)},
					{"stroke", "#fff"}, {"stroke-width", number(5 + 2 * nearness)}, {"stroke-opacity", "0.75"},
					{"stroke-linecap", "round"}, {"stroke-dasharray", "0.1 " + number(13 + 3 * nearness)}});
		}
	}
	// A rope with corks crosses all lanes, and the flag stands at its middle.
	for (int cork = 0; cork < 14 && !isLow; ++cork)
		Pen::dot(sheet.paper, {leader + 27, sheet.height * (0.3 + 0.035 * cork)}, 6 + 0.25 * cork,
			cork % 2 ? "#fffaf0" : "#e0564a");
	const double pole = std::min(174.0, sheet.height * 0.8);
	sheet.put(
		sheet.paper, "clues/finish-flag", {leader + 8, sheet.height * (isLow ? 0.72 : 0.554) - pole, pole * 0.6, pole});
}

}
