#include "stage/Art.h"

#include "stage/Content.h"
#include "stage/Stage.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <librsvg/rsvg.h>
#include <set>
#include <sstream>

namespace stage {

namespace {

constexpr Rect wholeStage = {0, 0, Stage::width, Stage::height};

/// Touches go by shape alone.
constexpr char solidStyle[] = "*{opacity:1!important;fill-opacity:1!important;stroke-opacity:1!important;"
							  "stop-opacity:1!important}";

/// A document as librsvg has read it. Where it can't, nothing is drawn.
class Drawing {
public:
	/// The room is what the document's own size covers, in places of the art.
	explicit Drawing(const std::string &document, const Rect &room, bool isSolid = false)
		: hasWords(document.find("<text") != document.npos), room(room), viewport{0, 0, room.width, room.height},
		  handle(rsvg_handle_new_from_data(bytes(document.data()), document.size(), nullptr), g_object_unref)
	{
		if (handle && isSolid)
			rsvg_handle_set_stylesheet(handle.get(), bytes(solidStyle), std::strlen(solidStyle), nullptr);
	}

	Rect box() const
	{
		RsvgRectangle ink{};
		RsvgRectangle logical{};
		if (!handle || !rsvg_handle_get_geometry_for_layer(handle.get(), "#piece", &viewport, &ink, &logical, nullptr))
			return {};
		return {ink.x, ink.y, ink.width, ink.height};
	}

	void draw(cairo_t *canvas) const
	{
		cairo_translate(canvas, room.x, room.y);
		if (handle)
			rsvg_handle_render_document(handle.get(), canvas, &viewport, nullptr);
	}

	const bool hasWords;

private:
	static const guint8 *bytes(const char *text) { return reinterpret_cast<const guint8 *>(text); }

	Rect room;
	RsvgRectangle viewport;
	std::unique_ptr<RsvgHandle, void (*)(gpointer)> handle;
};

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

/// Takes off an element's place and hiding, which the stage sees to.
void free(pugi::xml_node element)
{
	element.remove_attribute("transform");
	element.remove_attribute("display");
	if (auto style = element.attribute("style"))
		style = (style.value() + std::string(";display:inline")).c_str();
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

Raster drawBox(const Drawing &drawing, const Rect &box, double scaleX, double scaleY, cairo_format_t format)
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
	if (isStretched && drawing.hasWords) {
		// librsvg shifts letters when it stretches them itself.
		const Raster even = drawBox(drawing, box, scale, scale, format);
		cairo_scale(canvas, scaleX / scale, scaleY / scale);
		if (even.surface) {
			cairo_set_source_surface(canvas, even.surface.get(), even.x, even.y);
			cairo_paint(canvas);
		}
	} else {
		cairo_scale(canvas, scaleX, scaleY);
		drawing.draw(canvas);
	}
	cairo_destroy(canvas);
	cairo_surface_flush(raster.surface.get());
	raster.opaque = format == CAIRO_FORMAT_ARGB32 && isOpaque(raster.surface.get(), raster.width, raster.height);
	return raster;
}

/// Touches beyond the stage and a little more are of no interest; long strips may scroll, though.
constexpr Rect touchable = {-800, -500, 2400, 4500};

}

Art::Art(const Movie::Content &movie, std::vector<pugi::xml_node> elements, Kind kind, Style style)
	: movie(movie), elements(std::move(elements)), kind(kind), style(std::move(style))
{
}

std::shared_ptr<Art> Art::saying(const std::string &words) const
{
	auto art = std::make_shared<Art>(movie, elements, kind, style);
	art->otherWords = words;
	return art;
}

std::string Art::words() const
{
	return otherWords.value_or(elements.front().text().get());
}

std::string Art::markup(double letterScale) const
{
	pugi::xml_document markup;
	pugi::xml_node piece = markup.append_child("g");
	piece.append_attribute("id") = "piece";
	for (const auto &[name, value] : style)
		piece.append_attribute(name.c_str()) = value.c_str();
	for (pugi::xml_node element : elements) {
		pugi::xml_node own = piece.append_copy(element);
		if (kind != Kind::drawing)
			free(own);
		if (otherWords) {
			own.remove_children();
			own.text().set(otherWords->c_str());
		}
	}
	if (letterScale < 1) {
		const double x = elements.front().attribute("x").as_double();
		const double y = elements.front().attribute("y").as_double();
		std::ostringstream smaller;
		smaller << "translate(" << x << ' ' << y << ") scale(" << letterScale << ") translate(" << -x << ' ' << -y
				<< ')';
		piece.append_attribute("transform") = smaller.str().c_str();
	}
	return print(piece);
}

std::string Art::document(double letterScale, const Rect &room) const
{
	const std::string piece = markup(letterScale);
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

	// Art may reach beyond the room, but librsvg leaves out there what a see-through group holds.
	std::ostringstream document;
	document << "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" << room.width << "\" height=\"" << room.height
			 << "\" overflow=\"visible\"><defs>" << defs << "</defs><g transform=\"translate(" << -room.x << ' '
			 << -room.y << ")\">" << piece << "</g></svg>";
	return document.str();
}

/// Words that are too wide for their room get smaller letters.
double Art::letterScale() const
{
	if (kind != Kind::text || !elements.front().attribute("data-width"))
		return 1;
	if (!fitted) {
		const double room = elements.front().attribute("data-width").as_double();
		const double width = Drawing(document(1, wholeStage), wholeStage).box().width;
		fitted = room > 0 && width > room ? room / width : 1;
	}
	return *fitted;
}

const Rect &Art::box() const
{
	if (!measured)
		measured = Drawing(document(letterScale(), wholeStage), wholeStage).box();
	return *measured;
}

Raster Art::draw(double scaleX, double scaleY, const Rect &window) const
{
	const Rect seen = box().within(window);
	// The room begins on a whole pixel, so that nothing in it is drawn between two.
	const double left = std::floor(seen.x * scaleX) / scaleX;
	const double top = std::floor(seen.y * scaleY) / scaleY;
	const Rect room{left, top, seen.x + seen.width - left, seen.y + seen.height - top};
	return drawBox(Drawing(document(letterScale(), room), room), seen, scaleX, scaleY, CAIRO_FORMAT_ARGB32);
}

const Raster &Art::shape() const
{
	if (!shapeDrawn)
		shapeDrawn = drawBox(Drawing(document(letterScale(), wholeStage), wholeStage, true), box().within(touchable), 1,
			1, CAIRO_FORMAT_A8);
	return *shapeDrawn;
}

bool Art::covers(Point place) const
{
	if (!box().contains(place))
		return false;
	const Raster &known = shape();
	const int x = int(std::floor(place.x - known.x));
	const int y = int(std::floor(place.y - known.y));
	if (x < 0 || y < 0 || x >= known.width || y >= known.height)
		return false;
	const unsigned char *points = cairo_image_surface_get_data(known.surface.get());
	return points[y * cairo_image_surface_get_stride(known.surface.get()) + x] > solid;
}

}
