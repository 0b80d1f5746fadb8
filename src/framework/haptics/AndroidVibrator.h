#pragma once

#include "framework/haptics/IVibratorProvider.h"
#include "platform/bridge/BridgeValue.h"

namespace Haptics::Implementations::Android {

// Talks to the system's vibrator service.
class Vibrator final : public Quillon::IVibratorProvider {
 public:
  Vibrator();
  bool IsSupported() const override { return _isSupported; }
  void Vibrate(float duration, float intensity, float sharpness) override;
  void EngineVibrate();  // the plain buzz: half a second at full strength
  void Cancel();
  // From one range to another, cut to a whole number.
  static int Normalize(float val, float valMin, float valMax, float min, float max);

 private:
  int AmplitudeOf(float intensity) const;

  Platform::BridgeValue::Object _vibrator;  // none when the device has no such service
  int _defaultAmplitude = 255;              // where the strength can't be chosen
  bool _supportsVibrationEffect = false, _hasAmplitudeControl = false, _isSupported = false;
};

}  // namespace Haptics::Implementations::Android
