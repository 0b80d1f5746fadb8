#pragma once

#include "core/singletons/SingletonMonoBehaviour.h"

namespace Presentation {

// Lets the device tremble on a few moments of play, when the player has vibration on.
class HapticsManager : public QuillonCore::Utilities::Singletons::SingletonMonoBehaviour<HapticsManager> {
 public:
  bool VibrationEnabled() const { return _vibrationEnabled; }
  void SetVibrationEnabled(bool enabled) { _vibrationEnabled = enabled; }

  // Intensity from 0 to 1.
  void Vibrate(float durationInSeconds, float intensity, float iOSSharpness);

 private:
  bool _vibrationEnabled = false;  // until the settings say otherwise
};

}  // namespace Presentation
