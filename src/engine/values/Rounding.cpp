#include "engine/values/Rounding.h"

#include "engine/base/Errors.h"

namespace Engine {

double Round(double value, int decimals) {
  if (decimals < 0 || decimals > 15) {
    throw OutOfRangeError("decimals");
  }
  if (std::abs(value) >= 1e16) {
    return value;  // has no decimals, and scaling it could overflow
  }
  double factor = std::pow(10.0, decimals);
  return std::nearbyint(value * factor) / factor;
}

}  // namespace Engine
