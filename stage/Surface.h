#pragma once

#include <cairo.h>
#include <cstddef>
#include <memory>

namespace stage {

/// Closes a cairo surface that nobody needs any more, and gives back its memory if that was taken for it alone.
struct SurfaceCloser {
	void operator()(cairo_surface_t *surface) const;

	void *memory = nullptr;
	std::size_t size = 0;
};
using Surface = std::unique_ptr<cairo_surface_t, SurfaceCloser>;

/// An empty sheet of so many points.
///
/// Pictures come and go, and between them there would soon be many gaps that nothing fits into. So large ones lie
/// outside the heap, which is left to those who draw: they need sheets for a moment, one after the other.
Surface emptySurface(cairo_format_t format, int width, int height);

}
