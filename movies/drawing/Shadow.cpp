/*
 * Measures drawings by painting them: a copy without its shadows goes to rasterOf as an opacity
 * mask of 300 lines, and questions are answered by looking at which points are solid enough.
 * Silhouette holds the mask and turns lines and columns back into units of the viewBox. Settling
 * shadows and finding the solid part go by the first frame, finding a thing's rest by the drawing
 * as it stands, and the hidden share by a page built from what lies in front of a place.
 * settleOnShadow changes the drawing it is given; the others leave theirs as it is.
 */
#include "movies/drawing/Shadow.h"

#include "movies/drawing/FirstFrame.h"
#include "movies/drawing/Raster.h"
#include "stage/Geometry.h"
#include "stage/Motion.h"
#include "stage/Values.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <numbers>
#include <optional>
#include <sstream>
#include <vector>

namespace movies {

namespace {

// Looks at direct children alone, so an ellipse inside a group isn't found. They are gathered
// first because the constructor below removes them, which would upset a walk over the children.
std::vector<pugi::xml_node> shadowsOf(pugi::xml_node drawing)
{
	std::vector<pugi::xml_node> shadows;
	for (pugi::xml_node shape : drawing.children("ellipse"))
		if (std::string_view(shape.attribute("fill").value()) == "url(#shade)")
			shadows.push_back(shape);
	return shadows;
}

/// What of a drawing is solid, without its shadows.
class Silhouette {
public:
	Silhouette(pugi::xml_node drawing, pugi::xml_node materials)
		: size(boxFrom(drawing.attribute("viewBox").value())), scale(height / size.height)
	{
		pugi::xml_document document;
		pugi::xml_node thing = document.append_copy(drawing);
		for (pugi::xml_node shadow : shadowsOf(thing))
			thing.remove_child(shadow);
		thing.append_copy(materials.child("defs"));
		std::ostringstream text;
		document.save(text, "", pugi::format_raw);
		surface = rasterOf(text.str(), CAIRO_FORMAT_A8, size.width * scale, height);
	}

	/// Where the lowest thing between two places ends.
	std::optional<double> lowestEdge(double left, double right) const
	{
		const int width = cairo_image_surface_get_width(surface.get());
		// Clamping keeps the range within the line and in order. Places wholly beside the page
		// leave it empty, so no line counts and there is no edge.
		const int first = std::clamp(int((left - size.x) * scale), 0, width);
		const int last = std::clamp(int((right - size.x) * scale), first, width);
		for (int line = height - 1; line >= 0; --line) {
			const unsigned char *points =
				cairo_image_surface_get_data(surface.get()) + line * cairo_image_surface_get_stride(surface.get());
			if (std::count_if(points + first, points + last, [](unsigned char point) { return point > solid; }) >=
				broad)
				return size.y + (line + 1) / scale;
		}
		return {};
	}

	Rect solidPart() const
	{
		const int width = cairo_image_surface_get_width(surface.get());
		int left = width, right = 0, top = height, below = 0;
		for (int line = 0; line < height; ++line)
			for (int column = 0; column < width; ++column)
				if (at(column, line) > solid) {
					left = std::min(left, column);
					right = std::max(right, column + 1);
					top = std::min(top, line);
					below = line + 1;
				}
		return {size.x + left / scale, size.y + top / scale, (right - left) / scale, (below - top) / scale};
	}

	/// How much of the drawing's height is covered without a gap, from below.
	double hiddenShare() const
	{
		const int width = cairo_image_surface_get_width(surface.get());
		int line = height;
		const auto isCovered = [&](int above) {
			int covered = 0;
			for (int column = 0; column < width; ++column)
				covered += at(column, above) > solid;
			return 2 * covered > width;
		};
		while (line > 0 && isCovered(line - 1))
			--line;
		return 1 - double(line) / height;
	}

	/// The ends of each of its lines.
	std::vector<Point> rim() const
	{
		std::vector<Point> points;
		const int width = cairo_image_surface_get_width(surface.get());
		for (int line = 0; line < height; ++line) {
			int first = 0;
			while (first < width && at(first, line) <= solid)
				++first;
			int last = width;
			while (last > first && at(last - 1, line) <= solid)
				--last;
			if (first < last) {
				points.push_back({size.x + first / scale, size.y + line / scale});
				points.push_back({size.x + last / scale, size.y + (line + 1) / scale});
			}
		}
		return points;
	}

	/// Where its weight lies.
	Point heart() const
	{
		Point sum;
		int count = 0;
		for (int line = 0; line < height; ++line)
			for (int column = 0; column < cairo_image_surface_get_width(surface.get()); ++column)
				if (at(column, line) > solid) {
					sum = {sum.x + column, sum.y + line};
					++count;
				}
		return {size.x + sum.x / std::max(count, 1) / scale, size.y + sum.y / std::max(count, 1) / scale};
	}

private:
	// Lines are a stride apart, which cairo may make longer than the width. Callers keep column
	// and line within the mask.
	unsigned char at(int column, int line) const
	{
		return cairo_image_surface_get_data(
			surface.get())[line * cairo_image_surface_get_stride(surface.get()) + column];
	}

	static constexpr int height = 300;
	// Out of 255, so what is painted at half opacity, about 128, doesn't count.
	static constexpr unsigned char solid = 150;
	/// Single points are no edge.
	static constexpr int broad = 3;

	// Has to be declared before scale, which is reckoned from it: members are set up in this
	// order.
	Rect size;
	double scale;
	stage::Surface surface;
};

}

/// What is solid before anything moves.
static Silhouette atFirst(pugi::xml_node drawing, pugi::xml_node materials)
{
	pugi::xml_document document;
	const pugi::xml_node thing = document.append_copy(drawing);
	keepFirstFrame(thing);
	return {thing, materials};
}

void settleOnShadow(pugi::xml_node drawing, pugi::xml_node materials)
{
	const std::vector<pugi::xml_node> shadows = shadowsOf(drawing);
	if (shadows.empty())
		return;
	const Silhouette silhouette = atFirst(drawing, materials);
	for (pugi::xml_node shadow : shadows) {
		pugi::xml_attribute height = shadow.attribute("cy");
		// It may have been moved or enlarged.
		const cairo_matrix_t place = stage::readTransform(shadow.attribute("transform").value());
		const Point middle = stage::through(place, Point{shadow.attribute("cx").as_double(), height.as_double()});
		const double breadth = shadow.attribute("rx").as_double() * place.xx;
		const auto edge = silhouette.lowestEdge(middle.x - breadth, middle.x + breadth);
		// Shadows move up, not down. The gap is measured on the page, but cy counts before the
		// transform, hence the division: cy 90 at scale 2 lies at 180, and an edge at 170 makes it
		// 85.
		if (edge && *edge < middle.y)
			height = number(height.as_double() - (middle.y - *edge) / place.yy).c_str();
	}
}

/// Turns around the drawing's middle, clockwise.
static Point turned(Point point, double angle)
{
	return {
		point.x * std::cos(angle) - point.y * std::sin(angle), point.x * std::sin(angle) + point.y * std::cos(angle)};
}

Rest restOf(pugi::xml_node drawing, pugi::xml_node materials)
{
	constexpr double size = 100;
	const Rect page = boxFrom(drawing.attribute("viewBox").value());
	// Wherever its page begins, and however large that is
	const auto seen = [&, scale = fit(page, square(size))](Point point) {
		return Point{(point.x - page.middle().x) * scale, (point.y - page.middle().y) * scale};
	};
	const Silhouette silhouette(drawing, materials);
	std::vector<Point> rim = silhouette.rim();
	if (rim.empty())
		return {0, square(size)};
	std::ranges::transform(rim, rim.begin(), seen);
	// So much of it gives way until it touches the ground, measured by its size.
	constexpr double soft = 0.02;
	// What is high on a narrow foot doesn't stay.
	constexpr double steady = 0.3;
	const bool leans = drawing.attribute("data-leans").as_bool();
	double angle = 0;
	// Which way it falls: -1 is left, 1 is right, 0 is undecided. Once chosen it stays, so the
	// thing can't rock to and fro.
	double side = 0;
	while (true) {
		std::vector<Point> points;
		for (const Point &point : rim)
			points.push_back(turned(point, angle));
		const Point heart = turned(seen(silhouette.heart()), angle);
		const auto [left, right] = std::ranges::minmax(points, {}, &Point::x);
		const auto [top, ground] = std::ranges::minmax(points, {}, &Point::y);
		Point first = ground;
		Point last = ground;
		for (const Point &point : points)
			if (point.y > ground.y - soft * size) {
				first = point.x < first.x ? point : first;
				last = point.x > last.x ? point : last;
			}
		const bool isSteady = last.x - first.x > steady * (ground.y - heart.y);
		// Beyond half a turn it is taken as it lies, which ends the search where no foot will do.
		if (leans || (isSteady && first.x < heart.x && heart.x < last.x) || std::abs(angle) > std::numbers::pi)
			return {
				angle * 180 / std::numbers::pi, {left.x, top.y, right.x - left.x, ground.y - top.y}, first.x, last.x};
		// It rolls over the end of its foot until the next part of it comes down.
		if (side == 0)
			side = heart.x < (first.x + last.x) / 2 ? -1 : 1;
		const Point pivot = side < 0 ? first : last;
		// Seeks the smallest turn that brings another point down to the pivot's level: one that is
		// 30 to the side and 30 higher asks for 45 degrees. Rises up to 0.001 are passed over, the
		// pivot's own 0 among them, so each round makes headway.
		double fall = std::numbers::pi;
		for (const Point &point : points)
			if (const double rise = std::atan2(pivot.y - point.y, side * (point.x - pivot.x)); rise > 0.001)
				fall = std::min(fall, rise);
		// The rim is turned afresh by the whole angle and the ground sought anew each round, so
		// turning around the middle instead of the pivot comes to the same pose.
		angle += side * fall;
	}
}

/// What the last entry of `data-move` or `data-fade` says.
static std::string lastOf(pugi::xml_node part, const char *changes)
{
	// Entries are parted by semicolons, each a frame and then its value: "1 translate(0 0);12
	// translate(30 0)" gives "translate(30 0)". A missing attribute gives an empty text.
	const std::string all = part.attribute(changes).value();
	const std::size_t semicolon = all.rfind(';');
	std::istringstream entry(semicolon == all.npos ? all : all.substr(semicolon + 1));
	std::string frame, value;
	entry >> frame >> std::ws;
	std::getline(entry, value);
	return value;
}

/// Leaves what a part shows on the frame on which all is open, where it stands then.
static void keepOpen(pugi::xml_node part, int open)
{
	const std::vector<pugi::xml_node> pieces(part.begin(), part.end());
	for (const pugi::xml_node &piece : pieces)
		keepOpen(piece, open);
	const pugi::xml_attribute on = part.attribute("data-on");
	if (part.attribute("data-place") || (on && stage::FrameRuns::read(on.value()).runOf(open) < 0) ||
		lastOf(part, "data-fade") == "0") {
		part.parent().remove_child(part);
		return;
	}
	part.remove_attribute("display");
	// The move is put behind the part's own transform, so it acts within that one.
	const std::string place = part.attribute("transform").value() + (' ' + lastOf(part, "data-move"));
	part.remove_attribute("transform");
	part.append_attribute("transform") = place.c_str();
}

double hiddenShare(pugi::xml_node place, pugi::xml_node drawing, int open, pugi::xml_node materials)
{
	pugi::xml_document document;
	pugi::xml_node front = document.append_child("svg");
	front.append_attribute("xmlns") = "http://www.w3.org/2000/svg";
	// The place becomes the page, so a share of the mask is a share of the place.
	std::string box;
	for (const char *side : {"x", "y", "width", "height"})
		box += place.attribute(side).value() + std::string(" ");
	front.append_attribute("viewBox") = box.c_str();
	front.append_copy(drawing.child("defs"));
	// How far the place has been moved with the groups around it, as a drawer is when it opens.
	Point moved;
	// Climbs from the place to the drawing. What follows on each level is painted later, and so
	// lies in front.
	for (pugi::xml_node part = place; part && part != drawing; part = part.parent()) {
		Point way;
		// Ways can be added up as long as the groups around the place are merely shifted by their
		// moves. At another kind of move, or a transform, the climb ends.
		const std::string move = lastOf(part, "data-move");
		if (part != place &&
			(part.attribute("transform") ||
				(!move.empty() && std::sscanf(move.c_str(), "translate(%lf %lf)", &way.x, &way.y) != 2)))
			break;
		moved = {moved.x + way.x, moved.y + way.y};
		pugi::xml_node before = front.append_child("g");
		// Shifted back by the way so far: if the drawer around the place has moved by 0 40, what
		// comes after the drawer is drawn 40 higher.
		before.append_attribute("transform") = translate({-moved.x, -moved.y}).c_str();
		for (pugi::xml_node after = part.next_sibling(); after; after = after.next_sibling())
			keepOpen(before.append_copy(after), open);
	}
	return Silhouette(front, materials).hiddenShare();
}

Rect solidPart(pugi::xml_node drawing, pugi::xml_node materials)
{
	return atFirst(drawing, materials).solidPart();
}

}
