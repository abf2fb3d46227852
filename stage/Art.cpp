#include "stage/Art.h"

#include "stage/Content.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <librsvg/rsvg.h>
#include <set>
#include <sstream>

namespace stage {

namespace {

/// The little documents are much larger than the stage on all sides, since art may reach beyond it.
constexpr double left = -4000;
constexpr double size = 12000;
constexpr RsvgRectangle viewport = {left, left, size, size};

/// Touches go by shape alone.
constexpr char solidStyle[] = "*{opacity:1!important;fill-opacity:1!important;stroke-opacity:1!important;"
							  "stop-opacity:1!important;display:inline}";

struct Handle {
	explicit Handle(const std::string &document)
		: handle(rsvg_handle_new_from_data(reinterpret_cast<const guint8 *>(document.data()), document.size(), nullptr)),
		  hasWords(document.find("<text") != document.npos)
	{
	}
	~Handle()
	{
		if (handle)
			g_object_unref(handle);
	}
	Handle(const Handle &) = delete;
	Handle &operator=(const Handle &) = delete;

	Rect box() const
	{
		RsvgRectangle ink{};
		RsvgRectangle logical{};
		if (!handle || !rsvg_handle_get_geometry_for_layer(handle, "#piece", &viewport, &ink, &logical, nullptr))
			return {};
		return {ink.x, ink.y, ink.width, ink.height};
	}

	void draw(cairo_t *canvas) const
	{
		if (handle)
			rsvg_handle_render_document(handle, canvas, &viewport, nullptr);
	}

	RsvgHandle *handle;
	bool hasWords;
};

/// librsvg misjudges the box of what is see-through as a whole, so it is measured as if it were solid.
std::string withoutOpacity(std::string document)
{
	constexpr std::string_view opacity = " opacity=\"";
	for (auto at = document.find(opacity); at != document.npos; at = document.find(opacity, at))
		document.erase(at, document.find('"', at + opacity.size()) + 1 - at);
	return document;
}

Rect boxOf(const std::string &document)
{
	return Handle(withoutOpacity(document)).box();
}

void collectReferences(std::string_view text, std::vector<std::string> &found)
{
	for (std::string_view opening : {"url(#", "href=\"#"}) {
		for (auto at = text.find(opening); at != text.npos; at = text.find(opening, at + 1)) {
			const auto begin = at + opening.size();
			found.emplace_back(text.substr(begin, text.find_first_of(")\"", begin) - begin));
		}
	}
}

std::string print(pugi::xml_node node)
{
	std::ostringstream out;
	node.print(out, "", pugi::format_raw | pugi::format_no_declaration);
	return out.str();
}

/// The art's own markup, without what only the stage reads.
std::string printArt(pugi::xml_node element, bool keepsPlace)
{
	const bool comesAndGoes = element.attribute("data-on") || element.attribute("data-name");
	if (keepsPlace && !comesAndGoes)
		return print(element);
	pugi::xml_document copy;
	pugi::xml_node own = copy.append_copy(element);
	own.remove_attribute("display");
	if (!keepsPlace)
		own.remove_attribute("transform");
	return print(own);
}

bool isOpaque(cairo_surface_t *surface, int width, int height)
{
	const unsigned char *row = cairo_image_surface_get_data(surface);
	const int stride = cairo_image_surface_get_stride(surface);
	for (int y = 0; y < height; ++y, row += stride)
		for (int x = 0; x < width; ++x)
			if (row[4 * x + 3] != 255)
				return false;
	return true;
}

Raster drawBox(const Handle &handle, const Rect &box, double scaleX, double scaleY, cairo_format_t format)
{
	Raster raster;
	if (box.width <= 0 && box.height <= 0)
		return raster;
	raster.x = std::floor(box.x * scaleX);
	raster.y = std::floor(box.y * scaleY);
	raster.width = int(std::ceil((box.x + box.width) * scaleX) - raster.x);
	raster.height = int(std::ceil((box.y + box.height) * scaleY) - raster.y);
	constexpr int most = 8192;
	if (raster.width <= 0 || raster.height <= 0 || raster.width > most || raster.height > most)
		return {};
	raster.surface.reset(cairo_image_surface_create(format, raster.width, raster.height));
	cairo_t *canvas = cairo_create(raster.surface.get());
	cairo_translate(canvas, -raster.x, -raster.y);
	const double scale = std::max(scaleX, scaleY);
	const bool isStretched = std::min(scaleX, scaleY) < 0.999 * scale;
	if (isStretched && handle.hasWords) {
		// librsvg shifts letters when it stretches them itself.
		const Raster even = drawBox(handle, box, scale, scale, format);
		cairo_scale(canvas, scaleX / scale, scaleY / scale);
		cairo_set_source_surface(canvas, even.surface.get(), even.x, even.y);
		cairo_paint(canvas);
	} else {
		cairo_scale(canvas, scaleX, scaleY);
		handle.draw(canvas);
	}
	cairo_destroy(canvas);
	cairo_surface_flush(raster.surface.get());
	raster.opaque = format == CAIRO_FORMAT_ARGB32 && isOpaque(raster.surface.get(), raster.width, raster.height);
	return raster;
}

/// Touches beyond the stage and a little more are of no interest; long strips may scroll, though.
constexpr Rect touchable = {-800, -500, 2400, 4500};

}

Art::Art(const Movie::Content &movie, std::vector<pugi::xml_node> elements, Kind kind)
	: movie(movie), elements(std::move(elements)), kind(kind)
{
}

std::shared_ptr<Art> Art::saying(const std::string &words) const
{
	auto art = std::make_shared<Art>(movie, elements, kind);
	art->otherWords = words;
	return art;
}

std::string Art::words() const
{
	return otherWords.value_or(elements.front().text().get());
}

std::string Art::document(const Style &style) const
{
	std::string piece;
	for (pugi::xml_node element : elements) {
		if (kind == Kind::text) {
			pugi::xml_document copy;
			pugi::xml_node text = copy.append_copy(element);
			text.remove_attribute("transform");
			text.remove_attribute("display");
			if (otherWords) {
				text.remove_children();
				text.text().set(otherWords->c_str());
			}
			if (wordsScale < 1) {
				auto letters = text.attribute("font-size");
				const std::string handedDown = style.count("font-size") ? style.at("font-size") : "16";
				const double height = letters ? letters.as_double() : std::stod(handedDown);
				text.remove_attribute("font-size");
				text.append_attribute("font-size") = height * wordsScale;
			}
			piece += print(text);
		} else {
			piece += printArt(element, kind == Kind::drawing);
		}
	}

	std::vector<std::string> wanted;
	collectReferences(piece, wanted);
	std::set<std::string> have;
	std::string defs;
	while (!wanted.empty()) {
		const std::string id = std::move(wanted.back());
		wanted.pop_back();
		const auto found = movie.byId.find(id);
		if (found == movie.byId.end() || !have.insert(id).second)
			continue;
		const std::string text = print(found->second);
		collectReferences(text, wanted);
		defs += text;
	}

	std::ostringstream document;
	document << "<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\" width=\""
			 << size << "\" height=\"" << size << "\" viewBox=\"" << left << ' ' << left << ' ' << size << ' ' << size
			 << "\"><defs>" << defs << "</defs><g id=\"piece\"";
	for (const auto &[name, value] : style)
		document << ' ' << name << "=\"" << value << '"';
	document << '>' << piece << "</g></svg>";
	return document.str();
}

void Art::fitWords(const Style &style) const
{
	const double room = elements.front().attribute("data-width").as_double();
	if (kind != Kind::text || room <= 0 || wordsScale < 1)
		return;
	const double width = boxOf(document(style)).width;
	if (width > room)
		wordsScale = room / width;
}

const Rect &Art::box(const Style &style) const
{
	auto known = boxes.find(style);
	if (known != boxes.end())
		return known->second;
	fitWords(style);
	return boxes[style] = boxOf(document(style));
}

Raster Art::draw(const Style &style, double scaleX, double scaleY, const Rect &window) const
{
	fitWords(style);
	const std::string text = document(style);
	const Handle handle(text);
	auto known = boxes.find(style);
	if (known == boxes.end()) {
		const bool isSolid = text.find(" opacity=") == text.npos;
		known = boxes.emplace(style, isSolid ? handle.box() : boxOf(text)).first;
	}
	return drawBox(handle, known->second.within(window), scaleX, scaleY, CAIRO_FORMAT_ARGB32);
}

const Raster &Art::shape(const Style &style) const
{
	const auto known = shapes.find(style);
	if (known != shapes.end())
		return known->second;
	Raster &shape = shapes[style];
	const Handle handle(withoutOpacity(document(style)));
	if (!handle.handle)
		return shape;
	rsvg_handle_set_stylesheet(
		handle.handle, reinterpret_cast<const guint8 *>(solidStyle), std::strlen(solidStyle), nullptr);
	return shape = drawBox(handle, handle.box().within(touchable), shapeScale, shapeScale, CAIRO_FORMAT_A8);
}

bool Art::covers(Point place, const Style &style) const
{
	const Rect &around = box(style);
	if (!around.contains(place))
		return false;
	const Raster &known = shape(style);
	const int x = int(std::floor(place.x * shapeScale - known.x));
	const int y = int(std::floor(place.y * shapeScale - known.y));
	if (x < 0 || y < 0 || x >= known.width || y >= known.height)
		return false;
	const unsigned char *data = cairo_image_surface_get_data(known.surface.get());
	return data[y * cairo_image_surface_get_stride(known.surface.get()) + x] > solid;
}

}
