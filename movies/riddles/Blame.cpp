#include "movies/riddles/Blame.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>

namespace movies {

/// Those in front and behind. There is one more between them.
static int columnsOf(int count)
{
	return (count + 2) / 3;
}

/// Where somebody stands, in widths of one: on three steps, from the front one up, each before a gap in the step
/// behind. So a finger that points to another step goes well aside and means one alone.
static Point standOf(int place, int count)
{
	const int columns = columnsOf(count);
	const int stand = place + 1;
	if (stand < columns)
		return {stand + 1.0, 2};
	if (stand <= 2 * columns)
		return {stand - columns + 0.5, 1};
	return {stand - 2.0 * columns, 0};
}

/// Who asks stands before them all.
static constexpr Point askersStand = {1, 2};

/// Fingers only reach a neighbour, so nobody has to guess whom they mean.
static bool isBeside(Point one, Point other)
{
	return std::abs(one.y - other.y) <= 1 && std::abs(one.x - other.x) == (one.y == other.y ? 1 : 0.5);
}

/// A way from neighbour to neighbour that comes to all of them, or to fewer where it has lost itself. It begins beside
/// who asks: a raised wing would hide his eyes.
static std::vector<int> wander(int count, Chance &chance)
{
	std::vector<int> way = {0};
	Point last = standOf(way.front(), count);
	while (true) {
		std::vector<int> next;
		for (int place = 0; place < count; ++place)
			if (isBeside(last, standOf(place, count)) && !std::ranges::count(way, place))
				next.push_back(place);
		if (next.empty())
			return way;
		way.push_back(next[chance.below(int(next.size()))]);
		last = standOf(way.back(), count);
	}
}

/// How often it changes between the steps: along one it would be read like a line of text.
static int changesOf(const std::vector<int> &way)
{
	const int count = int(way.size());
	int changes = 0;
	for (int index = 1; index < count; ++index)
		changes += standOf(way[index], count).y != standOf(way[index - 1], count).y;
	return changes;
}

Blame::Told Blame::tell(const Lock &lock) const
{
	constexpr int patience = 4000;
	const int count = lock.length();
	Chance chance(lock.scene);
	for (int attempt = 0; attempt < patience; ++attempt) {
		const std::vector<int> way = wander(count, chance);
		if (int(way.size()) < count || changesOf(way) < count / 2)
			continue;
		Told told = {std::vector<Suspect>(count), way.front()};
		for (int index = 0; index < count; ++index)
			told.suspects[way[index]] = {lock.answer[index], index + 1 < count ? way[index + 1] : nobody};
		return told;
	}
	throw std::runtime_error("There are too few suspects for " + lock.scene + '.');
}

/// The shoulder is at that side to which the limb goes. From there it aims at what is nearest of the accused: the face
/// of one further down, the belly of one further up.
void Blame::point(const Sheet &sheet, const std::string &limb, Point from, Point to, double size) const
{
	const Point shoulder = {from.x + std::copysign(size * 0.22, to.x - from.x), from.y + size * 0.06};
	const double aim = from.y + (to.y - from.y) * 0.8;
	const double angle = std::atan2(aim - shoulder.y, to.x - shoulder.x) * 180 / std::numbers::pi;
	const pugi::xml_node own =
		Pen::add(sheet.paper, "g", {{"transform", translate(shoulder) + " rotate(" + number(angle) + ')'}});
	sheet.put(own, limb, {-size * 0.05, -size * 0.13, size * 0.52, size * 0.26});
}

void Blame::draw(const Sheet &sheet, const Told &told) const
{
	const int count = int(told.suspects.size());
	const double pitch = Sheet::width / (columnsOf(count) + 1);
	const double size = std::min(pitch * 0.74, sheet.height * 0.36);
	const auto at = [&](Point stand) { return Point{stand.x * pitch, sheet.height * (0.18 + 0.32 * stand.y)}; };
	sheet.put(sheet.paper, asker, square(size, at(askersStand)));
	for (int place = 0; place < count; ++place) {
		const auto &[face, accused] = told.suspects[place];
		const Point middle = at(standOf(place, count));
		sheet.put(sheet.paper, accused == nobody ? culprit : suspect, square(size, middle));
		sheet.face(sheet.paper, face, square(size * 0.4, {middle.x, middle.y + size * 0.22}));
	}
	// Arms lie before all bellies.
	point(sheet, wing, at(askersStand), at(standOf(told.asked, count)), size);
	for (int place = 0; place < count; ++place)
		if (const int accused = told.suspects[place].accused; accused != nobody)
			point(sheet, arm, at(standOf(place, count)), at(standOf(accused, count)), size);
}

/// Three of them, without faces: where it begins and where it ends.
void Blame::drawPlate(const Sheet &plate) const
{
	const double size = plate.height * 0.92;
	const std::vector<std::string> row = {asker, suspect, suspect, culprit};
	const auto at = [&](std::size_t index) {
		return Point{Sheet::width / 2 + (double(index) - 1.5) * size * 1.3, plate.height / 2};
	};
	for (std::size_t index = 0; index < row.size(); ++index)
		plate.put(plate.paper, row[index], square(size, at(index)));
	for (std::size_t index = 0; index + 1 < row.size(); ++index)
		point(plate, index == 0 ? wing : arm, at(index), at(index + 1), size);
}

}
