/*
 * Takes memory for cairo's pictures and gives it back when a Surface closes. Large pictures lie in
 * mappings of their own, others in memory that cairo takes itself. A mapping from emptySurface()
 * is unmapped on closing, while one from Sheets::take() returns through giveBack() and may serve a
 * later take(). A Surface on such a sheet shares its Sheets, which thus outlive it.
 */
#include "stage/Surface.h"

#include <algorithm>
#include <numeric>
#include <optional>
#include <sys/mman.h>
#include <utility>

namespace stage {

namespace {

std::size_t sizeOf(cairo_format_t format, int width, int height)
{
	const int stride = cairo_format_stride_for_width(format, width);
	return stride > 0 && height > 0 ? std::size_t(stride) * height : 0;
}

/// None for small pictures, nor when there is no more memory.
std::optional<Memory> newMemory(std::size_t size)
{
	constexpr std::size_t large = 128 * 1024;
	constexpr std::size_t hugePage = 2 << 20;
	// The extra 2 MB let the points begin at a multiple of 2 MB: a mapping at 3 MB gets its points
	// at 4 MB.
	std::size_t room = size + hugePage;
	void *memory = MAP_FAILED;
	if (size >= large)
		memory = mmap(nullptr, room, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
	if (memory == MAP_FAILED)
		return {};
	// It takes longer to get a thousand small pages, one by one, than to draw on them.
	void *points = memory;
	std::align(hugePage, size, points, room);
	madvise(points, size, MADV_HUGEPAGE);
	madvise(points, size, MADV_POPULATE_WRITE);
	// std::align has lessened room by what it skipped, so the whole length for munmap() is added
	// up anew.
	return Memory{memory, size + hugePage, points, size};
}

void letGo(const Memory &memory)
{
	munmap(memory.begin, memory.taken);
}

Surface surfaceOn(
	const Memory &memory, cairo_format_t format, int width, int height, std::shared_ptr<Sheets> owner = {})
{
	return {cairo_image_surface_create_for_data(static_cast<unsigned char *>(memory.points), format, width, height,
				cairo_format_stride_for_width(format, width)),
		SurfaceCloser{memory, std::move(owner)}};
}

}

void SurfaceCloser::operator()(cairo_surface_t *surface) const
{
	// After this cairo no longer touches the points, whoever else still refers to the surface, so
	// their memory may go.
	cairo_surface_finish(surface);
	cairo_surface_destroy(surface);
	if (owner)
		owner->giveBack(memory);
	else if (memory.begin)
		letGo(memory);
}

Surface emptySurface(cairo_format_t format, int width, int height)
{
	const auto memory = newMemory(sizeOf(format, width, height));
	return memory ? surfaceOn(*memory, format, width, height)
				  : Surface(cairo_image_surface_create(format, width, height));
}

Sheets::~Sheets()
{
	std::ranges::for_each(spare, letGo);
}

Surface Sheets::take(cairo_format_t format, int width, int height)
{
	const std::size_t size = sizeOf(format, width, height);
	std::unique_lock lock(mutex);
	// Much larger ones are left to larger pictures.
	const auto fits = [&](const Memory &memory) { return memory.room >= size && memory.room / 2 < size; };
	// For 3 MB, a spare sheet of 3 MB up to just under 6 MB will do.
	if (const auto found = std::ranges::find_if(spare, fits); found != spare.end()) {
		const Memory memory = *found;
		spare.erase(found);
		return surfaceOn(memory, format, width, height, shared_from_this());
	}
	lock.unlock();
	const auto memory = newMemory(size);
	return memory ? surfaceOn(*memory, format, width, height, shared_from_this())
				  : Surface(cairo_image_surface_create(format, width, height));
}

void Sheets::giveBack(const Memory &memory)
{
	constexpr std::size_t most = 8 << 20;
	const std::scoped_lock lock(mutex);
	// With 6 MB spare, 3 MB more would make 9, so they are unmapped; exactly 8 MB in all may stay.
	const auto add = [](std::size_t sum, const Memory &one) { return sum + one.room; };
	if (std::accumulate(spare.begin(), spare.end(), memory.room, add) > most)
		letGo(memory);
	else
		spare.push_back(memory);
}

}
