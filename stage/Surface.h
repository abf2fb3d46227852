#pragma once

#include <cairo.h>
#include <cstddef>
#include <memory>
#include <mutex>
#include <vector>

namespace stage {

class Sheets;

/// Memory that was taken for one large picture alone.
struct Memory {
	void *begin = nullptr;
	std::size_t taken = 0;
	void *points = nullptr;
	/// How many bytes there are for points.
	std::size_t room = 0;
};

/// Closes a cairo surface that nobody needs any more, and gives its memory back to where it came from.
struct SurfaceCloser {
	void operator()(cairo_surface_t *surface) const;

	Memory memory = {};
	std::shared_ptr<Sheets> owner = {};
};
using Surface = std::unique_ptr<cairo_surface_t, SurfaceCloser>;

/// An empty sheet of so many points.
///
/// Pictures come and go, and between them there would soon be many gaps that nothing fits into. So large ones lie
/// outside the heap, which is left to those who draw: they need sheets for a moment, one after the other.
Surface emptySurface(cairo_format_t format, int width, int height);

/// Keeps a few sheets of pictures that were let go. To get new memory for a picture takes longer than to fill it.
class Sheets : public std::enable_shared_from_this<Sheets> {
public:
	~Sheets();

	/// A sheet that may still show an earlier picture.
	Surface take(cairo_format_t format, int width, int height);
	void giveBack(const Memory &memory);

private:
	std::mutex mutex;
	std::vector<Memory> spare;
};

}
