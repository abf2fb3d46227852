#include "stage/Surface.h"

#include <sys/mman.h>

namespace stage {

void SurfaceCloser::operator()(cairo_surface_t *surface) const
{
	cairo_surface_finish(surface);
	cairo_surface_destroy(surface);
	if (memory)
		munmap(memory, size);
}

Surface emptySurface(cairo_format_t format, int width, int height)
{
	constexpr std::size_t large = 128 * 1024;
	constexpr std::size_t hugePage = 2 << 20;
	const int stride = cairo_format_stride_for_width(format, width);
	const std::size_t size = stride > 0 && height > 0 ? std::size_t(stride) * height : 0;
	std::size_t room = size + hugePage;
	void *memory = MAP_FAILED;
	if (size >= large)
		memory = mmap(nullptr, room, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
	if (memory == MAP_FAILED)
		return Surface(cairo_image_surface_create(format, width, height));

	// It takes longer to get a thousand small pages than to draw on them.
	const SurfaceCloser closer{memory, room};
	void *points = std::align(hugePage, size, memory, room);
	madvise(points, size, MADV_HUGEPAGE);
	return {cairo_image_surface_create_for_data(static_cast<unsigned char *>(points), format, width, height, stride),
		closer};
}

}
