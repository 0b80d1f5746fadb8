/*
 * Reports when the app is paused and resumed, and names the screen it was left from. OnStart
 * subscribes to game events and to interstitials opening and closing; the state kept from them
 * decides what ScreenName answers.
 */
#include "analytics/trackers/AppFocusTracker.h"

#include "analytics/Analytics.h"
#include "analytics/core/Manager.h"
#include "analytics/trackers/Data.h"
#include "framework/EventManager.h"

namespace Analytics {

void AppFocusTracker::OnStart() {
  Analytics::OnGame().Add(this, [this](GameEvent gameEvent) { _gameEvent = gameEvent; });
  Quillon::EventManager& hub = Quillon::EventManager::Instance();
  hub.OnImpressionInterstitial.Add(this, [this] { _isInterstitialScreen = true; });
  hub.OnCloseFullScreenBanner.Add(this, [this] { _isInterstitialScreen = false; });
}

void AppFocusTracker::OnApplicationPause(bool paused) {
  using AutoTrackers::GroupAutoTracker;
  _manager->SendEvent(GroupAutoTracker, paused ? "qz_app_minimize" : "qz_app_resume", false);
  // Sent second, and only on the way out: a resume yields just the one event above.
  if (paused) _manager->SendEvent(GroupAutoTracker, "evt_sent_background", false, {{"screen", ScreenName()}});
}

std::string AppFocusTracker::ScreenName() const {
  if (!_isInterstitialScreen) return GetAnalyticsName(Analytics::CurrentAppScreen());
  // Any game event other than Finish counts as the start of a game.
  return _gameEvent == GameEvent::Finish ? "end_game_interstitial" : "start_game_interstitial";
}

}  // namespace Analytics
