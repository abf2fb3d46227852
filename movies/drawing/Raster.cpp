/*
 * Turns the text of an SVG document into a cairo surface with librsvg, and a surface into a PNG
 * written out as a data link. The smart pointers release the library's objects on each way out,
 * also when an exception is thrown.
 */
#include "movies/drawing/Raster.h"

#include "stage/Embedded.h"

#include <librsvg/rsvg.h>

#include <cmath>
#include <memory>
#include <stdexcept>

namespace movies {

stage::Surface rasterOf(const std::string &document, cairo_format_t format, double width, double height)
{
	const std::unique_ptr<RsvgHandle, void (*)(gpointer)> picture(
		rsvg_handle_new_from_data(reinterpret_cast<const guint8 *>(document.data()), document.size(), nullptr),
		g_object_unref);
	if (!picture)
		throw std::runtime_error("This can't be drawn: " + document.substr(0, 200));
	// Rounded up so that no edge is cut off: a width of 40.2 gets 41 dots, while the drawing still
	// spans 40.2.
	stage::Surface surface = stage::emptySurface(format, int(std::ceil(width)), int(std::ceil(height)));
	const std::unique_ptr<cairo_t, void (*)(cairo_t *)> canvas(cairo_create(surface.get()), cairo_destroy);
	const RsvgRectangle all = {0, 0, width, height};
	rsvg_handle_render_document(picture.get(), canvas.get(), &all, nullptr);
	cairo_surface_flush(surface.get());
	return surface;
}

static cairo_status_t append(void *file, const unsigned char *bytes, unsigned count)
{
	static_cast<std::string *>(file)->append(reinterpret_cast<const char *>(bytes), count);
	return CAIRO_STATUS_SUCCESS;
}

std::string embedded(const stage::Surface &points)
{
	std::string file;
	// Cairo hands over the file in pieces, which append() joins in order.
	cairo_surface_write_to_png_stream(points.get(), append, &file);
	return "data:image/png;base64," + stage::toBase64(file);
}

}
