/*
 * Lets an event's main screen turn a button into one that plays the popup sound and opens the info
 * view.
 */
#include "liveops/views/ChallengeMainPanel.h"

#include "liveops/BaseChallengeController.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

void ChallengeMainPanel::OpenInfoWith(Engine::Button& button) {
  button.onClick.Add(this, [this] {
    Presentation::LwkAudioManager::Get()->PopupOpenButtonPressed();
    challengeController->ShowInfoView(false);
  });
}

}  // namespace LiveOps
