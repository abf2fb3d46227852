#pragma once

#include "stage/Clip.h"
#include "stage/Sketch.h"

#include <memory>

namespace stage {

/// A piece of art, or the halo around it, in pixels of the screen.
struct Picture {
	Raster raster;
	double scaleX = 1;
	double scaleY = 1;
	/// The part of the art that was drawn, in its own places.
	Rect window = {};
	bool isWhole = true;
	/// Counts its points for as long as it lives.
	std::shared_ptr<void> weight = {};

	std::size_t size() const { return raster.surface ? std::size_t(raster.width) * raster.height * 4 : 0; }
};

/// What shines in one colour around the shape of a picture, or from its edge inwards.
Picture shine(const Picture &of, const Glow &glow);
/// Each point gets something of those around it, or the edges of what is drawn coarsely would look like stairs.
void soften(const Raster &raster);

}
