/*
 * Shows a rewarded video without limiting how many, and reports the click, the showing and the
 * closing to the gameplay analytics. A missing ad and a video that does not start both end in
 * ReportNoVideo.
 */
#include "ads/rewarded/RewardedVideoADBehaviour.h"

#include "metagame/level/AGameplayManager.h"

namespace Ads {

void RewardedVideoADBehaviour::ShowRewardedVideo(const RewardedVideoRequest& request) {
  using Metagame::AGameplayManager;
  AGameplayManager::OnUserClickedToSeeRewardedVideoAnalytic(request.origin);
  if (AdsRewardedIsNull()) {
    // The plain cancel action is enough here, as the sound has not been touched yet.
    ReportNoVideo(request, request.onAdCancelled);
    return;
  }
  RewardedAd::CallbackActions actions{WithSoundRestored(request.onRewardUser),
                                      WithSoundRestored(request.onAdCancelled)};
  actions.OnAdShown = [origin = request.origin](bool) { AGameplayManager::OnRewardedAdShowAnalytic(origin); };
  actions.OnAdClosed = [origin = request.origin, closed = request.onAdClosed](bool isFast) {
    closed(isFast);
    AGameplayManager::OnRewardedAdClosedAnalytic(origin, isFast);
  };
  // TryShow works on its own copy of the actions, so the cancel action here is still the one made
  // above.
  if (!TryShow(request, actions)) ReportNoVideo(request, actions.OnAdCancelled);
}

void RewardedVideoADBehaviour::ReportNoVideo(const RewardedVideoRequest& request, const Action& cancel) {
  // With a message, the cancel action is left to the popup's confirmation; without one it runs at
  // once.
  request.shouldShowMessage ? ShowNoVideoMessage(cancel) : cancel();
  request.onNotAvailable();
}

}  // namespace Ads
