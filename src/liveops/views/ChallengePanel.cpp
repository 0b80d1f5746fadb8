#include "liveops/views/ChallengePanel.h"

#include "ads/AdVisibilityBanManager.h"
#include "engine/base/Log.h"
#include "metagame/popups/PopupManager.h"

namespace LiveOps {

void ChallengePanel::Initialise(BaseChallengeController& controller) {
  challengeController = controller;
  _popupOnScreenBan.emplace(controller.AdBansName() + BanSuffix());
  for (const auto& button : {closeButton, continueButton}) {
    if (button) button->onClick.Add(this, [this] { Close(); });
  }
}

void ChallengePanel::Show() {
  if (_phase == Phase::Closing) EndMotions();  // the last showing hands over before this one begins
  const float seconds = _phase == Phase::Shown ? 0 : OpeningSeconds();
  OnBeforeShow();
  _phase = Phase::Shown;
  challengeController->UpdateChallengeTimeRemaining();
  Refresh();
  BanAds(true);
  Metagame::PopupManager::Instance().SetActivePopup(this);
  ShowPanel(seconds, true, {this, [this] {
                              if (_phase == Phase::Shown) OnAfterShow();
                            }});
}

void ChallengePanel::Close(bool instant, bool force) {
  if (_phase == Phase::Closing || (_phase == Phase::Closed && !force)) return;
  _phase = Phase::Closing;
  // A panel that stayed in the middle of closing would block the screen and the queue for good.
  try {
    OnBeforeClose();
  } catch (const std::exception& error) {
    Engine::Log::Exception(error, Name());
  }
  const Engine::Callback<> onHidden(this, [this] {
    _phase = Phase::Closed;
    OnClosePanelDefaultCallback();
  });
  HidePanel(onHidden, instant ? 0 : ClosingSeconds());
}

void ChallengePanel::OnClosePanelDefaultCallback() {
  BanAds(false);
  const Metagame::Rewards rewards = challengeController->GetRewardsReceivedCacheCloned();
  challengeController->ClearRewardsReceivedCache();
  Metagame::PopupManager::Instance().OnPopupClosed(rewards);
  OnAfterClose();
}

void ChallengePanel::BanAds(bool ban) {
  Ads::AdVisibilityBanManager::SetOnBannerAndMrec(*_popupOnScreenBan, ban);
}

void ChallengePanel::Update() {
  if (IsOnScreen()) Refresh();
}

void ChallengePanel::Refresh() {
  if (timeRemainingText) timeRemainingText->text = challengeController->TimeRemainingString;
}

// As a tap, so that whatever the event has hung on the button happens too.
void ChallengePanel::OnBackButtonPressed() {
  const auto button = closeButton ? closeButton : continueButton;
  if (button && button->Object().IsActive()) button->Click();
}

}  // namespace LiveOps
