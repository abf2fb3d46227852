#include "movies/riddles/Blame.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>

namespace movies {

/// Where somebody stands, in widths of one: those in front see between two of those behind, and before them all stands
/// who asks.
static Point standOf(int place, int count)
{
	const int behind = (count + 1) / 2;
	return place < behind ? Point{place + 1.0, 0} : Point{place - behind + 1.5, 1};
}

static constexpr Point askersStand = {0.5, 1};

/// Fingers only reach a neighbour, so nobody has to guess whom they mean.
static bool isBeside(Point one, Point other)
{
	return std::abs(one.x - other.x) == (one.y == other.y ? 1 : 0.5);
}

/// A way from neighbour to neighbour that comes to all of them, or to fewer where it has lost itself.
static std::vector<int> wander(int count, Chance &chance)
{
	std::vector<int> way;
	Point last = askersStand;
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

/// How often it changes between the two rows: along a row it would be read like a line of text.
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

/// The shoulder is at that side to which the limb goes. Towards another row it goes aside as much as upwards, so that
/// one sees at a glance which of two is meant.
void Blame::point(const Sheet &sheet, const std::string &limb, Point from, Point to, double size) const
{
	const Point shoulder = {from.x + std::copysign(size * 0.22, to.x - from.x), from.y + size * 0.06};
	const double aside = to.x - from.x;
	const double upwards = std::clamp(to.y - from.y, -1.3 * std::abs(aside), 1.3 * std::abs(aside));
	const double angle = std::atan2(upwards, aside) * 180 / std::numbers::pi;
	const pugi::xml_node own =
		Pen::add(sheet.paper, "g", {{"transform", translate(shoulder) + " rotate(" + number(angle) + ')'}});
	sheet.put(own, limb, {-size * 0.05, -size * 0.13, size * 0.52, size * 0.26});
}

void Blame::draw(const Sheet &sheet, const Told &told) const
{
	const int count = int(told.suspects.size());
	const double pitch = Sheet::width / std::max((count + 1) / 2 + 0.5, count / 2 + 1.0);
	const double size = std::min(pitch * 0.98, sheet.height * 0.48);
	const auto at = [&](Point stand) { return Point{stand.x * pitch, sheet.height * (stand.y == 0 ? 0.27 : 0.77)}; };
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
