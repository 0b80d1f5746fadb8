/*
 * Switches the button between its attention mark for a waiting race and the rank for a running
 * one. A change of connection passes through the same choice, after the base class has done its
 * part. Locked or without online time, it shows neither.
 */
#include "liveops/race/CarRaceHomeButton.h"

#include "liveops/race/CarRaceController.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

void CarRaceHomeButton::HasInternetConnection(bool isConnected) {
  CollectingShowButton::HasInternetConnection(isConnected);
  SetWaitingStart(Controller<CarRaceController>().Data().waitingStart);
}

void CarRaceHomeButton::SetWaitingStart(bool waiting) {
  const bool locked = ChallengeController->IsLocked();
  // ShowLock runs when the icon and the real state disagree, not at each update.
  if (lockIcon->ActiveSelf() != locked) ShowLock();
  const bool marked = !locked && Metagame::AppTime::Get().OnlineTimeConnected();
  attentionIcon->SetActive(marked && waiting);
  rankText->Object().Parent()->SetActive(marked && !waiting);
}

}  // namespace LiveOps
