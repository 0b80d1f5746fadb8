/*
 * Passes a tremble's three numbers on to the device unchanged, but only while vibration is
 * enabled.
 */
#include "screens/HapticsManager.h"

#include "framework/haptics/Vibrator.h"

namespace Screens {

void HapticsManager::Vibrate(float durationInSeconds, float intensity, float iOSSharpness) {
  if (_vibrationEnabled) {
    Quillon::Vibrator::Vibrate(durationInSeconds, intensity, iOSSharpness);
  }
}

}  // namespace Screens
