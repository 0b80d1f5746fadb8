/*
 * Decides when the home button asks for attention.
 */
#include "liveops/jigsaw/JigsawHomeButton.h"

#include "liveops/jigsaw/JigsawController.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

void JigsawHomeButton::HasInternetConnection(bool isConnected) {
  CollectingShowButton::HasInternetConnection(isConnected);
  // Asked again when the connection changes, as the icon depends on being online.
  SetWaitingStart(Controller<JigsawController>().Data().WantsAttention());
}

void JigsawHomeButton::SetWaitingStart(bool show) {
  // A locked challenge or a missing connection hides the icon, whatever the caller wants.
  attentionIcon->SetActive(show && Metagame::AppTime::Get().OnlineTimeConnected() &&
                           !ChallengeController->IsLocked());
}

void JigsawHomeButton::SetWillAnimateAndCollectablesAmount() {
  if (!WillAnimate()) SetWillAnimate();
}

}  // namespace LiveOps
