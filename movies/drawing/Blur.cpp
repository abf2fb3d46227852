#include "movies/drawing/Blur.h"

#include "movies/drawing/Raster.h"
#include "stage/Sketch.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <sstream>

namespace movies {

namespace {

/// Lays a picture over all that another one shows.
void spread(const stage::Surface &picture, const stage::Surface &over, cairo_operator_t how)
{
	const auto width = [](const stage::Surface &of) { return double(cairo_image_surface_get_width(of.get())); };
	const auto height = [](const stage::Surface &of) { return double(cairo_image_surface_get_height(of.get())); };
	const std::unique_ptr<cairo_t, void (*)(cairo_t *)> canvas(cairo_create(over.get()), cairo_destroy);
	cairo_scale(canvas.get(), width(over) / width(picture), height(over) / height(picture));
	cairo_set_source_surface(canvas.get(), picture.get(), 0, 0);
	cairo_pattern_set_filter(cairo_get_source(canvas.get()), CAIRO_FILTER_BILINEAR);
	cairo_pattern_set_extend(cairo_get_source(canvas.get()), CAIRO_EXTEND_PAD);
	cairo_set_operator(canvas.get(), how);
	cairo_paint(canvas.get());
}

/// Draws the box with so many points along its longer side, and makes the changes from one to the next smooth.
stage::Surface blurred(const stage::Sketch &sketch, const Rect &box, double points)
{
	const double scale = points / std::max(box.width, box.height);
	const double scaleX = std::max(1.0, std::round(box.width * scale)) / box.width;
	const double scaleY = std::max(1.0, std::round(box.height * scale)) / box.height;
	stage::Surface picture = sketch.draw({box}, scaleX, scaleY, box).surface;
	for (double size = points; size < 60; size *= 2) {
		stage::Surface finer = stage::emptySurface(CAIRO_FORMAT_ARGB32,
			2 * cairo_image_surface_get_width(picture.get()), 2 * cairo_image_surface_get_height(picture.get()));
		spread(picture, finer, CAIRO_OPERATOR_SOURCE);
		picture = std::move(finer);
	}
	return picture;
}

/// Leaves the colours alone.
void makeOpaque(const stage::Surface &picture)
{
	cairo_surface_flush(picture.get());
	unsigned char *points = cairo_image_surface_get_data(picture.get());
	const int size = cairo_image_surface_get_stride(picture.get()) * cairo_image_surface_get_height(picture.get());
	for (unsigned char *point = points; point < points + size; point += 4)
		for (int channel = 0; channel < 4 && point[3]; ++channel)
			point[channel] = std::min(255, point[channel] * 255 / point[3]);
	cairo_surface_mark_dirty(picture.get());
}

}

std::string seenFromAfar(pugi::xml_node drawing, const std::string &definitions, const Rect &box)
{
	std::ostringstream piece;
	piece << "<g transform=\"" << translate({-box.x, -box.y}) << "\">";
	drawing.print(piece, "", pugi::format_raw);
	piece << "</g>";
	const stage::Sketch sketch(piece.str(), definitions);
	const Rect whole = {0, 0, box.width, box.height};
	// Colours tell more from afar than shapes do, so they run into each other farther.
	const stage::Surface shapes = blurred(sketch, whole, 24);
	const stage::Surface picture = blurred(sketch, whole, 3);
	makeOpaque(picture);
	spread(shapes, picture, CAIRO_OPERATOR_HSL_LUMINOSITY);
	spread(shapes, picture, CAIRO_OPERATOR_DEST_IN);
	return embedded(picture);
}

}
