#pragma once

#include "core/singletons/SingletonMonoBehaviour.h"

namespace Screens {

// Lets the device tremble on a few moments of play, when the player has vibration on.
class HapticsManager : public QuillonCore::Utilities::Singletons::SingletonMonoBehaviour<HapticsManager> {
 public:
  // Who makes the device tremble: seconds, intensity from 0 to 1, sharpness.
  Engine::CallbackList<float, float, float> vibrating;

  bool VibrationEnabled() const { return _vibrationEnabled; }
  void SetVibrationEnabled(bool enabled) { _vibrationEnabled = enabled; }

  void Vibrate(float durationInSeconds, float intensity, float iOSSharpness) {
    if (_vibrationEnabled) {
      vibrating(durationInSeconds, intensity, iOSSharpness);
    }
  }

 private:
  bool _vibrationEnabled = false;  // until the settings say otherwise
};

}  // namespace Screens
