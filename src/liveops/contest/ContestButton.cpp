/*
 * Sets a contest button's marks from the lock, the connection and the record's `waitingStart`. A
 * change of connection ends in SetWaitingStart too, so the marks follow one rule whichever way
 * they are refreshed.
 */
#include "liveops/contest/ContestButton.h"

#include "liveops/BaseChallengeController.h"
#include "liveops/contest/ContestDataManager.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

void ContestButton::HasInternetConnection(bool isConnected) {
  CollectingShowButton::HasInternetConnection(isConnected);
  SetWaitingStart(dynamic_cast<ContestDataManager&>(ChallengeController->GetDataManager()).waitingStart);
}

void ContestButton::SetWaitingStart(bool waiting) {
  const bool locked = ChallengeController->IsLocked();
  // Only when the icon disagrees with the lock, so repeated calls don't show it anew.
  if (lockIcon->ActiveSelf() != locked) ShowLock();
  const bool marked = !locked && Metagame::AppTime::Get().OnlineTimeConnected();
  ShowMarks(marked && waiting, marked && !waiting);
}

}  // namespace LiveOps
