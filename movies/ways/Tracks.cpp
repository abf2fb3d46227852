/*
 * Splits the lock's answer into strokes and draws each one as prints on a field of its own. tell()
 * makes the strokes, readings() joins them again in order, and draw() has drawStep() go from
 * button to button. What is drawn later lies on top: ground, prints, marks, then the one who sets
 * out.
 */
#include "movies/ways/Tracks.h"

#include <algorithm>
#include <cmath>

namespace movies {

Tracks::Told Tracks::tell(const Lock &lock) const
{
	// Indexed by button, so one longer than the field: the numbers may run up to its size.
	std::vector<int> placeOf(lock.field.size() + 1);
	for (const int button : lock.field)
		placeOf[button] = lock.placeOf(button);
	return {strokesOf(lock.answer, placeOf, lock.columns)};
}

Answers Tracks::readings(const Told &told, const Lock &)
{
	Answer order;
	for (const Answer &way : told.ways)
		order.insert(order.end(), way.begin(), way.end());
	return fromItsBeginning(order, told.isDirected);
}

/// The prints between two places, turned to where they lead.
void Tracks::drawStep(const Sheet &sheet, Point from, Point to, double size) const
{
	const double across = to.x - from.x;
	const double down = to.y - from.y;
	const double length = std::hypot(across, down);
	Pen::line(sheet.paper, from, to, line.c_str(), size * 0.06);
	const double print = size * 0.42;
	// With size 100 and length 200 a print is 42, so (200 - 50) / 33.6 gives 4 prints, at shares
	// 0.185, 0.395, 0.605 and 0.815. A short step still gets one.
	const int prints = std::max(1, int((length - size * 0.5) / (print * 0.8)));
	for (int index = 0; index < prints; ++index) {
		const double share = 0.5 + (index - (prints - 1) / 2.0) * print / length;
		const Point at = {from.x + across * share, from.y + down * share};
		const pugi::xml_node turned = Pen::add(sheet.paper, "g", {{"transform", translate(at) + turn(from, to)}});
		sheet.put(turned, step, square(print));
	}
}

void Tracks::draw(const Sheet &sheet, const Told &told) const
{
	const int count = int(told.ways.size());
	const std::vector<Rect> fields = cells(count, sheet.whole());
	for (const int index : sheet.ownOf(count)) {
		const Rect field = shrunk(fields[index], count > 1 ? 0.9 : 0.96);
		if (!ground.empty())
			sheet.put(sheet.paper, ground, field);
		const std::vector<Rect> places = cells(int(sheet.lock.field.size()), shrunk(field, 0.92), sheet.lock.columns);
		const double size = places.front().width;
		// Places go by position in the field, not by button number.
		const auto middle = [&](int button) { return places[sheet.lock.placeOf(button)].middle(); };
		const Answer &way = told.ways[index];
		for (std::size_t next = 1; next < way.size(); ++next)
			drawStep(sheet, middle(way[next - 1]), middle(way[next]), size);
		if (!mark.empty())
			for (const Rect &place : places)
				sheet.put(sheet.paper, mark, shrunk(place, 0.34));
		sheet.put(sheet.paper, start, square(size * 0.58, middle(way.front())));
		// Leads on to the next field, so the last one has no arrow.
		if (index + 1 < count) {
			const Point edge = {fields[index].x + fields[index].width, fields[index].middle().y};
			Pen::arrowhead(sheet.paper, edge, {edge.x + 1, edge.y}, 0, "#c2591f", 1.6);
		}
	}
}

}
