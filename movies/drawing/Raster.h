#pragma once

#include "stage/Surface.h"

#include <string>

namespace movies {

/// An SVG document as points, for whoever has to look at it; it fills that size. Throws where it can't be drawn.
stage::Surface rasterOf(const std::string &document, cairo_format_t format, double width, double height);

/// Points as the `href` of an `image` holds them.
std::string embedded(const stage::Surface &points);

}
