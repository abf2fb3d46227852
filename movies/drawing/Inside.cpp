#include "movies/drawing/Inside.h"

#include "movies/drawing/FirstFrame.h"
#include "movies/drawing/Layout.h"
#include "stage/Motion.h"
#include "stage/Surface.h"

#include <librsvg/rsvg.h>

#include <algorithm>
#include <cmath>
#include <limits>
#include <map>
#include <memory>
#include <ranges>
#include <sstream>
#include <stdexcept>
#include <vector>

namespace movies {

namespace {

constexpr int never = std::numeric_limits<int>::max();

/// The last frame before the first change that `data-move` or `data-fade` tells of.
int stillUntil(const std::string &changes)
{
	int still = never;
	std::string first;
	for (const std::string &change : stage::split(changes, ";")) {
		std::istringstream entry(change);
		int frame = 0;
		std::string value;
		std::getline(entry >> frame >> std::ws, value);
		if (first.empty())
			first = value;
		if (value != first)
			return still;
		still = frame;
	}
	return never;
}

/// The last frame on which a part is as it was at first, with all that lies in it.
int stillUntil(pugi::xml_node part)
{
	int still =
		std::min(stillUntil(part.attribute("data-move").value()), stillUntil(part.attribute("data-fade").value()));
	if (const auto on = stage::FrameRuns::read(part.attribute("data-on").value()); !on.always())
		still = std::min(still, on.runOf(1) == 0 ? on.list().front().second : on.list().front().first - 1);
	for (pugi::xml_node child : part.children())
		if (!child.attribute("data-name"))
			still = std::min(still, stillUntil(child));
	return still;
}

/// Looks at a closed thing from before it, one part after the other.
class ClosedThing {
public:
	ClosedThing(pugi::xml_node drawing, pugi::xml_node materials) : drawing(drawing)
	{
		pugi::xml_document document;
		pugi::xml_node closed = document.append_copy(drawing);
		nameParts(drawing, closed);
		keepFirstFrame(closed);
		closed.append_copy(materials.child("defs"));
		// Much reaches beyond the edge of its drawing.
		const Rect all = shrunk(boxFrom(drawing.attribute("viewBox").value()), 1.4);
		closed.attribute("viewBox") = (numbers({all.x, all.y}) + ' ' + numbers({all.width, all.height})).c_str();
		std::ostringstream text;
		document.save(text, "", pugi::format_raw);
		const std::string svg = text.str();
		picture.reset(rsvg_handle_new_from_data(reinterpret_cast<const guint8 *>(svg.data()), svg.size(), nullptr));
		if (!picture)
			throw std::runtime_error("This can't be drawn: " + svg.substr(0, 200));
		width = int(std::ceil(all.width * height / all.height));
		cover.resize(std::size_t(width) * height);
		coverStays.resize(cover.size(), never);
	}

	/// Leaves its inside out until that can come into sight, unless none of it shows anyway.
	void shut()
	{
		look(drawing);
		if (!shinesThrough)
			return;
		pugi::xml_node last;
		for (const Part &part : std::ranges::reverse_view(inside)) {
			// With nothing behind it, one would see through the thing there.
			if (isMissed(part.points)) {
				putBefore(part);
				continue;
			}
			// What lies together is drawn as one piece.
			const std::string frames = std::to_string(part.stays) + '-';
			if (!last || part.node.previous_sibling() != last || last.attribute("data-on").value() != frames) {
				last = part.node.parent().insert_child_before("g", part.node);
				last.append_attribute("data-on") = frames.c_str();
				last.append_attribute("display") = "none";
			}
			last.append_move(part.node);
		}
	}

private:
	using Points = std::vector<unsigned char>;
	struct Part {
		pugi::xml_node node;
		Points points;
		/// The last frame on which it is as it was at first.
		int stays;
	};

	/// Goes from the front to the back, and notes what of a group lies inside.
	void look(pugi::xml_node group)
	{
		for (pugi::xml_node node = group.last_child(); node; node = node.previous_sibling()) {
			// Toys go their own way, and lights go with what they shine on.
			if (node.type() != pugi::node_element || node.name() == std::string_view("defs") ||
				node.attribute("data-name") || node.attribute("data-place") || node.attribute("data-cast") ||
				node.attribute("fill").value() == std::string_view("url(#light)"))
				continue;
			Part part{node, pointsOf(node), stillUntil(node)};
			// The game may look for what has a name, but not for those who only dance there.
			const bool holdsMore = node.select_node(".//*[@data-place or (@data-name and not(@data-play))]");
			const int opens = std::min(part.stays, coverStaysUntil(part.points));
			if (!node.attribute("data-on") && !holdsMore && 1 < opens && opens < never && isShutIn(part.points)) {
				part.stays = opens;
				shinesThrough = shinesThrough || shownOf(part.points) > 1;
				inside.push_back(std::move(part));
			} else if (node.name() == std::string_view("g") && !isOnePiece(node)) {
				look(node);
			} else {
				putBefore(part);
			}
		}
	}

	/// What moves together covers things together, and what is cut is drawn at once.
	static bool isOnePiece(pugi::xml_node group)
	{
		return group.attribute("data-on") || group.attribute("data-move") || group.attribute("data-fade") ||
			   group.attribute("clip-path") || group.attribute("mask");
	}

	/// Gives each part of the picture a name, under which it can be drawn alone.
	void nameParts(pugi::xml_node group, pugi::xml_node pictured)
	{
		pugi::xml_node twin = pictured.first_child();
		for (pugi::xml_node part = group.first_child(); part; part = part.next_sibling(), twin = twin.next_sibling()) {
			if (part.name() == std::string_view("defs"))
				continue;
			if (!twin.attribute("id"))
				twin.append_attribute("id") = ("part-" + std::to_string(names.size())).c_str();
			names[part] = std::string("#") + twin.attribute("id").value();
			nameParts(part, twin);
		}
	}

	/// What a part covers at first.
	Points pointsOf(pugi::xml_node part) const
	{
		const stage::Surface surface = stage::emptySurface(CAIRO_FORMAT_A8, width, height);
		const std::unique_ptr<cairo_t, void (*)(cairo_t *)> canvas(cairo_create(surface.get()), cairo_destroy);
		const RsvgRectangle all = {0, 0, double(width), double(height)};
		rsvg_handle_render_layer(picture.get(), canvas.get(), names.at(part).c_str(), &all, nullptr);
		cairo_surface_flush(surface.get());
		Points points;
		for (int line = 0; line < height; ++line) {
			const unsigned char *start =
				cairo_image_surface_get_data(surface.get()) + line * cairo_image_surface_get_stride(surface.get());
			points.insert(points.end(), start, start + width);
		}
		return points;
	}

	/// How much of a point shows beside what lies before it, from 0 to 1.
	double shownAt(std::size_t at, const Points &points) const
	{
		return points[at] * (255 - cover[at]) / (255.0 * 255);
	}

	/// How many points that makes.
	double shownOf(const Points &points) const
	{
		double shown = 0;
		for (std::size_t at = 0; at < points.size(); ++at)
			shown += shownAt(at, points);
		return shown;
	}

	/// Whether no more than a hair of it shows, and most of what lies before it goes.
	bool isShutIn(const Points &points) const
	{
		constexpr double hair = 0.7;
		double all = 0;
		double freed = 0;
		for (std::size_t at = 0; at < points.size(); ++at) {
			if (shownAt(at, points) > 0.1 && !isBesideCover(int(at)))
				return false;
			all += points[at] / 255.0;
			freed += coverStays[at] == never ? 0 : points[at] / 255.0;
		}
		return shownOf(points) <= 4 * std::sqrt(all) * hair && freed > all / 2;
	}

	/// Doors have round corners: a speck there is no gap.
	bool isBesideCover(int at) const
	{
		constexpr int reach = 2;
		for (int y = std::max(at / width - reach, 0); y <= std::min(at / width + reach, height - 1); ++y)
			for (int x = std::max(at % width - reach, 0); x <= std::min(at % width + reach, width - 1); ++x)
				if (cover[y * width + x] > 250)
					return true;
		return false;
	}

	/// The last frame on which all is still that lies before any of it.
	int coverStaysUntil(const Points &points) const
	{
		int until = never;
		for (std::size_t at = 0; at < points.size(); ++at)
			if (points[at] > 0)
				until = std::min(until, coverStays[at]);
		return until;
	}

	void putBefore(const Part &part)
	{
		for (std::size_t at = 0; at < cover.size(); ++at)
			if (part.points[at] > 0) {
				cover[at] = 255 - (255 - cover[at]) * (255 - part.points[at]) / 255;
				coverStays[at] = std::min(coverStays[at], part.stays);
			}
	}

	/// Whether the thing is no longer solid without it.
	bool isMissed(const Points &points) const
	{
		constexpr double much = 0.35;
		for (std::size_t at = 0; at < points.size(); ++at)
			if (shownAt(at, points) > much)
				return true;
		return false;
	}

	/// The size at which it is looked at, in points.
	static constexpr int height = 400;
	int width;
	pugi::xml_node drawing;
	std::unique_ptr<RsvgHandle, void (*)(gpointer)> picture{nullptr, g_object_unref};
	std::map<pugi::xml_node, std::string> names;
	/// How much of each point is hidden by what lies before it,
	Points cover;
	/// and the last frame on which that is still.
	std::vector<int> coverStays;
	std::vector<Part> inside;
	bool shinesThrough = false;
};

}

void shutInside(pugi::xml_node drawing, pugi::xml_node materials)
{
	if (stillUntil(drawing) != never)
		ClosedThing(drawing, materials).shut();
}

}
