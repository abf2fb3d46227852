#pragma once

#include "stage/Clip.h"
#include "stage/Movie.h"

#include <cairo.h>
#include <map>
#include <optional>
#include <pugixml.hpp>

namespace stage {

/// Closes a cairo surface that nobody needs any more.
struct SurfaceCloser {
	void operator()(cairo_surface_t *surface) const { cairo_surface_destroy(surface); }
};
using Surface = std::unique_ptr<cairo_surface_t, SurfaceCloser>;

/// A piece of art as pixels, and where its upper left corner lies in places of the art times the scale.
struct Raster {
	Surface surface;
	double x = 0;
	double y = 0;
	int width = 0;
	int height = 0;
	/// No part of what lies behind it can be seen.
	bool opaque = false;
};

/// A piece of drawing that always appears as a whole. librsvg draws it from a small document of its own: the piece and
/// what it refers to.
class Art {
public:
	/// What fill, colour and lettering the groups around it hand down.
	using Style = std::map<std::string, std::string>;

	enum class Kind {
		drawing,
		/// Its own transform is kept by whoever places it.
		placed,
		text,
	};

	Art(const Movie::Content &movie, std::vector<pugi::xml_node> elements, Kind kind, Style style);

	/// The same text field with other words.
	std::shared_ptr<Art> saying(const std::string &words) const;
	std::string words() const;

	/// The box around all that is drawn.
	const Rect &box() const;
	/// Draws the part that lies in a window, in the art's own places.
	Raster draw(double scaleX, double scaleY, const Rect &window) const;

	/// All that is drawn, as if nothing of it were transparent: a byte a point, above `solid` where something is.
	const Raster &shape() const;
	static constexpr unsigned char solid = 64;
	/// Whether the art has its shape at that place, however transparent it is.
	bool covers(Point place) const;

private:
	std::string markup(double letterScale) const;
	/// What librsvg reads, as large as that room in places of the art.
	std::string document(double letterScale, const Rect &room) const;
	double letterScale() const;

	const Movie::Content &movie;
	std::vector<pugi::xml_node> elements;
	Kind kind;
	Style style;
	std::optional<std::string> otherWords;
	mutable std::optional<double> fitted;
	mutable std::optional<Rect> measured;
	mutable std::optional<Raster> shapeDrawn;
};

}
