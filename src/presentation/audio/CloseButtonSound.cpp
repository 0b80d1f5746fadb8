/*
 * Asks the audio manager for the closing sound whenever the button beside it is clicked. Without a
 * manager nothing is heard, and destruction removes the listener.
 */
#include "presentation/audio/CloseButtonSound.h"

#include "engine/ui/Button.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Presentation {

void CloseButtonSound::OnCreate() {
  Need<Engine::Button>().onClick.Add(this, &CloseButtonSound::Play);
}

void CloseButtonSound::OnDestroy() {
  if (auto* button = Get<Engine::Button>()) button->onClick.Remove(this, &CloseButtonSound::Play);
}

void CloseButtonSound::Play() {
  if (auto manager = LwkAudioManager::Get()) manager->CloseButtonPressed();
}

}  // namespace Presentation
