/*
 * Fades the frost in and out and plays the freeze sounds along with it. Reports of an unchanged
 * clock state are ignored, so a repeated one neither restarts the fade nor the loop.
 */
#include "play/hud/FreezePowerUpAnimation.h"

#include "engine/motion/Views.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Play {

// A restart has only paused the last attempt's loop: the end of the next pause would bring it back.
void FreezePowerUpAnimation::SetupEvents() {
  if (const auto audio = Presentation::LwkAudioManager::Get()) audio->StopFreezeLoop();
  EnableAnimation(false, true);
}

void FreezePowerUpAnimation::OnTimerStateChanged(bool frozen) {
  if (frozen == _isEnabled) return;
  if (const auto audio = Presentation::LwkAudioManager::Get(); audio && frozen) {
    audio->FreezeStarted();
    audio->PlayFreezeLoop();
  } else if (audio) {
    audio->StopFreezeLoop();
    audio->FreezeEnded();
  }
  EnableAnimation(frozen, false);
}

void FreezePowerUpAnimation::EnableAnimation(bool enable, bool instant) {
  _isEnabled = enable;
  // A fade-in needs the canvas on from the start, while a fade-out leaves it on until OnComplete,
  // so that the frost does not vanish at once.
  if (enable) canvas->SetEnabled(true);
  for (const auto& particles : fallingParticles)
    particles->SetActive(enable);
  Engine::KillTweens(canvasGroup);
  Engine::Fade(*canvasGroup, enable ? 1 : 0, instant ? 0 : freezePowerUpFadeInDuration)
      .OnComplete(this, [this] { canvas->SetEnabled(_isEnabled); });
}

}  // namespace Play
