#include "liveops/ChallengeShowButton.h"

#include "screens/home/ButtonScreenManager.h"

namespace LiveOps {

void ChallengeShowButton::EnableOnScreen(bool ignoreRestrictions) {
  if (!ignoreRestrictions && Object().ActiveSelf() && IShouldBeActiveNow) return;
  IShouldBeActiveNow = true;
  _buttonScreenManager->TryToEnableDisabled(*this);
}

void ChallengeShowButton::DisableOnScreen(bool ignoreRestrictions) {
  if (!ignoreRestrictions && !Object().ActiveSelf() && !IShouldBeActiveNow) return;
  IShouldBeActiveNow = false;
  Object().SetActive(false);
  _buttonScreenManager->TryToEnableDisabled(*this);
}

}  // namespace LiveOps
