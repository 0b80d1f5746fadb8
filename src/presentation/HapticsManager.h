#pragma once

#include "core/singletons/SingletonMonoBehaviour.h"
#include "engine/base/Describe.h"

namespace Presentation {

// A designer record: one kind of trembling.
struct HapticsConfiguration {
  float duration = 0.01f;  // seconds
  float intensity = 1;     // 0 to 1
  float iOSSharpness = 1;
};
BOOST_DESCRIBE_STRUCT(HapticsConfiguration, (), (duration, intensity, iOSSharpness))

// Lets the device tremble on a few moments of play, when the player has vibration on.
class HapticsManager : public QuillonCore::Utilities::Singletons::SingletonMonoBehaviour<HapticsManager> {
 public:
  bool VibrationEnabled() const { return _vibrationEnabled; }
  void SetVibrationEnabled(bool enabled) { _vibrationEnabled = enabled; }

  void ToggleVibration(bool vibrationOn) { SetVibrationEnabled(vibrationOn); }

  void Vibrate(const HapticsConfiguration& how) { Vibrate(how.duration, how.intensity, how.iOSSharpness); }
  // Intensity from 0 to 1.
  void Vibrate(float durationInSeconds, float intensity, float iOSSharpness);

 private:
  bool _vibrationEnabled = false;  // until the settings say otherwise
};

}  // namespace Presentation
