#include "movies/ways/Relay.h"

#include <algorithm>

namespace movies {

Relay::Told Relay::tell(const Lock &lock) const
{
	return Loads{}.tell(lock);
}

Answers Relay::readings(const Told &race, const Lock &lock)
{
	return Loads::readings(race, lock);
}

/// Each hop is an arc to the next thing that lies there. Returns where the last one ends.
static double drawHops(const Sheet &sheet, Point from, int hops, double width, const Relay &way)
{
	const double rise = std::min(width * 1.7, 110.0);
	const double mark = std::min(width * 0.88, 54.0);
	std::string arcs = 'M' + number(from.x) + ' ' + number(from.y - mark);
	for (int hop = 0; hop < hops; ++hop)
		arcs += 'q' + number(width / 2) + ' ' + number(-rise) + ' ' + number(width) + " 0";
	Pen::add(sheet.paper, "path",
		{{"d", arcs}, {"fill", "none"}, {"stroke", way.ink}, {"stroke-width", "5"}, {"stroke-linejoin", "round"},
			{"stroke-linecap", "round"}});
	for (int hop = 1; hop <= hops; ++hop)
		sheet.put(sheet.paper, way.mark, square(mark, {from.x + hop * width, from.y - mark / 2}));
	return from.x + hops * width;
}

/// They run in two lines, from left to right.
void Relay::draw(const Sheet &sheet, const Told &race) const
{
	const Runs &legs = race.loads;
	const int count = int(legs.size());
	const int inLine = (count + 1) / 2;
	const double height = sheet.height / 2;
	const double runner = std::min(height * 0.72, Sheet::width * 0.125);
	const double start = runner * 0.8;
	const double gap = runner * 0.24;
	for (int first = 0; first < count; first += inLine) {
		const int end = std::min(first + inLine, count);
		int hops = 0;
		for (int leg = first; leg < end; ++leg)
			hops += legs[leg].second;
		const double ground = height * (first ? 1.92 : 0.92);
		const double hop = (Sheet::width - (end - first) * (start + gap) - runner * 0.55) / hops;
		double x = 0;
		for (int leg = first; leg < end; ++leg) {
			const auto &[face, times] = legs[leg];
			const double landing = drawHops(sheet, {x + start, ground}, times, hop, *this);
			const pugi::xml_node own = Pen::add(sheet.paper, "g",
				{{"transform", translate({x + runner / 2, ground - runner / 2}) + (lookLeft ? " scale(-1 1)" : "")}});
			sheet.face(own, face, square(runner));
			x = landing + gap;
		}
		const Point last = {Sheet::width - runner * 0.3, ground - runner / 2};
		if (end == count)
			sheet.put(sheet.paper, goal, square(runner * 1.1, last));
		else
			Pen::arrowhead(sheet.paper, last, {Sheet::width, last.y}, 0, "#c2591f", 2.4);
	}
}

}
