/*
 * Ties the click of the button on the same object to the audio manager's popup sound. The handler
 * is removed on destruction, and without a manager a click does nothing.
 */
#include "presentation/audio/PopupOpenButtonSound.h"

#include "engine/ui/Button.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Presentation {

void PopupOpenButtonSound::OnCreate() {
  Need<Engine::Button>().onClick.Add(this, &PopupOpenButtonSound::Play);
}

void PopupOpenButtonSound::OnDestroy() {
  if (auto* button = Get<Engine::Button>()) button->onClick.Remove(this, &PopupOpenButtonSound::Play);
}

void PopupOpenButtonSound::Play() {
  if (auto manager = LwkAudioManager::Get()) manager->PopupOpenButtonPressed();
}

}  // namespace Presentation
