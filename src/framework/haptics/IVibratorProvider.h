/*
 * What a platform offers for shaking the device; callers ask IsSupported before they call Vibrate.
 */
#pragma once

namespace Quillon {

class IVibratorProvider {
 public:
  virtual ~IVibratorProvider() = default;
  virtual bool IsSupported() const = 0;
  virtual void Vibrate(float duration, float intensity, float sharpness) = 0;  // seconds; 0 to 1
};

}  // namespace Quillon
