/*
 * Compares floats with a tolerance that grows with their size: around 1000 it is about 0.001.
 */
#pragma once

#include <algorithm>
#include <cmath>
#include <limits>

namespace Quillon {

// Equal but for rounding.
inline bool NearlyEqual(float a, float b) {
  const float largest = std::max(std::abs(a), std::abs(b));
  // The tiny floor keeps the limit above zero, so that 0 equals 0 under "<".
  return std::abs(a - b) < std::max(1e-6f * largest, 8 * std::numeric_limits<float>::denorm_min());
}

}  // namespace Quillon
