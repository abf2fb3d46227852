#pragma once

#include "stage/Rect.h"

#include <cairo.h>

namespace stage {

/// Where a point comes to lie.
Point through(const cairo_matrix_t &matrix, Point point);
/// The smallest upright box around a box that is seen through a transform.
Rect through(const cairo_matrix_t &matrix, const Rect &box);
/// What lies inside comes first, then what lies around it.
cairo_matrix_t operator*(const cairo_matrix_t &inner, const cairo_matrix_t &outer);

}
