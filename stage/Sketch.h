#pragma once

#include "stage/Rect.h"
#include "stage/Surface.h"

#include <optional>
#include <string>

namespace stage {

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

/// A piece of art as a text of its own, with all that it refers to. It knows nothing of its movie, so that any thread
/// can have librsvg draw it.
class Sketch {
public:
	/// Words that are too wide for their room get smaller letters; they shrink towards the place where they begin.
	struct Lettering {
		Point begin;
		double room = 0;
	};
	struct Size {
		/// The box around all that is drawn.
		Rect box;
		double letterScale = 1;
	};

	Sketch(std::string piece, std::string references, std::optional<Lettering> lettering = {})
		: piece(std::move(piece)), references(std::move(references)), lettering(lettering)
	{
	}

	Size measure() const;
	/// Draws the part that lies in a window, in the art's own places. If solid, nothing of it is transparent.
	Raster draw(const Size &size, double scaleX, double scaleY, const Rect &window, bool isSolid = false) const;
	/// Touches beyond the stage and a little more are of no interest; long strips may scroll, though.
	static constexpr Rect touchable = {-800, -500, 2400, 4500};
	/// What is drawn in a window, as if nothing of it were transparent: a byte a point.
	Raster shape(const Size &size, const Rect &window = touchable) const;

private:
	/// What librsvg reads, as large as that room in places of the art.
	std::string document(double letterScale, const Rect &room) const;
	Rect box(double letterScale) const;

	std::string piece;
	std::string references;
	std::optional<Lettering> lettering;
};

}
