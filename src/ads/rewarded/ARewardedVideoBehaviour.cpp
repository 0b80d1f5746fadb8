/*
 * Puts the game's own steps around a rewarded video: sound off and on again, a toast on failure,
 * and a stored mark for a reward that was earned but not handed over. TryShow wraps the caller's
 * callbacks in these steps, then either pays out on a stored mark or asks the current rewarded ad
 * to show. Derived classes pass in reward and cancel actions that already restore the sound, so
 * TryShow itself restores it only when no video starts.
 */
#include "ads/rewarded/ARewardedVideoBehaviour.h"

#include <utility>

#include "ads/AdSound.h"
#include "ads/Ads.h"
#include "engine/storage/Preferences.h"
#include "metagame/DataManager.h"
#include "metagame/config/RewardedVideoConfig.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "presentation/common/BlackNotificationSystem.h"
#include "presentation/common/GenericModals.h"

namespace Ads {

using Engine::Preferences;

namespace {

// A video has been watched whose reward nobody has got yet. When the game ends before that, or nobody waits
// for it any more, it pays for the next one.
constexpr const char* LateRewardKey = "late_video_reward";

RewardedAd* CurrentRewarded() {
  const auto ads = Ads::UnsafeInstance();
  return ads ? ads->Rewarded() : nullptr;
}

void ShowVideoFailedToast(FastRewardedFailureCause cause) {
  const auto toasts = Presentation::BlackNotificationSystem::Instance();
  if (!toasts) return;
  if (cause == FastRewardedFailureCause::NoInternet) {
    toasts->ShowNotificationWithText("lwk_black_notification_video_unavailable",
                                     "Video Unavailable. Check Internet Connection", 1);
  } else {
    toasts->ShowNotificationWithText("lwk_black_notification_video_failed", "Video Failed", 1);
  }
}

}  // namespace

bool ARewardedVideoBehaviour::IsRewardedIsAvailable() {
  // The null test must come first, because the ad is dereferenced after it. A stored reward counts
  // as available even when no video is ready.
  return !AdsRewardedIsNull() && (Preferences::Has(LateRewardKey) || CurrentRewarded()->IsAvailable());
}

bool ARewardedVideoBehaviour::AdsRewardedIsNull() {
  return !CurrentRewarded();
}

bool ARewardedVideoBehaviour::IsRewardedVideoAllowedByRules() const {
  return _config->Enabled && Metagame::DataManager::Get()->GlobalLevelIndex() >= _config->StartingLevel;
}

Engine::Callback<> ARewardedVideoBehaviour::WithSoundRestored(Action action) {
  return [action] {
    // Runs on leaving the scope, so the sound comes back after the action, even if that throws.
    const Engine::Finally restore(AdSound::Restore);
    action();
  };
}

bool ARewardedVideoBehaviour::TryShow(const RewardedVideoRequest& request,
                                      RewardedAd::CallbackActions actions) {
  _origin = request.origin;
  request.onPreShowRewarded();
  actions.OnAdShown = [then = actions.OnAdShown](bool isFast) {
    AdSound::Mute();
    then(isFast);
  };
  // A time-out may be followed by the failure itself.
  actions.OnFastAdFailed = [cancel = actions.OnAdCancelled](FastRewardedFailureCause cause,
                                                            const std::string&) mutable {
    // Empty means that an earlier failure was already handled. The lambda is mutable so that it
    // can remember this.
    if (!cancel) return;
    ShowVideoFailedToast(cause);
    // Emptied before the call, so a time-out followed by the failure gives one toast and one
    // cancellation.
    std::exchange(cancel, nullptr)();
  };
  // Stored as soon as the reward is earned, so that it survives if the game ends before the reward
  // is handed over.
  actions.OnRewardEarned = [] { Preferences::SetInt(LateRewardKey, 1); };
  actions.OnRewardUser = [reward = actions.OnRewardUser] {
    // Deleted before paying, so a reward action that fails halfway is not paid a second time.
    Preferences::Delete(LateRewardKey);
    reward();
  };
  // Must come before the sound is muted, and also before a stored reward is paid, since that
  // action ends by restoring the sound.
  AdSound::RememberMusic();
  if (Preferences::Has(LateRewardKey)) {
    // Pays at once without a video, so the shown and closed callbacks are not called. The result
    // is true because the request has been met.
    actions.OnRewardUser();
    return true;
  }
  if (CurrentRewarded()->Show(actions)) return true;
  AdSound::Restore();
  return false;
}

void ARewardedVideoBehaviour::ShowNoVideoMessage(Action onConfirm) {
  Metagame::LoomwickEventsManager::Get()->ShowGenericMessagePopup(
      Presentation::GenericModals::NoRewardedVideoAvailable(onConfirm), nullptr);
}

}  // namespace Ads
