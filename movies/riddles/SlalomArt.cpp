#include "movies/riddles/Slalom.h"

#include <algorithm>
#include <cmath>

namespace movies {

namespace {

/// A piece of the border with some of the marks. Places on it are told by how far along they are, counted in marks, and
/// how far across, from -1 to 1.
struct Stretch {
	Rect box;
	bool climbs = false;
	int first = 0;
	int marks = 0;
	int tracks = 1;

	double length() const { return climbs ? box.height : box.width; }
	/// Two tracks need more room than one, which is read best close to its marks.
	double half() const
	{
		return std::min(climbs ? box.width * 0.3 : box.height * 0.49, pitch() * (tracks > 1  ? 4.4
																					: climbs ? 1.9
																							 : 2.6));
	}
	/// The faces stand before the marks where these go to the right, and beside them where they climb.
	double before() const { return climbs ? pitch() * 0.2 : faceSize() * 1.15; }
	double pitch() const { return climbs ? length() / (marks + 2.1) : (length() - faceSize() * 1.15) / (marks + 2.1); }
	double faceSize() const { return climbs ? box.width * 0.18 : std::min(box.height * 0.4, box.width * 0.13); }

	Point at(double along, double across) const
	{
		const double way = before() + (along + 1.5) * pitch();
		if (climbs)
			return {box.middle().x + across * half(), box.y + box.height - way};
		return {box.x + way, box.middle().y + across * half()};
	}

	Rect face(int side) const
	{
		const double out = side * 0.5;
		if (climbs)
			return square(faceSize(), {box.middle().x + side * box.width * 0.38, box.y + box.height * 0.8});
		return square(faceSize(), {box.x + faceSize() * 0.62, box.middle().y + out * box.height * 0.96 / 2});
	}

	Rect ground(int side) const
	{
		if (climbs)
			return {side < 0 ? box.x : box.middle().x, box.y, box.width / 2, box.height};
		return {box.x, side < 0 ? box.y : box.middle().y, box.width, box.height / 2};
	}
};

/// Swings from one place to the next, and is level at both.
std::string swing(const Stretch &stretch, double from, double fromSide, double to, double toSide)
{
	const double middle = (from + to) / 2;
	return 'C' + numbers(stretch.at(middle, fromSide)) + ' ' + numbers(stretch.at(middle, toSide)) + ' ' +
		   numbers(stretch.at(to, toSide));
}

/// How far out a track still is between two marks that it passes on the same side.
constexpr double between = 0.62;

/// Turns between two marks, to go straight through there.
std::string dive(const Stretch &stretch, double from, double side)
{
	return 'C' + numbers(stretch.at(from + 0.3, side)) + ' ' + numbers(stretch.at(from + 0.5, side)) + ' ' +
		   numbers(stretch.at(from + 0.5, side * 0.55));
}

/// Each mark has an arc of its own, also where the next one is passed on the same side, and where the way goes on in
/// the next stretch. Only who comes past all marks ends on the border: elsewhere two tracks would meet there.
std::string outlineOf(const Stretch &stretch, const Slalom::Track &track, int marks, int firstFace, double reach)
{
	const Answer &sides = track.sides;
	const auto across = [&](int mark) { return sides[mark] == firstFace ? -reach : reach; };
	const int end = std::min(stretch.first + stretch.marks, int(sides.size()));
	const double entry = stretch.first == 0 ? 0 : across(stretch.first - 1) * between;
	std::string way = 'M' + numbers(stretch.at(-0.9, entry)) + swing(stretch, -0.9, entry, 0, across(stretch.first));
	for (int mark = stretch.first + 1; mark < end; ++mark) {
		const int along = mark - stretch.first;
		const double before = across(mark - 1);
		if (before == across(mark))
			way += swing(stretch, along - 1, before, along - 0.5, before * between) +
				   swing(stretch, along - 0.5, before * between, along, before);
		else
			way += swing(stretch, along - 1, before, along, across(mark));
	}
	const int last = end - stretch.first - 1;
	if (track.left > 0 && end == int(sides.size()))
		return way + dive(stretch, last, across(end - 1));
	const double exit = end == marks ? 0 : across(end - 1) * (end < int(sides.size()) ? between : 1);
	return way + swing(stretch, last, across(end - 1), last + 0.8, exit);
}

void drawTrack(const Sheet &sheet, const std::string &outline, double width)
{
	// The pale edge ends flush: where a way goes on, it would cover the end of what came before.
	for (const auto &[colour, share, end] : {std::tuple("#fff6dc", 2.1, "butt"), std::tuple("#8c2f3c", 1.0, "round")})
		Pen::add(sheet.paper, "path",
			{{"d", outline}, {"fill", "none"}, {"stroke", colour}, {"stroke-width", number(width * share)},
				{"stroke-linecap", end}, {"stroke-linejoin", "round"}});
}

/// Dots of another colour: where the two cross, no eye slips from one to the other.
void drawWrongTrack(const Sheet &sheet, const std::string &outline, double width)
{
	Pen::add(sheet.paper, "path",
		{{"d", outline}, {"fill", "none"}, {"stroke", "#1c3c8c"}, {"stroke-width", number(width * 1.3)},
			{"stroke-dasharray", "0 " + number(width * 2.6)}, {"stroke-linecap", "round"}});
}

/// A way through some points, which takes its bends as roads do.
std::string bending(const std::vector<Point> &points)
{
	constexpr double widest = 26;
	const auto towards = [](Point from, Point to, double far) {
		const double share = far / std::max(1.0, distance(from, to));
		return Point{from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share};
	};
	std::string way = 'M' + numbers(points.front());
	for (std::size_t bend = 1; bend + 1 < points.size(); ++bend) {
		const Point &before = points[bend - 1];
		const Point &here = points[bend];
		const Point &after = points[bend + 1];
		const double radius = std::min({widest, distance(before, here) / 2, distance(here, after) / 2});
		way += 'L' + numbers(towards(here, before, radius)) + 'Q' + numbers(here) + ' ' +
			   numbers(towards(here, after, radius));
	}
	return way + 'L' + numbers(points.back());
}

/// Between two stretches, from the end of one to the beginning of the next. Tracks keep apart: each has a lane of its
/// own there.
std::string wayOn(const Stretch &stretch, const Stretch &next, double across, int lane)
{
	const double aside = 18 * lane;
	const double inside = 8 + aside;
	const Point from = stretch.at(stretch.marks - 0.2, across);
	const Point to = next.at(-0.9, across);
	const double besides = (stretch.box.x + stretch.box.width + next.box.x) / 2 + aside;
	const double below = (stretch.box.y + stretch.box.height + next.box.y) / 2 - aside;
	const double upper = stretch.box.y + inside;
	const double lower = stretch.box.y + stretch.box.height - inside;
	const double right = stretch.box.x + stretch.box.width - inside;
	const double left = to.x - 8 - aside;
	return stretch.climbs ? bending({from, {from.x, upper}, {besides, upper}, {besides, lower}, {to.x, lower}, to})
						  : bending({from, {right, from.y}, {right, below}, {left, below}, {left, to.y}, to});
}

/// Where the marks would be too small in one line, the way leaves it at its end and comes back at the next one's
/// beginning.
std::vector<Stretch> stretchesOn(const Sheet &sheet, const Slalom &look, int first, int marks, int tracks)
{
	constexpr double smallestMark = 62;
	constexpr double gap = 30;
	const Rect room = shrunk(sheet.whole(), 0.97);
	const double length = look.climbs ? room.height : room.width * 0.94;
	const int needed = std::max(1, std::min(3, int(std::ceil((marks + 1) * smallestMark / length))));
	const int lines = std::min(marks, look.lines > 0 ? look.lines : needed);
	std::vector<Stretch> stretches;
	for (int line = 0; line < lines; ++line) {
		const int from = marks * line / lines;
		const int to = marks * (line + 1) / lines;
		const double width = (room.width + gap) / lines;
		const double height = (room.height + gap) / lines;
		const Rect box = look.climbs ? Rect{room.x + line * width, room.y, width - gap, room.height}
									 : Rect{room.x, room.y + line * height, room.width, height - gap};
		stretches.push_back({box, look.climbs, first + from, to - from, tracks});
	}
	return stretches;
}

void drawLand(const Sheet &sheet, pugi::xml_node into, const Rect &box, const std::string &prop)
{
	constexpr Rect drawn = {0, 0, 1000, 300};
	const std::string stretch = number(box.width / drawn.width) + ' ' + number(box.height / drawn.height);
	sheet.put(Pen::add(into, "g", {{"transform", translate({box.x, box.y}) + " scale(" + stretch + ')'}}), prop, drawn);
}

void drawGround(const Sheet &sheet, const Stretch &stretch, const Slalom &look)
{
	const pugi::xml_node land = Pen::add(sheet.paper, "g", {{"clip-path", sheet.clip(stretch.box, 26)}});
	if (look.land.empty()) {
		Pen::rectangle(land, stretch.ground(-1), {{"fill", "#fff3c4"}, {"fill-opacity", ".7"}});
		Pen::rectangle(land, stretch.ground(1), {{"fill", look.ground}, {"fill-opacity", ".34"}});
		for (const int side : {-1, 1})
			Pen::rectangle(land, stretch.ground(side), {{"fill", "url(#gleam)"}});
	} else {
		drawLand(sheet, land, stretch.box, look.land);
	}
	for (const int side : {0, 1})
		sheet.face(sheet.paper, sheet.lock.faces[side], stretch.face(side * 2 - 1));
}

}

void Slalom::draw(const Sheet &sheet, const Told &tracks) const
{
	const std::vector<int> own = sheet.ownOf(sheet.lock.length());
	const std::vector<Stretch> stretches = stretchesOn(sheet, *this, own.front(), int(own.size()), int(tracks.size()));
	// The same in all stretches, however many marks each of them has.
	const double width = std::ranges::min(stretches, {}, &Stretch::pitch).pitch() * 0.11;
	for (std::size_t index = 0; index < stretches.size(); ++index) {
		const Stretch &stretch = stretches[index];
		drawGround(sheet, stretch, *this);
		const double size = std::min(stretch.pitch() * 0.8, stretch.half() * 0.62);
		for (int mark = 0; mark < stretch.marks; ++mark)
			sheet.put(sheet.paper, this->mark, square(size, stretch.at(mark, 0)));
		for (std::size_t track = tracks.size(); track-- > 0;) {
			const Answer &sides = tracks[track].sides;
			if (stretch.first >= int(sides.size()))
				continue;
			const double reach = track == 0 ? 0.5 : 0.78;
			std::string outline = outlineOf(stretch, tracks[track], sheet.lock.length(), sheet.lock.faces[0], reach);
			if (index > 0)
				outline += wayOn(stretches[index - 1], stretch,
					(sides[stretch.first - 1] == sheet.lock.faces[0] ? -reach : reach) * between, int(track));
			(tracks[track].arrives ? drawTrack : drawWrongTrack)(sheet, outline, width);
		}
		const double end = stretch.pitch() * 1.2;
		if (stretch.first == 0)
			sheet.put(sheet.paper, runner, square(end, stretch.at(-0.95, 0)));
		const int reached = int(tracks.front().sides.size()) - stretch.first;
		if (tracks.front().left == 0 && reached == stretch.marks)
			sheet.put(sheet.paper, goal, square(end, stretch.at(stretch.marks - 0.02, 0)));
		else if (tracks.front().left > 0 && reached > 0 && reached <= stretch.marks)
			sheet.put(sheet.paper, goal, square(end, stretch.at(reached - 0.5, 0)));
		for (const Track &track : tracks) {
			const int last = int(track.sides.size()) - 1 - stretch.first;
			if (!track.arrives && last >= 0 && last < stretch.marks)
				sheet.put(sheet.paper, mishap,
					square(
						end * 1.1, stretch.at(last + 0.8, track.sides.back() == sheet.lock.faces[0] ? -0.78 : 0.78)));
		}
	}
}

}
