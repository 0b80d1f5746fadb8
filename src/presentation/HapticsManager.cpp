/*
 * Passes a vibration on to the device while the switch is on, and otherwise drops it.
 */
#include "presentation/HapticsManager.h"

#include "framework/haptics/Vibrator.h"

namespace Presentation {

void HapticsManager::Vibrate(float durationInSeconds, float intensity, float iOSSharpness) {
  if (_vibrationEnabled) {
    Quillon::Vibrator::Vibrate(durationInSeconds, intensity, iOSSharpness);
  }
}

}  // namespace Presentation
