#include "movies/ways/Relay.h"

#include <algorithm>

namespace movies {

/// After so many hops comes a longer one: fives are counted at a glance.
constexpr int handful = 5;

Relay::Told Relay::tell(const Lock &lock) const
{
	return Loads{}.tell(lock);
}

Answers Relay::readings(const Told &race, const Lock &lock)
{
	return Loads::readings(race, lock);
}

/// Each hop is an arc to the next thing that lies there. Returns where the last one ends.
static double drawHops(const Sheet &sheet, Point from, int hops, double width, double rise, const Relay &way)
{
	const double mark = std::min(width * 0.8, rise * 1.2);
	std::string arcs = 'M' + number(from.x) + ' ' + number(from.y - mark);
	std::vector<double> landings;
	double x = from.x;
	for (int hop = 0; hop < hops; ++hop) {
		const double length = hop == handful ? width * 1.5 : width;
		arcs += 'q' + number(length / 2) + ' ' + number(-2 * rise) + ' ' + number(length) + " 0";
		landings.push_back(x += length);
	}
	Pen::add(sheet.paper, "path",
		{{"d", arcs}, {"fill", "none"}, {"stroke", way.ink}, {"stroke-width", "5"}, {"stroke-linejoin", "round"},
			{"stroke-linecap", "round"}});
	for (const double landing : landings)
		sheet.put(sheet.paper, way.mark, square(mark, {landing, from.y - mark / 2}));
	return x;
}

/// Each has a line of its own, and all hop equally far, so that lines can be compared.
void Relay::draw(const Sheet &sheet, const Told &race) const
{
	const Runs &legs = race.loads;
	const double height = sheet.height / double(legs.size());
	const double runner = std::min(height * 0.92, Sheet::width * 0.125);
	int most = 0;
	for (const auto &[face, times] : legs)
		most = std::max(most, times);
	const double start = runner * 0.8;
	const double hop = (Sheet::width - start - runner * 1.3) / (most + (most > handful ? 0.5 : 0));
	double ground = 0;
	for (const auto &[face, times] : legs) {
		ground += height;
		const double landing = drawHops(sheet, {start, ground - height * 0.06}, times, hop, height * 0.4, *this);
		const Point middle = {runner / 2, ground - runner / 2};
		const pugi::xml_node own =
			Pen::add(sheet.paper, "g", {{"transform", translate(middle) + (lookLeft ? " scale(-1 1)" : "")}});
		sheet.face(own, face, square(runner));
		if (&face == &legs.back().first)
			sheet.put(sheet.paper, goal, square(runner, {landing + runner * 0.85, middle.y}));
		else
			Pen::arrowhead(sheet.paper, {landing + runner * 0.7, middle.y}, {Sheet::width, middle.y}, 0, "#c2591f", 2);
	}
}

}
