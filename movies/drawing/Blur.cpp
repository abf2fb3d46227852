#include "movies/drawing/Blur.h"

#include "movies/drawing/Pen.h"
#include "movies/drawing/Raster.h"
#include "stage/Sketch.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <sstream>

namespace movies {

namespace {

/// Twice as many points each way, with smooth changes from one to the next.
stage::Surface doubled(const stage::Surface &coarse)
{
	stage::Surface fine = stage::emptySurface(CAIRO_FORMAT_ARGB32, 2 * cairo_image_surface_get_width(coarse.get()),
		2 * cairo_image_surface_get_height(coarse.get()));
	const std::unique_ptr<cairo_t, void (*)(cairo_t *)> canvas(cairo_create(fine.get()), cairo_destroy);
	cairo_scale(canvas.get(), 2, 2);
	cairo_set_source_surface(canvas.get(), coarse.get(), 0, 0);
	cairo_pattern_set_filter(cairo_get_source(canvas.get()), CAIRO_FILTER_BILINEAR);
	cairo_pattern_set_extend(cairo_get_source(canvas.get()), CAIRO_EXTEND_PAD);
	cairo_paint(canvas.get());
	return fine;
}

/// A drawing, and what it needs from its movie's library.
struct Piece {
	std::string drawing;
	std::string definitions;
};

/// Draws the box with so few points that its colours run into each other.
stage::Surface blurred(const Piece &piece, const Rect &box)
{
	constexpr double longerSide = 20;
	// The first point begins in the corner.
	const std::string moved = "<g transform=\"" + translate({-box.x, -box.y}) + "\">" + piece.drawing + "</g>";
	const Rect room = {0, 0, box.width, box.height};
	const double scale = longerSide / std::max(box.width, box.height);
	const double scaleX = std::max(1.0, std::round(box.width * scale)) / box.width;
	const double scaleY = std::max(1.0, std::round(box.height * scale)) / box.height;
	return doubled(doubled(stage::Sketch(moved, piece.definitions).draw({room}, scaleX, scaleY, room).surface));
}

/// Whether it goes on to all its edges, as paintings do.
bool fills(const stage::Surface &picture)
{
	const unsigned char *points = cairo_image_surface_get_data(picture.get());
	const int stride = cairo_image_surface_get_stride(picture.get());
	const int width = cairo_image_surface_get_width(picture.get());
	const int height = cairo_image_surface_get_height(picture.get());
	const auto isSolid = [&](int x, int y) { return points[y * stride + 4 * x + 3] > 128; };
	return isSolid(0, height / 2) && isSolid(width - 1, height / 2) && isSolid(width / 2, 0) &&
		   isSolid(width / 2, height - 1);
}

}

void blur(pugi::xml_node drawing, const std::string &definitions, const Rect &box)
{
	std::ostringstream text;
	drawing.print(text, "", pugi::format_raw);
	const Piece piece = {text.str(), definitions};
	// What has no edges gets room to fade away.
	const Rect room = fills(blurred(piece, box)) ? box : shrunk(box, 1.2);
	drawing.remove_children();
	Pen::add(drawing, "image",
		{{"x", number(room.x)}, {"y", number(room.y)}, {"width", number(room.width)}, {"height", number(room.height)},
			{"preserveAspectRatio", "none"}, {"href", embedded(blurred(piece, room))}});
}

}
