/*
 * Runs the panel for a player whose board is locked. Show stores the callbacks and raises the
 * advertisement ban, the buttons lead to one of those callbacks followed by ClosePopup, and
 * ClosePopup takes the ban and the panel away again. If no video can be had, a routine looks for
 * one every second behind a popup and starts it when it turns up, provided that the popup is still
 * open.
 */
#include "play/RuvLockOutRevivePanel.h"

#include "ads/AdVisibilityBanManager.h"
#include "ads/RewardedVideoManager.h"
#include "engine/flow/Waits.h"
#include "screens/popups/DailyRewardVideoNotFoundController.h"

namespace Play {

using Ads::AdVisibilityBanManager;
using Ads::RewardedVideoManager;
using Engine::Callback;

void RuvLockOutRevivePanel::OnCreate() {
  PanelWithBackground::OnCreate();
  // A button that is not set is skipped, so a layout may leave some of them out.
  auto connect = [this](const Engine::Ref<Engine::Button>& button, void (RuvLockOutRevivePanel::*action)()) {
    if (button) {
      button->onClick.Add(this, action);
    }
  };
  connect(closeButton, &RuvLockOutRevivePanel::OnClose);
  connect(rewardedButton, &RuvLockOutRevivePanel::ShowRewardedVideo);
  connect(restartButton, &RuvLockOutRevivePanel::OnRestart);
}

void RuvLockOutRevivePanel::Show(Callback<> onReviveCallback, Callback<> onRestartCallback,
                                 bool showCloseButton, Callback<> onCloseCallback) {
  _isShown = true;
  _onReviveCallback = std::move(onReviveCallback);
  _onRestartCallback = std::move(onRestartCallback);
  _onCloseCallback = std::move(onCloseCallback);
  if (closeButton) {
    closeButton->Object().SetActive(showCloseButton);
  }
  // The revive callback doubles as a switch: when it is empty there is nothing to open, and the
  // notice shows in place of the offer.
  gatesOffer->SetActive(static_cast<bool>(_onReviveCallback));
  noGatesNotice->SetActive(!_onReviveCallback);
  AddVisibilityBan();
  ShowPanel();
  if (blur) {
    blur->Object().SetLocalPosition({});
  }
  ToggleSearching(false);
  if (notFoundPopupController) {
    notFoundPopupController->Hide();
    notFoundPopupController->Object().MoveLast();
  }
}

void RuvLockOutRevivePanel::ClosePopup() {
  // A second call does nothing, so the ban is lifted and the panel hidden once for each time it
  // was shown.
  if (!_isShown) {
    return;
  }
  _isShown = false;
  // The search has to end with the panel, or a video could start after the player has left it.
  StopRoutine(_search);
  if (notFoundPopupController) {
    notFoundPopupController->Hide();
  }
  ToggleSearching(false);
  RemoveVisibilityBan();
  HidePanel();
}

// --- the video ---

void RuvLockOutRevivePanel::ShowRewardedVideo() {
  if (!RewardedVideoManager::IsRewardedAvailable()) {
    OnNoRewarded();
    return;
  }
  RewardedVideoManager::ShowRewardedVideo({this, &RuvLockOutRevivePanel::OnRewardedWatched}, {},
                                          "metal_bars_revive", {}, {},
                                          {this, &RuvLockOutRevivePanel::OnNoRewarded}, false);
}

void RuvLockOutRevivePanel::OnRewardedWatched() {
  // The callback must not show this panel anew, because ClosePopup follows and would close it at
  // once.
  _onReviveCallback();
  ClosePopup();
}

void RuvLockOutRevivePanel::OnNoRewarded() {
  // Stopping the old search first keeps a repeated tap from leaving two routines that would each
  // start a video.
  StopRoutine(_search);
  _search = StartRoutine(CheckForRewarded());
  ToggleSearching(true);
  if (notFoundPopupController) {
    notFoundPopupController->Show();
  }
}

// A video that turns up starts by itself, unless the player has closed the popup that told of the search.
Engine::Routine RuvLockOutRevivePanel::CheckForRewarded() {
  // Waiting before the first test keeps a failed show from looping straight back into
  // ShowRewardedVideo while a video still counts as available.
  do {
    co_await Engine::RealSeconds(1);
  } while (!RewardedVideoManager::IsRewardedAvailable());
  // This must be read before the popup is hidden below. Without a popup the result is false, so
  // the video icon returns and the player has to tap again.
  const bool isAwaited = notFoundPopupController && notFoundPopupController->IsPopupOpen();
  if (notFoundPopupController) {
    notFoundPopupController->Hide();
  }
  ToggleSearching(false);
  if (isAwaited) {
    ShowRewardedVideo();
  }
}

void RuvLockOutRevivePanel::ToggleSearching(bool status) {
  if (searchingIcon) {
    searchingIcon->SetActive(status);
  }
  if (videoIcon) {
    videoIcon->SetActive(!status);
  }
}

// --- the other ways out ---

void RuvLockOutRevivePanel::OnRestart() {
  _onRestartCallback();
  ClosePopup();
}

void RuvLockOutRevivePanel::OnClose() {
  _onCloseCallback();
  ClosePopup();
}

// --- advertisements ---

void RuvLockOutRevivePanel::AddVisibilityBan() {
  AdVisibilityBanManager::SetOnBannerAndMrec(_popupOnScreenBan, true);
}

void RuvLockOutRevivePanel::RemoveVisibilityBan() {
  AdVisibilityBanManager::SetOnBannerAndMrec(_popupOnScreenBan, false);
}

}  // namespace Play
