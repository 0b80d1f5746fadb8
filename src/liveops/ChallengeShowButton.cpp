/*
 * Ties an event's button to its controller, the online-time status and the column it stands in.
 * Initialise comes first: it stores the controller and the manager that the other methods use. The
 * lock and the connection both decide whether openButton reacts, and the lock wins. Showing and
 * hiding set IShouldBeActiveNow and then call LayOutColumn.
 */
#include "liveops/ChallengeShowButton.h"

#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "liveops/BaseChallengeController.h"
#include "liveops/BaseChallengeProperties.h"
#include "metagame/time/AppTime.h"
#include "presentation/audio/LwkAudioManager.h"
#include "screens/home/ButtonScreenManager.h"

namespace LiveOps {

using Metagame::AppTime;

void ChallengeShowButton::Initialise(BaseChallengeController& controller,
                                     Screens::ButtonScreenManager& buttonScreenManager, int buttonPriority) {
  ChallengeController = controller;
  _buttonScreenManager = buttonScreenManager;
  ButtonPriority = buttonPriority;
  for (const auto& button : {openButton, lockIconButton}) {
    if (button) button->onClick.AddOnce(this, &ChallengeShowButton::OnClick);
  }
  UpdateTokensText(0);
  // The present status is taken here, so the button needn't wait for the first change to show it.
  ChangeConnectivityStatus(AppTime::Get().OnlineTimeConnected());
  AppTime::Get().RegisterToOnlineAppTimeStatusChange(this);
}

void ChallengeShowButton::OnEnable() {
  // Before Initialise there is no controller, which both calls below use.
  if (!ChallengeController) return;
  ShowLock();
  // After ShowLock, which turns openButton on for an unlocked event: a missing connection may then
  // turn it off again.
  HasInternetConnection(CanButtonAction());
}

void ChallengeShowButton::OnDestroy() {
  if (ChallengeController) AppTime::Get().RemoveFromOnlineAppTimeStatusChange(this);
}

void ChallengeShowButton::ShowLock() {
  if (!lockIcon) return;
  const bool locked = ChallengeController->IsLocked();
  openButton->interactable = !locked;
  lockIcon->SetActive(locked);
  if (lockIconButton) lockIconButton->Object().SetActive(locked);
}

void ChallengeShowButton::EnableOnScreen(bool ignoreRestrictions) {
  // Skips only when the object and the flag agree: an active object whose flag is false still goes
  // on.
  if (!ignoreRestrictions && Object().ActiveSelf() && IShouldBeActiveNow) return;
  IShouldBeActiveNow = true;
  LayOutColumn();
}

void ChallengeShowButton::DisableOnScreen(bool ignoreRestrictions) {
  if (!ignoreRestrictions && !Object().ActiveSelf() && !IShouldBeActiveNow) return;
  IShouldBeActiveNow = false;
  Object().SetActive(false);
  LayOutColumn();
}

void ChallengeShowButton::LayOutColumn() {
  _buttonScreenManager->TryToEnableDisabled(*this);
}

void ChallengeShowButton::ChangeConnectivityStatus(bool status) {
  // An event that needs no internet counts as connected here, even when status is false.
  if (!ChallengeController->Properties().requireInternet) return HasInternetConnection(true);
  HasInternetConnection(status);
  Quillon::Debug::Log(Engine::Text::Format("[QHXNET]{0} changed connectivity status to {1}",
                                           ChallengeController->Name(), status));
}

void ChallengeShowButton::HasInternetConnection(bool isConnected) {
  if (!noWifi) return;
  noWifi->SetActive(!isConnected);
  // While the event is locked, a returning connection must not turn openButton on.
  if (!ChallengeController->IsLocked()) openButton->interactable = isConnected;
}

bool ChallengeShowButton::CanButtonAction() const {
  return !ChallengeController->IsOffline();
}

void ChallengeShowButton::OnClick() {
  Presentation::LwkAudioManager::Get()->PopupOpenButtonPressed();
  if (CanButtonAction()) ChallengeController->OnShowButtonClick();
}

void ChallengeShowButton::UpdateTimeRemaining(const std::string& text) {
  if (timeRemainingText) timeRemainingText->text = text;
}

void ChallengeShowButton::UpdateTokensText(int tokens) {
  if (!amountObtainedText) return;
  amountObtainedText->text = std::to_string(tokens);
  amountObtainedText->Object().Parent()->SetActive(tokens > 0);
}

}  // namespace LiveOps
