#include "stage/Picture.h"

#include <algorithm>

namespace stage {

namespace {

/// Cells of a picture that lie side by side: its rows or its columns.
struct Lines {
	int count;
	int length;
	/// From one line to the next, and from one cell of a line to the next.
	std::size_t apart;
	std::size_t step;
};

/// Gives each cell the mean of those up to that far away on its line.
void blur(std::vector<unsigned> &cells, const Lines &lines, int reach)
{
	const int span = 2 * reach + 1;
	std::vector<unsigned> means(lines.length);
	for (int number = 0; number < lines.count; ++number) {
		unsigned *line = cells.data() + number * lines.apart;
		unsigned sum = 0;
		for (int ahead = 0; ahead < lines.length + reach; ++ahead) {
			if (ahead < lines.length)
				sum += line[ahead * lines.step];
			if (ahead >= span)
				sum -= line[(ahead - span) * lines.step];
			if (ahead >= reach)
				means[ahead - reach] = sum / span;
		}
		for (int cell = 0; cell < lines.length; ++cell)
			line[cell * lines.step] = means[cell];
	}
}

/// How opaque a picture is in each cell of so many pixels each way, with a margin around it.
std::vector<unsigned> cover(const Raster &of, int cellSize, int margin, int width, int height)
{
	std::vector<unsigned> cells(std::size_t(width) * height);
	const unsigned char *from = cairo_image_surface_get_data(of.surface.get());
	const int stride = cairo_image_surface_get_stride(of.surface.get());
	for (int y = 0; y < of.height; ++y)
		for (int x = 0; x < of.width; ++x) {
			unsigned &cell = cells[std::size_t(y / cellSize + margin) * width + x / cellSize + margin];
			cell = std::max<unsigned>(cell, from[y * stride + 4 * x + 3]);
		}
	return cells;
}

/// A picture in the colour of the glow, as opaque as the cells say.
Surface paint(const std::vector<unsigned> &cells, int width, int height, const Glow &glow)
{
	const double strength = glow.strength * glow.alpha;
	Surface surface = emptySurface(CAIRO_FORMAT_ARGB32, width, height);
	unsigned char *to = cairo_image_surface_get_data(surface.get());
	const int stride = cairo_image_surface_get_stride(surface.get());
	for (int y = 0; y < height; ++y)
		for (int x = 0; x < width; ++x) {
			const unsigned alpha = std::min(255u, unsigned(cells[std::size_t(y) * width + x] * strength));
			unsigned char *pixel = to + y * stride + 4 * x;
			for (int channel = 0; channel < 3; ++channel)
				pixel[channel] = (glow.colour >> 8 * channel & 0xFF) * alpha / 255;
			pixel[3] = alpha;
		}
	cairo_surface_mark_dirty(surface.get());
	return surface;
}

}

Picture shine(const Picture &of, const Glow &glow)
{
	// A halo is soft all over, but what shines inwards ends at a sharp edge.
	const int cellSize = glow.isInner ? 1 : 2;
	const int reach = std::max(1, int(glow.blur * of.scaleX / cellSize / 2));
	const int margin = 2 * reach + 1;
	const int width = of.raster.width / cellSize + 2 * margin + 1;
	const int height = of.raster.height / cellSize + 2 * margin + 1;
	const std::vector<unsigned> shape = cover(of.raster, cellSize, margin, width, height);
	std::vector<unsigned> cells = shape;
	for (int pass = 0; pass < 2; ++pass) {
		blur(cells, {height, width, std::size_t(width), 1}, reach);
		blur(cells, {width, height, 1, std::size_t(width)}, reach);
	}
	if (glow.isInner)
		std::ranges::transform(
			cells, shape, cells.begin(), [](unsigned near, unsigned own) { return (255 - near) * own / 255; });
	Raster raster = {paint(cells, width, height, glow), of.raster.x / cellSize - margin,
		of.raster.y / cellSize - margin, width, height};
	return {std::move(raster), of.scaleX / cellSize, of.scaleY / cellSize, of.window, of.isWhole};
}

/// The outermost points stay as they are: beyond them is nothing.
void soften(const Raster &raster)
{
	cairo_surface_flush(raster.surface.get());
	unsigned char *points = cairo_image_surface_get_data(raster.surface.get());
	const int stride = cairo_image_surface_get_stride(raster.surface.get());
	std::vector<unsigned> cells(std::size_t(raster.width) * raster.height);
	for (int channel = 0; channel < 4; ++channel) {
		const auto point = [&](int x, int y) -> unsigned char & { return points[y * stride + 4 * x + channel]; };
		for (int y = 0; y < raster.height; ++y)
			for (int x = 0; x < raster.width; ++x)
				cells[std::size_t(y) * raster.width + x] = point(x, y);
		blur(cells, {raster.height, raster.width, std::size_t(raster.width), 1}, 1);
		blur(cells, {raster.width, raster.height, 1, std::size_t(raster.width)}, 1);
		for (int y = 1; y + 1 < raster.height; ++y)
			for (int x = 1; x + 1 < raster.width; ++x)
				point(x, y) = cells[std::size_t(y) * raster.width + x];
	}
	cairo_surface_mark_dirty(raster.surface.get());
}

}
