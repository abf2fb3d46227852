/*
 * Packs a raster's points with zstd and brings them back on a surface from the Sheets. Failure
 * shows in the result: packing leaves no bytes, and unpacking returns an empty Raster.
 */
#include "stage/PackedRaster.h"

#include <zstd.h>

namespace stage {

/// Speed counts more than the last kilobyte.
static constexpr int effort = 1;

static std::size_t sizeOf(cairo_surface_t *surface, int height)
{
	return std::size_t(cairo_image_surface_get_stride(surface)) * height;
}

PackedRaster::PackedRaster(const Raster &raster)
	: x(raster.x), y(raster.y), width(raster.width), height(raster.height), opaque(raster.opaque)
{
	const std::size_t size = sizeOf(raster.surface.get(), height);
	// Room for the worst case, cut down afterwards to what was used.
	bytes.resize(ZSTD_compressBound(size));
	const std::size_t packed =
		ZSTD_compress(bytes.data(), bytes.size(), cairo_image_surface_get_data(raster.surface.get()), size, effort);
	bytes.resize(ZSTD_isError(packed) ? 0 : packed);
	bytes.shrink_to_fit();
}

Raster PackedRaster::unpack(Sheets &sheets) const
{
	Raster raster;
	raster.surface = sheets.take(CAIRO_FORMAT_ARGB32, width, height);
	const std::size_t size = sizeOf(raster.surface.get(), height);
	unsigned char *points = cairo_image_surface_get_data(raster.surface.get());
	// The size comes from the new surface's stride, so points packed with rows of another length
	// are refused.
	if (!points || ZSTD_decompress(points, size, bytes.data(), bytes.size()) != size)
		return {};
	// Cairo has to be told that its points were written directly.
	cairo_surface_mark_dirty(raster.surface.get());
	raster.x = x;
	raster.y = y;
	raster.width = width;
	raster.height = height;
	raster.opaque = opaque;
	return raster;
}

}
