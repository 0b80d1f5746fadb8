#pragma once

#include <cmath>
#include <concepts>
#include <limits>

namespace Engine {

// To the nearest whole number, halves to the even neighbour: 0.5 gives 0, 1.5 gives 2.
template <std::floating_point Number>
Number Round(Number value) {
  return std::nearbyint(value);
}

// The same at a number of decimals (0 to 15).
double Round(double value, int decimals);

// Cuts the fraction off. What doesn't fit becomes the nearest value that does; not-a-number becomes 0.
template <std::integral Whole = int>
Whole ToWhole(double value) {
  using Limits = std::numeric_limits<Whole>;
  if (std::isnan(value)) {
    return 0;
  }
  if (value <= static_cast<double>(Limits::min())) {
    return Limits::min();
  }
  // The largest 64-bit values round up as doubles, hence "not below" instead of "above".
  if (value >= static_cast<double>(Limits::max())) {
    return Limits::max();
  }
  return static_cast<Whole>(value);
}

template <std::integral Whole = int>
Whole RoundToWhole(double value) {
  return ToWhole<Whole>(Round(value));
}
template <std::integral Whole = int>
Whole FloorToWhole(double value) {
  return ToWhole<Whole>(std::floor(value));
}
template <std::integral Whole = int>
Whole CeilToWhole(double value) {
  return ToWhole<Whole>(std::ceil(value));
}

}  // namespace Engine
