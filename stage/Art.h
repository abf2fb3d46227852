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
	using Style = std::map<std::string, std::string>;

	enum class Kind {
		drawing,
		/// Its own transform is kept by whoever places it.
		placed,
		text,
	};

	Art(const Movie::Content &movie, std::vector<pugi::xml_node> elements, Kind kind);

	/// The same text field with other words.
	std::shared_ptr<Art> saying(const std::string &words) const;
	std::string words() const;

	/// The box around all that is drawn.
	const Rect &box(const Style &style) const;
	/// Draws the part that lies in a window, in the art's own places.
	Raster draw(const Style &style, double scaleX, double scaleY, const Rect &window) const;
	/// All that is drawn, as if nothing of it were transparent; a byte a pixel, above `solid` where something is.
	const Raster &shape(const Style &style) const;
	static constexpr double shapeScale = 1;
	static constexpr unsigned char solid = 64;
	/// Whether the art has its shape at that place, however transparent it is.
	bool covers(Point place, const Style &style) const;

private:
	std::string document(const Style &style) const;
	void fitWords(const Style &style) const;

	const Movie::Content &movie;
	std::vector<pugi::xml_node> elements;
	Kind kind;
	std::optional<std::string> otherWords;
	mutable double wordsScale = 1;
	mutable std::map<Style, Rect> boxes;
	mutable std::map<Style, Raster> shapes;
};

}
