#pragma once

#include <cairo.h>
#include <memory>

namespace stage {

/// Closes a cairo surface that nobody needs any more.
struct SurfaceCloser {
	void operator()(cairo_surface_t *surface) const { cairo_surface_destroy(surface); }
};
using Surface = std::unique_ptr<cairo_surface_t, SurfaceCloser>;

/// An empty sheet of so many points.
Surface emptySurface(cairo_format_t format, int width, int height);

}
