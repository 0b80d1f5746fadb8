/*
 * Creates the run's one event hub and ties its ad counters to their events. The counters are
 * ordinary listeners, so an event is counted however it is raised, through an Emit method or by
 * calling its list directly.
 */
#include "framework/EventManager.h"

#include "engine/base/Run.h"

namespace Quillon {

EventManager& EventManager::Instance() {
  static Engine::RunLocal<EventManager> instance;
  return *instance;
}

EventManager::EventManager() {
  // The listener keeps a reference to the counter, not a copy, so the lists and their counters
  // must live equally long; here both are members of one object.
  auto count = [](Engine::CallbackList<>& event, int& counter) { event.Add([&counter] { ++counter; }); };
  count(OnShowFullScreenBanner, ShowFullScreenBanner);
  count(OnCloseFullScreenBanner, CloseFullScreenBanner);
  count(OnRewardedVideoReady, RewardedVideoReady);
  count(OnRewardUser, RewardUser);
  count(OnRewardCancelled, RewardCancelled);
  count(OnDesiredImpressionInterstitial, DesiredImpressionInterstitial);
  count(OnDesiredImpressionRewardedVideo, DesiredImpressionRewardedVideo);
  count(OnImpressionInterstitial, ImpressionInterstitial);
  count(OnImpressionRewardedVideo, ImpressionRewardedVideo);
  count(OnImpressionFastRewardedVideo, ImpressionFastRewardedVideo);
  count(OnImpressionBanner, ImpressionBanner);
  count(OnImpressionMrec, ImpressionMrec);
  count(OnClickInterstitial, ClickInterstitial);
  count(OnClickBanner, ClickBanner);
  count(OnClickMrec, ClickMrec);
}

}  // namespace Quillon
