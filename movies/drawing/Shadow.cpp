#include "movies/drawing/Shadow.h"

#include "movies/drawing/Raster.h"

#include <algorithm>
#include <optional>
#include <sstream>
#include <vector>

namespace movies {

namespace {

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

private:
	unsigned char at(int column, int line) const
	{
		return cairo_image_surface_get_data(
			surface.get())[line * cairo_image_surface_get_stride(surface.get()) + column];
	}

	static constexpr int height = 300;
	static constexpr unsigned char solid = 150;
	/// Single points are no edge.
	static constexpr int broad = 3;

	Rect size;
	double scale;
	stage::Surface surface;
};

}

void settleOnShadow(pugi::xml_node drawing, pugi::xml_node materials)
{
	const std::vector<pugi::xml_node> shadows = shadowsOf(drawing);
	if (shadows.empty())
		return;
	const Silhouette silhouette(drawing, materials);
	for (pugi::xml_node shadow : shadows) {
		const double middle = shadow.attribute("cx").as_double();
		const double breadth = shadow.attribute("rx").as_double();
		pugi::xml_attribute height = shadow.attribute("cy");
		const auto edge = silhouette.lowestEdge(middle - breadth, middle + breadth);
		if (edge && *edge < height.as_double())
			height = number(*edge).c_str();
	}
}

double lowestEdge(pugi::xml_node drawing, pugi::xml_node materials)
{
	const Rect size = boxFrom(drawing.attribute("viewBox").value());
	pugi::xml_document document;
	pugi::xml_node thing = document.append_copy(drawing);
	if (const pugi::xml_attribute angle = thing.attribute("data-rests")) {
		const std::vector<pugi::xml_node> pieces(thing.begin(), thing.end());
		pugi::xml_node lying = thing.append_child("g");
		lying.append_attribute("transform") = (std::string("rotate(") + angle.value() + ')').c_str();
		for (const pugi::xml_node &piece : pieces)
			lying.append_move(piece);
	}
	return Silhouette(thing, materials).lowestEdge(size.x, size.x + size.width).value_or(size.y + size.height);
}

Rect solidPart(pugi::xml_node drawing, pugi::xml_node materials)
{
	return Silhouette(drawing, materials).solidPart();
}

}
