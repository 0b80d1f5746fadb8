/*
 * Turns each click of its button into a flip of the toggle, with a sound if there is an audio
 * manager.
 */
#include "presentation/modals/SwitchToggle.h"

#include "presentation/audio/LwkAudioManager.h"

namespace Modals {

void SwitchToggle::OnStart() {
  ReferenceComponent()->onClick.Add(this, &SwitchToggle::Flip);
}

void SwitchToggle::Flip() {
  if (auto audio = Presentation::LwkAudioManager::Get()) audio->ActionButtonPressed();
  toggle->SetOn(!toggle->IsOn());
}

}  // namespace Modals
