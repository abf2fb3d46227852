#include "movies/drawing/SoftLight.h"

#include "movies/drawing/Layout.h"
#include "movies/drawing/Raster.h"
#include "stage/Sketch.h"

#include <algorithm>
#include <optional>
#include <sstream>

namespace movies {

namespace {

/// How large the pictures are, before they are stretched.
constexpr Rect size = {0, 0, 100, 100};

/// Whether a gradient looks the same in a picture of its own: some go by places in the room, or have their colours from
/// another one.
bool standsAlone(pugi::xml_node gradient)
{
	return gradient && !gradient.attribute("gradientUnits") && !gradient.attribute("href");
}

bool fadesOut(pugi::xml_node gradient)
{
	const pugi::xml_attribute edge = gradient.last_child().attribute("stop-opacity");
	const bool isCentred = !gradient.first_attribute().next_attribute();
	return isCentred && edge && edge.as_double() == 0;
}

/// What a shape covers, if it is a large one that has no edge of its own.
std::optional<Rect> extentOf(pugi::xml_node shape, pugi::xml_node gradient)
{
	constexpr double large = 80;
	const std::string_view kind = shape.name();
	const auto value = [&](const char *name) { return shape.attribute(name).as_double(); };
	Rect box;
	if (kind == "rect" && !shape.attribute("rx")) {
		box = {value("x"), value("y"), value("width"), value("height")};
	} else if ((kind == "ellipse" || kind == "circle") && fadesOut(gradient)) {
		const double across = value(kind == "circle" ? "r" : "rx");
		const double down = value(kind == "circle" ? "r" : "ry");
		box = {value("cx") - across, value("cy") - down, 2 * across, 2 * down};
	}
	return std::min(box.width, box.height) < large ? std::nullopt : std::optional(box);
}

/// A square filled with the gradient.
std::string picture(pugi::xml_node gradient, const std::string &opacity)
{
	constexpr double scale = 0.64;
	std::ostringstream definition;
	gradient.print(definition, "", pugi::format_raw);
	const std::string shape = "<g id=\"piece\"><rect width=\"100\" height=\"100\" fill=\"url(#" +
							  std::string(gradient.attribute("id").value()) + ")\" fill-opacity=\"" + opacity +
							  "\"/></g>";
	return embedded(stage::Sketch(shape, definition.str()).draw({size}, scale, scale, size).surface);
}

/// Puts the picture into the library, once for all shapes that need it.
std::string nameOfPicture(pugi::xml_node library, pugi::xml_node gradient, const std::string &opacity)
{
	const std::string name = gradient.attribute("id").value() + std::string("-soft-") + opacity;
	if (library.find_child_by_attribute("id", name.c_str()))
		return name;
	pugi::xml_node image = library.append_child("image");
	image.append_attribute("id") = name.c_str();
	image.append_attribute("width") = size.width;
	image.append_attribute("height") = size.height;
	image.append_attribute("preserveAspectRatio") = "none";
	image.append_attribute("href") = picture(gradient, opacity).c_str();
	return name;
}

/// Has a picture stretched over the box where the shape was.
void replace(pugi::xml_node shape, const Rect &box, const std::string &picture)
{
	std::ostringstream place;
	place << shape.attribute("transform").value() << " translate(" << box.x << ' ' << box.y << ") scale("
		  << box.width / size.width << ' ' << box.height / size.height << ')';
	shape.set_name("use");
	for (const char *name :
		{"x", "y", "width", "height", "cx", "cy", "r", "rx", "ry", "fill", "fill-opacity", "opacity", "transform"})
		shape.remove_attribute(name);
	shape.append_attribute("href") = ('#' + picture).c_str();
	shape.append_attribute("transform") = place.str().c_str();
}

}

void softenLight(pugi::xml_node backdrop)
{
	pugi::xml_node library = backdrop.child("defs");
	for (const pugi::xpath_node &found : backdrop.select_nodes("//*[starts-with(@fill, 'url(#')]")) {
		pugi::xml_node shape = found.node();
		const std::string fill = shape.attribute("fill").value();
		const std::string name = fill.substr(5, fill.size() - 6);
		const pugi::xml_node gradient = library.find_child_by_attribute("radialGradient", "id", name.c_str());
		const auto box = standsAlone(gradient) ? extentOf(shape, gradient) : std::nullopt;
		if (!box)
			continue;
		const std::string opacity =
			shape.attribute("fill-opacity").as_string(shape.attribute("opacity").as_string("1"));
		replace(shape, *box, nameOfPicture(library, gradient, opacity));
	}
}

}
