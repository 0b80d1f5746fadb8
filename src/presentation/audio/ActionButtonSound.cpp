/*
 * Asks the audio manager for the action sound whenever the button beside it is clicked. Without a
 * manager the click is silent, and destruction takes the listener off again.
 */
#include "presentation/audio/ActionButtonSound.h"

#include "engine/ui/Button.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Presentation {

void ActionButtonSound::OnCreate() {
  Need<Engine::Button>().onClick.Add(this, &ActionButtonSound::Play);
}

void ActionButtonSound::OnDestroy() {
  if (auto* button = Get<Engine::Button>()) button->onClick.Remove(this, &ActionButtonSound::Play);
}

void ActionButtonSound::Play() {
  if (auto manager = LwkAudioManager::Get()) manager->ActionButtonPressed();
}

}  // namespace Presentation
