/*
 * Drives Android's vibrator service through the bridge. The constructor asks the device once what
 * it can do and keeps the answers, and Vibrate then picks the call that suits them. Devices with
 * VibrationEffect get an effect with an amplitude, older ones only a duration.
 */
#include "framework/haptics/AndroidVibrator.h"

#include <algorithm>

#include "engine/values/Rounding.h"
#include "framework/Debug.h"
#include "platform/bridge/Bridge.h"

namespace Haptics::Implementations::Android {

using Platform::Bridge;
using Platform::BridgeValue;

namespace {

constexpr const char* VibrationEffect = "android.os.VibrationEffect";
// VibrationEffect came with API level 26, so asking for the class at 25 or below would fail.
constexpr int LastLevelWithoutEffects = 25;

}  // namespace

Vibrator::Vibrator() {
  Bridge& bridge = Bridge::Current();
  _supportsVibrationEffect =
      bridge.Get("android.os.Build$VERSION", "SDK_INT").As<int>() > LastLevelWithoutEffects;
  const BridgeValue::Object activity = bridge.CurrentActivity();
  // Without an activity there is no way to the service, and the vibrator stays unsupported.
  if (!activity) return;
  const BridgeValue service = bridge.Call(activity, "getSystemService", {"vibrator"});
  if (!service.IsNull()) _vibrator = service.As<BridgeValue::Object>();
  if (_supportsVibrationEffect) {
    _defaultAmplitude = std::clamp(bridge.Get(VibrationEffect, "DEFAULT_AMPLITUDE").As<int>(), 1, 255);
    _hasAmplitudeControl = _vibrator && bridge.Call(_vibrator, "hasAmplitudeControl").As<bool>();
  }
  // The handle is tested first, so that no call goes to a missing service.
  _isSupported = _vibrator && bridge.Call(_vibrator, "hasVibrator").As<bool>();
}

void Vibrator::Vibrate(float duration, float intensity, float) {
  try {
    Bridge& bridge = Bridge::Current();
    // Android takes a 64-bit count of milliseconds: 0.5 seconds become 500.
    const auto milliseconds = Engine::RoundToWhole<std::int64_t>(duration * 1000);
    if (_supportsVibrationEffect) {
      bridge.Call(_vibrator, "vibrate",
                  {bridge.Call(VibrationEffect, "createOneShot", {milliseconds, AmplitudeOf(intensity)})});
    } else {
      bridge.Call(_vibrator, "vibrate", {milliseconds});
    }
  } catch (const std::exception&) {
    Quillon::Debug::LogError("Failed to run vibrator");
  }
}

int Vibrator::AmplitudeOf(float intensity) const {
  // Maps 0 to 1 onto the 1 to 255 that a one-shot effect accepts: 0 gives 1, 0.5 gives 0.5 * 254 +
  // 1 = 128, and 1 gives 255.
  return _hasAmplitudeControl ? Normalize(intensity, 0, 1, 1, 255) : _defaultAmplitude;
}

int Vibrator::Normalize(float val, float valMin, float valMax, float min, float max) {
  // valMin and valMax must differ, as their distance is the divisor.
  return Engine::ToWhole((val - valMin) / (valMax - valMin) * (max - min) + min);
}

void Vibrator::EngineVibrate() {
  if (_isSupported) Vibrate(0.5f, 1, 0);
}

void Vibrator::Cancel() {
  if (_isSupported) Bridge::Current().Call(_vibrator, "cancel");
}

}  // namespace Haptics::Implementations::Android
