/*
 * Replaces the contents of a drawing with a small, soft picture of them. blur writes the drawing
 * out as text, blurred paints that text with few points and softens it, and fills decides whether
 * it must be painted again with more room around it. The result is embedded without its rim and
 * stretched over the room.
 */
#include "movies/drawing/Blur.h"

#include "movies/drawing/Pen.h"
#include "movies/drawing/Raster.h"
#include "stage/Picture.h"

#include <algorithm>
#include <cmath>
#include <sstream>

namespace movies {

namespace {

/// A drawing, and what it needs from its movie's library.
struct Piece {
	std::string drawing;
	std::string definitions;
};

stage::Raster blurred(const Piece &piece, const Rect &box)
{
	constexpr double longerSide = 80;
	constexpr double leastSide = 13;
	constexpr int passes = 11;
	// The first point begins in the corner.
	const std::string moved = "<g transform=\"" + translate({-box.x, -box.y}) + "\">" + piece.drawing + "</g>";
	const Rect room = {0, 0, box.width, box.height};
	// The longer side gets 80 points, unless the shorter one would then have fewer than 13. A box
	// of 400 by 40 takes 13 / 40 = 0.325 rather than 0.2, and becomes 130 by 13 points.
	const double scale =
		std::max(longerSide / std::max(box.width, box.height), leastSide / std::min(box.width, box.height));
	// Each side is rounded to whole points, so the two scales may differ a little.
	const double scaleX = std::round(box.width * scale) / box.width;
	const double scaleY = std::round(box.height * scale) / box.height;
	stage::Raster picture = stage::Sketch(moved, piece.definitions).draw({room}, scaleX, scaleY, room);
	for (int pass = 0; pass < passes; ++pass)
		stage::soften(picture);
	return picture;
}

/// Whether it goes on to all its edges, as paintings do.
bool fills(const stage::Raster &picture)
{
	const unsigned char *points = cairo_image_surface_get_data(picture.surface.get());
	const int stride = cairo_image_surface_get_stride(picture.surface.get());
	// The fourth byte of a point is its alpha where the low byte comes first. Only the middle of
	// each edge is asked, so round corners don't matter.
	const auto isSolid = [&](int x, int y) { return points[y * stride + 4 * x + 3] > 128; };
	const int right = picture.width - 1;
	const int below = picture.height - 1;
	return isSolid(0, below / 2) && isSolid(right, below / 2) && isSolid(right / 2, 0) && isSolid(right / 2, below);
}

/// The outermost points never get soft.
stage::Surface withoutRim(const stage::Raster &picture)
{
	// This is a window onto the same points and no copy; 80 by 40 points become 78 by 38.
	return stage::Surface(
		cairo_surface_create_for_rectangle(picture.surface.get(), 1, 1, picture.width - 2, picture.height - 2));
}

}

void blur(pugi::xml_node drawing, const std::string &definitions, const Rect &box)
{
	std::ostringstream text;
	drawing.print(text, "", pugi::format_raw);
	const Piece piece = {text.str(), definitions};
	Rect room = box;
	stage::Raster picture = blurred(piece, room);
	if (!fills(picture)) {
		// What has no edges gets room to fade away.
		room = shrunk(box, 1.2);
		picture = blurred(piece, room);
	}
	// The children can go only now that their text has been taken.
	drawing.remove_children();
	Pen::add(drawing, "image",
		{{"x", number(room.x)}, {"y", number(room.y)}, {"width", number(room.width)}, {"height", number(room.height)},
			{"preserveAspectRatio", "none"}, {"href", embedded(withoutRim(picture))}});
}

}
