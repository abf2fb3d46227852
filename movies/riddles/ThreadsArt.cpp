#include "movies/riddles/Threads.h"

#include <algorithm>
#include <cmath>

namespace movies {

/// A rope's places on its way down, level by level.
using Course = std::vector<Point>;

/// Where it goes on to from one of them: a rope never turns sharply, so nobody loses it at a crossing.
static Point leaning(const Course &course, int level)
{
	const int last = int(course.size()) - 1;
	if (level == 0 || level == last)
		return {0, (course[1].y - course[0].y) * 0.4};
	return {(course[level + 1].x - course[level - 1].x) / 6, (course[level + 1].y - course[level - 1].y) / 6};
}

/// What a rope is made of: plain, with dark bands, or with pale knots, so that its colour isn't all that tells it.
struct Weave {
	std::string colour;
	int pattern = 0;
};

static Weave weaveOf(const Threads &look, int rope)
{
	const int pattern = rope % (int(look.others.size()) + 1);
	return {pattern == 0 ? look.rope : look.others[pattern - 1], pattern};
}

static void drawPiece(pugi::xml_node into, const Course &course, int level, const Weave &weave, double width)
{
	const Point from = course[level];
	const Point to = course[level + 1];
	const Point leaves = leaning(course, level);
	const Point comes = leaning(course, level + 1);
	const auto pair = [](double x, double y) { return number(x) + ' ' + number(y) + ' '; };
	const std::string start = pair(from.x, from.y);
	const std::string line =
		'C' + pair(from.x + leaves.x, from.y + leaves.y) + pair(to.x - comes.x, to.y - comes.y) + pair(to.x, to.y);
	// Its colour begins on the end of the piece above, so that no joint is seen.
	const double back = 1.5 / std::hypot(leaves.x, leaves.y);
	const std::string overlap = pair(from.x - leaves.x * back, from.y - leaves.y * back) + 'L' + start;
	const auto stroke = [&](const std::string &colour, double share, const char *strength) {
		return Pen::add(into, "path",
			{{"d", 'M' + (share > 1 ? start : overlap) + line}, {"fill", "none"}, {"stroke", colour},
				{"stroke-width", number(width * share)}, {"stroke-opacity", strength}});
	};
	stroke("#2a2028", 1.4, "");
	stroke(weave.colour, 1, "");
	if (weave.pattern == 0) {
		stroke("#fff", 0.25, ".45");
		return;
	}
	const bool isBanded = weave.pattern % 2 == 1;
	stroke(isBanded ? "#2a2028" : "#fff", isBanded ? 1 : 0.55, ".8").append_attribute("stroke-dasharray") =
		(number(width * (isBanded ? 0.7 : 0.5)) + ' ' + number(width * 1.5)).c_str();
}

/// From the dials the ropes come together, cross, and part again to their ends.
static std::vector<Course> coursesOf(
	const Threads::Told &told, const std::function<double(int place)> &xOf, double top, double bottom)
{
	constexpr double steep = 2.4;
	constexpr double apart = 1;
	const int ropes = int(told.ends.size());
	const int levels = int(told.levels.size());
	const double high = (bottom - top) / (levels + 2 * apart);
	const double middle = (xOf(0) + xOf(ropes - 1)) / 2;
	const double pitch = std::min((xOf(1) - xOf(0)) * 0.9, high * steep);
	std::vector<int> placeOf(ropes);
	for (int rope = 0; rope < ropes; ++rope)
		placeOf[rope] = rope;
	std::vector<Course> courses(ropes);
	for (int level = 0; level <= levels; ++level)
		for (int rope = 0; rope < ropes; ++rope) {
			int &place = placeOf[rope];
			if (level == 0)
				courses[rope].push_back({xOf(place), top});
			else if (std::ranges::count(told.levels[level - 1], place))
				++place;
			else if (std::ranges::count(told.levels[level - 1], place - 1))
				--place;
			courses[rope].push_back({middle + (place - (ropes - 1) / 2.0) * pitch, top + high * (level + apart)});
			if (level == levels)
				courses[rope].push_back({xOf(place), bottom});
		}
	return courses;
}

/// At each crossing one rope lies on the other, by turns.
static void drawTangle(pugi::xml_node into, const std::vector<Course> &courses, const Threads &look, double width)
{
	const int pieces = int(courses.front().size()) - 1;
	for (int level = 0; level < pieces; ++level)
		for (const bool isOver : {false, true})
			for (int rope = 0; rope < int(courses.size()); ++rope) {
				const Course &course = courses[rope];
				const bool goesRight = course[level + 1].x > course[level].x;
				const bool isCrossing = level > 0 && level < pieces - 1 && course[level + 1].x != course[level].x;
				if (isOver == (isCrossing && goesRight == (level % 2 == 0)))
					drawPiece(into, course, level, weaveOf(look, rope), width);
			}
}

/// Where the picture is told in parts, each sheet shows its piece of one wide picture.
void Threads::draw(const Sheet &sheet, const Told &told) const
{
	const int ropes = int(told.ends.size());
	const double width = Sheet::width * sheet.parts;
	const double widest = (width - 60) / ropes;
	const double size = std::min(widest * 0.86, std::clamp(sheet.height * 0.22, 70.0, 170.0));
	// On a flat sheet the ropes would lie rather than hang, so there they are closer together.
	const bool isFlat = sheet.parts == 1 && sheet.height < Sheet::width * 0.4;
	const double pitch = isFlat ? std::min(widest, size * 1.2) : widest;
	sheet.backdrop(backdrop);
	const std::string outline = "M0 0H1000V" + number(sheet.height) + "H0Z";
	const pugi::xml_node window = Pen::add(sheet.paper, "g", {{"clip-path", sheet.clip(outline)}});
	const pugi::xml_node picture = Pen::add(window, "g", {{"transform", translate({-Sheet::width * sheet.part, 0})}});
	if (backdrop.empty())
		for (const std::string &paint : {behind, std::string("url(#gleam)")})
			Pen::rectangle(picture, {8, 8, width - 16, sheet.height - 16}, {{"rx", "26"}, {"fill", paint}});

	const auto xOf = [&](int place) { return width / 2 + pitch * (place + 0.5 - ropes / 2.0); };
	const double edge = sheet.height * 0.035;
	// They come out from behind what holds them.
	const double top = edge + size * 0.8;
	const double bottom = sheet.height - edge - size;
	const double thick = others.empty() ? 0.09 : 0.13;
	drawTangle(picture, coursesOf(told, xOf, top, bottom), *this, std::clamp(size * thick, 9.0, 14.0));
	for (int place = 0; place < ropes; ++place) {
		const Point begins = {xOf(place), edge + size * 0.43};
		if (holder.empty())
			sheet.gap(picture, square(size * 0.86, begins));
		else
			sheet.put(picture, holder, square(size, begins));
		// Buttons lie side by side as well, so these say that it is their order.
		if (!sheet.lock.hasDials)
			sheet.sign(picture, "digits", place + 1, square(size * 0.6, begins));
		const Point hangs = {xOf(place), bottom + size / 2};
		if (end.empty())
			Pen::dot(picture, hangs, size / 2, "#fbf2dc");
		else
			sheet.put(picture, end, square(size, hangs));
		if (told.ends[place] > 0 && signs.empty())
			sheet.face(picture, told.ends[place], square(size * 0.74, hangs));
		else if (told.ends[place] > 0)
			sheet.sign(picture, signs, told.ends[place], square(size * 0.84, hangs));
		if (told.ends[place] > 0 && !dip.empty())
			sheet.picture(picture, dip, told.ends[place], square(size, hangs));
	}
}

}
