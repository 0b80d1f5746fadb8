#pragma once

#include "framework/haptics/IVibratorProvider.h"

namespace Quillon {

// Shakes the device for a moment.
class Vibrator {
 public:
  static bool IsSupported() { return Provider().IsSupported(); }
  // Intensity from 0 to 1.
  static void Vibrate(float durationInSeconds, float intensity, float iOSSharpness);

  static IVibratorProvider& Provider();
};

}  // namespace Quillon
