#include "stage/Surface.h"

#include <cstdlib>
#include <cstring>
#include <sys/mman.h>

namespace stage {

/// Memory comes in pages, and it takes longer to get the thousand small ones of a full screen than to draw on them. So a
/// large sheet asks for huge ones.
Surface emptySurface(cairo_format_t format, int width, int height)
{
	constexpr std::size_t hugePage = 2 << 20;
	const int stride = cairo_format_stride_for_width(format, width);
	const std::size_t size = stride > 0 && height > 0 ? std::size_t(stride) * height : 0;
	void *points = nullptr;
	if (size < hugePage || posix_memalign(&points, hugePage, size) != 0)
		return Surface(cairo_image_surface_create(format, width, height));
	madvise(points, size, MADV_HUGEPAGE);
	std::memset(points, 0, size);
	static constexpr cairo_user_data_key_t memory = {};
	Surface surface(
		cairo_image_surface_create_for_data(static_cast<unsigned char *>(points), format, width, height, stride));
	cairo_surface_set_user_data(surface.get(), &memory, points, std::free);
	return surface;
}

}
