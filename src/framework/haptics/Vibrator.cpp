/*
 * Passes requests to one shared provider, which is made no earlier than the first call that needs
 * it.
 */
#include "framework/haptics/Vibrator.h"

#include <memory>

#include "engine/base/Math.h"
#include "engine/base/Run.h"
#include "framework/haptics/VibratorProviderFactory.h"

namespace Quillon {

IVibratorProvider& Vibrator::Provider() {
  struct State {
    std::unique_ptr<IVibratorProvider> provider = VibratorProviderFactory::CreateVibratorProvider();
  };
  static Engine::RunLocal<State> state;
  return *state->provider;
}

void Vibrator::Vibrate(float durationInSeconds, float intensity, float iOSSharpness) {
  // A zero duration is dropped before the provider is asked, so it doesn't cause one to be made.
  if (durationInSeconds == 0 || !IsSupported()) return;
  Provider().Vibrate(durationInSeconds, Engine::Clamp01(intensity), iOSSharpness);
}

}  // namespace Quillon
