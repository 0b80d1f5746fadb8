/*
 * Four edge offsets as floats, with the sums of opposite sides.
 */
#pragma once

namespace Quillon {

struct RectOffsetFloat {
  float left = 0, right = 0, top = 0, bottom = 0;

  float Vertical() const { return top + bottom; }
  float Horizontal() const { return left + right; }
};

}  // namespace Quillon
