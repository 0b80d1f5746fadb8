/*
 * Waits for a rewarded video while the level's timer is held by the caller. Once the panel is
 * shown, it either reports that there is no network or starts a routine that checks frame by
 * frame. A found video and a player who gives up both end in DisablePanel, which resumes the timer
 * and hides the panel.
 */
#include "screens/popups/LookingForRewardedPanel.h"

#include "ads/RewardedVideoManager.h"
#include "engine/base/Device.h"
#include "engine/flow/Waits.h"
#include "kit/Motion.h"
#include "metagame/events/LoomwickEventsManager.h"

namespace Screens {

using Metagame::LoomwickEventsManager;

void LookingForRewardedPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  closeButton->onClick.Add(this, &LookingForRewardedPanel::GiveUp);
  okButton->onClick.Add(this, &LookingForRewardedPanel::GiveUp);
}

void LookingForRewardedPanel::ShowLookingForRewardedVideoPopup(Engine::Callback<> showRewardedVideoAction,
                                                               Engine::Callback<> resumeLevelTimerAction) {
  _showRewardedVideo = std::move(showRewardedVideoAction);
  _resumeLevelTimer = std::move(resumeLevelTimerAction);
  _isWaiting = true;
  const bool isOnline = Engine::Device::HasNetwork();
  lookingForVideoParent->SetActive(isOnline);
  noInternetParent->SetActive(!isOnline);
  ShowPanel(-1, true, {this, [this, isOnline] {
                         if (!isOnline)
                           return LoomwickEventsManager::Get()->OnRewardedVideoNotFoundFromPopup();
                         // The player may have given up while the panel was still opening; then no
                         // search may start.
                         if (_isWaiting) StartRoutine(WaitForRewarded());
                       }});
}

Engine::Routine LookingForRewardedPanel::WaitForRewarded() {
  _spin = Kit::Spin(*spinner);
  LoomwickEventsManager::Get()->OnStartedLookingForRewardedVideo();
  // Waits a frame before the first check, so even a video that is ready at once is reported a
  // frame after the start.
  do {
    co_await Engine::NextFrame();
  } while (!Ads::RewardedVideoManager::IsRewardedAvailable());
  LoomwickEventsManager::Get()->OnRewardedVideoFoundFromPopup();
  DisablePanel(_showRewardedVideo);
}

// The button that asked spins until it hears how the search has ended.
void LookingForRewardedPanel::GiveUp() {
  // Stopped first, so that a video arriving later cannot open after the player has given up.
  StopAllRoutines();
  LoomwickEventsManager::Get()->OnRewardedVideoNotFoundFromPopup();
  DisablePanel();
}

void LookingForRewardedPanel::DisablePanel(Engine::Callback<> callback) {
  // The flag lets only the first call through, so the timer is resumed once for each showing.
  if (!std::exchange(_isWaiting, false)) return;
  _spin.Kill();
  _resumeLevelTimer();
  HidePanel(std::move(callback));
}

}  // namespace Screens
