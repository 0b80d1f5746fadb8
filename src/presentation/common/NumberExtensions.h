#pragma once

#include <cmath>

namespace LoomwickCommon::Extensions {

class FloatExtensions {
 public:
  // From one range to another, also beyond its ends.
  static float Remap(float value, float inMin, float inMax, float outMin, float outMax) {
    return (value - inMin) / (inMax - inMin) * (outMax - outMin) + outMin;
  }
};

class IntExtensions {
 public:
  // Halves go away from zero.
  static int ToNearestMultiple(int value, int factor) {
    return factor * static_cast<int>(std::round(static_cast<double>(value) / factor));
  }
};

}  // namespace LoomwickCommon::Extensions
