#include "movies/riddles/Relay.h"

#include <algorithm>

namespace movies {

/// After so many hops comes a longer one: fives are counted at a glance.
constexpr int handful = 5;

Relay::Told Relay::tell(const Lock &lock) const
{
	return Loads{}.tell(lock);
}

/// Each hop is an arc to the next thing that lies there. Returns where the last one ends.
static double drawHops(
	const Sheet &sheet, pugi::xml_node lane, Point from, int hops, double width, double rise, const Relay &look)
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
	Pen::add(lane, "path",
		{{"d", arcs}, {"fill", "none"}, {"stroke", look.ink}, {"stroke-width", "5"}, {"stroke-linejoin", "round"},
			{"stroke-linecap", "round"}});
	for (const double landing : landings)
		sheet.put(lane, look.mark, square(mark, {landing, from.y - mark / 2}));
	return x;
}

/// The way on to the next one, who waits at the other side, one line further down.
static void drawHandover(pugi::xml_node lane, Point from, Point next)
{
	const char *colour = "#c2591f";
	const double bend = std::min(next.x - from.x, next.y - from.y) * 0.8;
	Pen::add(lane, "path",
		{{"d", 'M' + numbers(from) + 'H' + number(next.x - bend) + 'q' + number(bend) + " 0 " + number(bend) + ' ' +
				   number(bend)},
			{"fill", "none"}, {"stroke", colour}, {"stroke-width", "6"}, {"stroke-linecap", "round"}});
	Pen::arrowhead(lane, {next.x, from.y}, next, 0.85, colour, 1.6);
}

/// Each has a line of its own, and they run to and fro: where one has arrived, the next one waits and runs back.
void Relay::draw(const Sheet &sheet, const Told &race) const
{
	const Runs &legs = race;
	const double height = sheet.height / double(legs.size());
	const double runner = std::min(height * 0.92, Sheet::width * 0.125);
	int most = 0;
	for (const auto &[face, times] : legs)
		most = std::max(most, times);
	const double start = runner * 0.8;
	const double hop = (Sheet::width - start - runner * 1.3) / (most + (most > handful ? 0.5 : 0));
	double ground = 0;
	bool isWayBack = false;
	for (const auto &[face, times] : legs) {
		ground += height;
		pugi::xml_node lane = Pen::add(sheet.paper, "g", {});
		if (isWayBack)
			lane.append_attribute("transform") = (translate({Sheet::width, 0}) + " scale(-1 1)").c_str();
		const double landing = drawHops(sheet, lane, {start, ground - height * 0.06}, times, hop, height * 0.4, *this);
		const Point middle = {runner / 2, ground - runner / 2};
		const pugi::xml_node own =
			Pen::add(lane, "g", {{"transform", translate(middle) + (lookLeft ? " scale(-1 1)" : "")}});
		sheet.face(own, face, square(runner));
		if (&face == &legs.back().first)
			sheet.put(lane, goal, square(runner, {landing + runner * 0.85, middle.y}));
		else
			drawHandover(lane, {landing + runner * 0.45, middle.y}, {Sheet::width - runner / 2, ground});
		isWayBack = !isWayBack;
	}
}

}
