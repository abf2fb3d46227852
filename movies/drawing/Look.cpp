/*
 * Renders a drawing into a small square grid, where each dot keeps how far it is covered and how
 * bright it is. The constructor fills the grid once, and the comparisons only read it, dot against
 * dot at the same place. That works because both grids have the same size, whatever the drawings
 * measured.
 */
#include "movies/drawing/Look.h"

#include "movies/drawing/Raster.h"

#include <algorithm>
#include <cmath>

namespace movies {

Look::Look(const std::string &drawing) : dots(size * size)
{
	const stage::Surface surface = rasterOf(drawing, CAIRO_FORMAT_ARGB32, size, size);
	const unsigned char *bytes = cairo_image_surface_get_data(surface.get());
	const int stride = cairo_image_surface_get_stride(surface.get());
	for (int index = 0; index < size * size; ++index) {
		// Cairo may pad its rows, so they are found by the stride and not by the width.
		const unsigned char *dot = bytes + index / size * stride + index % size * 4;
		dots[index] = {dot[3] / 255.0, (0.11 * dot[0] + 0.59 * dot[1] + 0.3 * dot[2]) / 255};
	}
}

/// Leaves differ along their whole edge, and heads by their ears alone: a reader sees either.
bool Look::hasOutlineOf(const Look &other) const
{
	// Two tests have to pass: the covers overlap by more than this share, and no square of 3 by 3
	// dots differs by more than 6.3 of its 9. The second catches a small feature that hardly
	// changes the overlap.
	constexpr double alike = 0.86;
	constexpr int corner = 3;
	constexpr double plain = 0.7 * corner * corner;
	const auto isAlike = [&](bool isTurnedOver) {
		const auto coverOf = [&](int x, int y) { return other.at(isTurnedOver ? size - 1 - x : x, y).cover; };
		double both = 0;
		double either = 0;
		for (int index = 0; index < size * size; ++index) {
			const int left = index % size;
			const int top = index / size;
			both += std::min(at(left, top).cover, coverOf(left, top));
			either += std::max(at(left, top).cover, coverOf(left, top));
			double difference = 0;
			for (int y = top; y < std::min(size, top + corner); ++y)
				for (int x = left; x < std::min(size, left + corner); ++x)
					difference += std::abs(at(x, y).cover - coverOf(x, y));
			if (difference > plain)
				return false;
		}
		return both > alike * either;
	};
	return isAlike(false) || isAlike(true);
}

template<class Visit>
static void visit(const Rect &part, const Visit &dot)
{
	// A part is given in shares of the picture and has to stay within 0 and 1, since at() checks
	// nothing. From 0.25 with a width of 0.5 it covers columns 10 to 29.
	for (int y = int(part.y * Look::size); y < int((part.y + part.height) * Look::size); ++y)
		for (int x = int(part.x * Look::size); x < int((part.x + part.width) * Look::size); ++x)
			dot(x, y);
}

double Look::differenceFrom(const Look &other, const Rect &part) const
{
	constexpr double noticed = 0.08;
	double seen = 0;
	double different = 0;
	visit(part, [&](int x, int y) {
		const Dot &own = at(x, y);
		const Dot &others = other.at(x, y);
		seen += std::max(own.cover, others.cover);
		different += std::abs(own.cover - others.cover) > 0.5 || std::abs(own.light - others.light) > noticed;
	});
	// At least 1, so that a part where neither shows anything gives 0 instead of a division by
	// zero.
	return different / std::max(1.0, seen);
}

double Look::filling(const Rect &part) const
{
	double filled = 0;
	int all = 0;
	visit(part, [&](int x, int y) {
		filled += at(x, y).cover;
		++all;
	});
	return filled / std::max(1, all);
}

}
