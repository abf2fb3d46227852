#include "stage/Sketch.h"

#include "stage/Stage.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <librsvg/rsvg.h>
#include <sstream>

namespace stage {

namespace {

constexpr Rect wholeStage = {0, 0, Stage::width, Stage::height};

/// Touches go by shape alone, and so does what shines inwards.
constexpr char solidStyle[] = "*{opacity:1!important;fill-opacity:1!important;stroke-opacity:1!important;"
							  "stop-opacity:1!important}";

/// A document as librsvg has read it. Where it can't, nothing is drawn.
class Drawing {
public:
	/// The room is what the document's own size covers, in places of the art.
	explicit Drawing(const std::string &document, const Rect &room, bool isSolid = false)
		: hasWords(document.find("<text") != document.npos), hasPictures(document.find("<image") != document.npos),
		  room(room), viewport{0, 0, room.width, room.height},
		  handle(rsvg_handle_new_from_data(bytes(document.data()), document.size(), nullptr), g_object_unref)
	{
		if (handle && isSolid)
			rsvg_handle_set_stylesheet(handle.get(), bytes(solidStyle), std::strlen(solidStyle), nullptr);
	}

	Rect box() const
	{
		RsvgRectangle ink{};
		RsvgRectangle logical{};
		if (!handle || !rsvg_handle_get_geometry_for_layer(handle.get(), "#*", &viewport, &ink, &logical, nullptr))
			return {};
		// A picture is no ink to librsvg.
		const Rect inked{ink.x, ink.y, ink.width, ink.height};
		const Rect drawn = hasPictures ? inked.with({logical.x, logical.y, logical.width, logical.height}) : inked;
		return {room.x + drawn.x, room.y + drawn.y, drawn.width, drawn.height};
	}

	/// The box around what clip paths leave of it, in whole points.
	Rect boxInClipPaths() const
	{
		const Surface recording(cairo_recording_surface_create(CAIRO_CONTENT_COLOR_ALPHA, nullptr));
		cairo_t *canvas = cairo_create(recording.get());
		draw(canvas);
		cairo_destroy(canvas);
		Rect box;
		cairo_recording_surface_ink_extents(recording.get(), &box.x, &box.y, &box.width, &box.height);
		return box;
	}

	void draw(cairo_t *canvas) const
	{
		cairo_translate(canvas, room.x, room.y);
		if (handle)
			rsvg_handle_render_document(handle.get(), canvas, &viewport, nullptr);
	}

	const bool hasWords;
	const bool hasPictures;

private:
	static const guint8 *bytes(const char *text) { return reinterpret_cast<const guint8 *>(text); }

	Rect room;
	RsvgRectangle viewport;
	std::unique_ptr<RsvgHandle, void (*)(gpointer)> handle;
};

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
	if (box.isEmpty())
		return raster;
	raster.x = std::floor(box.x * scaleX);
	raster.y = std::floor(box.y * scaleY);
	raster.width = int(std::ceil((box.x + box.width) * scaleX) - raster.x);
	raster.height = int(std::ceil((box.y + box.height) * scaleY) - raster.y);
	constexpr int most = 8192;
	if (raster.width <= 0 || raster.height <= 0 || raster.width > most || raster.height > most)
		return {};
	raster.surface = emptySurface(format, raster.width, raster.height);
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

}

std::string Sketch::document(double letterScale, const Rect &room) const
{
	// Art may reach beyond the room, but librsvg leaves out there what a see-through group holds.
	std::ostringstream document;
	document << "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" << room.width << "\" height=\"" << room.height
			 << "\" overflow=\"visible\"><defs>" << references << "</defs><g transform=\"translate(" << -room.x << ' '
			 << -room.y << ')';
	if (letterScale < 1) {
		const auto [x, y] = lettering->begin;
		document << " translate(" << x << ' ' << y << ") scale(" << letterScale << ") translate(" << -x << ' ' << -y
				 << ')';
	}
	document << "\">" << piece << "</g></svg>";
	return document.str();
}

Rect Sketch::box(double letterScale) const
{
	std::string text = document(letterScale, touchable);
	// What a mask hides counts as well: to work it out, librsvg would draw on a sheet as large as the room.
	constexpr std::string_view mask = " mask=";
	for (auto at = text.find(mask); at != text.npos; at = text.find(mask, at))
		text.replace(at, mask.size(), " data-mask=");
	const bool isClipped = text.find("clip-path=") != text.npos;
	const Drawing drawing(text, touchable, isClipped);
	return isClipped ? drawing.box().within(drawing.boxInClipPaths()) : drawing.box();
}

Sketch::Size Sketch::measure() const
{
	const Rect full = box(1);
	if (!lettering || lettering->room <= 0 || full.width <= lettering->room)
		return {full, 1};
	const double letterScale = lettering->room / full.width;
	return {box(letterScale), letterScale};
}

Raster Sketch::draw(const Size &size, double scaleX, double scaleY, const Rect &window, bool isSolid) const
{
	const Rect seen = size.box.within(window);
	// The room begins on a whole pixel, so that nothing in it is drawn between two.
	const double left = std::floor(seen.x * scaleX) / scaleX;
	const double top = std::floor(seen.y * scaleY) / scaleY;
	const Rect room{left, top, seen.x + seen.width - left, seen.y + seen.height - top};
	return drawBox(Drawing(document(size.letterScale, room), room, isSolid), seen, scaleX, scaleY, CAIRO_FORMAT_ARGB32);
}

Raster Sketch::shape(const Size &size, const Rect &window) const
{
	return drawBox(Drawing(document(size.letterScale, wholeStage), wholeStage, true), size.box.within(window), 1, 1,
		CAIRO_FORMAT_A8);
}

}
