/*
 * Keeps the attention icon and the progress ring of the home button in line with the adventure. A
 * change of connection goes to the base class first and then refreshes the icon, because the icon
 * depends on the connection too.
 */
#include "liveops/river/views/RiverAdventureHomeButton.h"

#include "liveops/river/RiverAdventureController.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

RiverAdventureController& RiverAdventureHomeButton::River() const {
  return static_cast<RiverAdventureController&>(*ChallengeController);
}

void RiverAdventureHomeButton::HasInternetConnection(bool isConnected) {
  CollectingShowButton::HasInternetConnection(isConnected);
  SetWaitingStart(River().Data().waitingStart);
}

// Nothing here watches the lock or the clock: the icon is right as of this call, and a later
// change needs another one.
void RiverAdventureHomeButton::SetWaitingStart(bool show) {
  attentionIcon->SetActive(show && Metagame::AppTime::Get().OnlineTimeConnected() && !River().IsLocked());
}

void RiverAdventureHomeButton::AfterFlight(const Engine::Tween& sequence) {
  // Appended, so the ring fills after the flight. Progress is read now, not when the filling
  // starts.
  sequence.Append(
      progressBar->FillAmountAnimationSequence(River().Progress(), timings.fillProgressBarDuration));
}

}  // namespace LiveOps
