/*
 * Turns clicks on its object's button into a call of the derived class's Play, provided an audio
 * manager exists.
 */
#include "presentation/audio/ButtonSound.h"

#include "engine/ui/Button.h"

namespace Presentation {

void ButtonSound::OnCreate() {
  Need<Engine::Button>().onClick.Add(this, &ButtonSound::OnClick);
}

void ButtonSound::OnClick() {
  if (auto manager = LwkAudioManager::Get()) Play(*manager);
}

}  // namespace Presentation
