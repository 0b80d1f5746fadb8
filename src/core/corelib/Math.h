#pragma once

#include <cmath>

namespace Corvanto::Core {

class Math {
 public:
  static constexpr float Epsilon = 1e-5f;
  static constexpr float SqrEpsilon = 1e-10f;

  // What is above the next lower whole number: 0.75 for -0.25.
  static float Frac(float x) { return static_cast<float>(x - std::floor(static_cast<double>(x))); }

  // `value`, but no further from the previous one than the limits allow.
  static float RateLimit(float prevValue, float value, float posRateLimit, float negRateLimit) {
    const float change = value - prevValue;
    if (change > posRateLimit) {
      return prevValue + posRateLimit;
    }
    if (change < -negRateLimit) {
      return prevValue - negRateLimit;
    }
    return value;
  }
};

}  // namespace Corvanto::Core
