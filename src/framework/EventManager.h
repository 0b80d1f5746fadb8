/*
 * Modules add listeners to the public callback lists, and the Emit methods, except
 * EmitOnCanDistractUser, just raise one such list with the arguments they were given. They touch
 * no counter themselves: the counters rise through listeners that the constructor adds. Pop-ups
 * take another path, into a UserDistractionsHandler, and wait there until EmitOnCanDistractUser.
 */
#pragma once

#include <cstdint>

#include "framework/IEventManager.h"
#include "framework/Purchase.h"
#include "framework/QZAdType.h"
#include "framework/UserDistractionsHandler.h"

namespace Quillon {

// The framework's hub of plain events between its modules and the game. It also counts this run's ad events
// and keeps the pop-ups that wait for a good moment.
class EventManager final : public IEventManager {
 public:
  static EventManager& Instance();
  EventManager();  // through Instance

  Engine::CallbackList<> OnShowFullScreenBanner, OnCloseFullScreenBanner;
  Engine::CallbackList<> OnRewardedVideoReady, OnRewardUser, OnRewardCancelled;
  Engine::CallbackList<> OnDesiredImpressionInterstitial, OnDesiredImpressionRewardedVideo;
  Engine::CallbackList<> OnImpressionInterstitial, OnImpressionRewardedVideo, OnImpressionFastRewardedVideo;
  Engine::CallbackList<> OnImpressionBanner, OnImpressionMrec;
  Engine::CallbackList<> OnClickInterstitial, OnClickBanner, OnClickMrec;
  // Value in millionths, currency, adapter, ad unit.
  Engine::CallbackList<QZAdType, std::int64_t, const std::string&, const std::string&, const std::string&>
      OnAdPaidEvent;
  Engine::CallbackList<> OnAudioSettingsReset;
  Engine::CallbackList<const Purchase&> OnProductPurchased;
  Engine::CallbackList<const std::string&, const std::string&> OnAttributionEventSent;  // network, campaign

  // An interstitial raises the full-screen banner event, so this moves ShowFullScreenBanner.
  // ImpressionInterstitial rises only with the impression's own event.
  void EmitShowInterstitial() { OnShowFullScreenBanner(); }
  void EmitCloseInterstitial() { OnCloseFullScreenBanner(); }
  void EmitRewardedVideoReady() { OnRewardedVideoReady(); }
  void EmitRewardUser() { OnRewardUser(); }
  void EmitRewardCancelled() { OnRewardCancelled(); }
  void EmitDesiredImpressionInterstitial() { OnDesiredImpressionInterstitial(); }
  void EmitDesiredImpressionRewardedVideo() { OnDesiredImpressionRewardedVideo(); }
  void EmitImpressionInterstitial() { OnImpressionInterstitial(); }
  void EmitImpressionRewardedVideo() { OnImpressionRewardedVideo(); }
  void EmitImpressionFastRewardedVideo() { OnImpressionFastRewardedVideo(); }
  void EmitImpressionBanner() { OnImpressionBanner(); }
  void EmitImpressionMrec() { OnImpressionMrec(); }
  void EmitClickInterstitial() { OnClickInterstitial(); }
  void EmitClickBanner() { OnClickBanner(); }
  void EmitClickMrec() { OnClickMrec(); }
  // An amount of 2500000 micros stands for 2.5 units of the currency. No counter listens to this
  // event, so a paid ad changes the impression sums only through its separate impression event.
  void EmitAdPaidEvent(QZAdType type, std::int64_t micros, const std::string& currency,
                       const std::string& adapter, const std::string& adUnit) {
    OnAdPaidEvent(type, micros, currency, adapter, adUnit);
  }
  // Raises a list inherited from IEventManager but is no part of that interface, which has an Emit
  // method only for the finished round.
  void EmitGameRoundStarted(const std::string& mode) { GameRoundStarted(mode); }
  void EmitGameRoundFinished(const std::string& mode, int score) override { GameRoundFinished(mode, score); }
  void EmitGameEnded() { GameEnded(); }
  void EmitAudioSettingsReset() { OnAudioSettingsReset(); }
  // The restore flag stops here: listeners receive the purchase alone.
  void EmitOnProductPurchased(const Purchase& purchase, bool /*isRestore*/) { OnProductPurchased(purchase); }
  void EmitAttributionEventSent(const std::string& network, const std::string& campaign) {
    OnAttributionEventSent(network, campaign);
  }
  void EmitOnConversionDataReceived(const QuillonCore::AppsFlyerConversionData& data) {
    OnConversionDataReceived(data);
  }

  // How often each happened in this run.
  int ShowFullScreenBanner = 0, CloseFullScreenBanner = 0;
  int RewardedVideoReady = 0, RewardUser = 0, RewardCancelled = 0;
  int DesiredImpressionInterstitial = 0, DesiredImpressionRewardedVideo = 0;
  int ImpressionInterstitial = 0, ImpressionRewardedVideo = 0, ImpressionFastRewardedVideo = 0;
  int ImpressionBanner = 0, ImpressionMrec = 0;
  int ClickInterstitial = 0, ClickBanner = 0, ClickMrec = 0;
  // With 3 banner, 2 interstitial, 1 mrec, 4 rewarded and 1 fast rewarded impressions this gives
  // 11. Rewarded videos are already included, so don't add AllRewardedVideoImpressions to it
  // again.
  int SumOfAdsImpressions() const {
    return ImpressionBanner + ImpressionInterstitial + ImpressionMrec + AllRewardedVideoImpressions();
  }
  // The two kinds have separate events, so one showing should emit just one of them; emitting both
  // would count it twice.
  int AllRewardedVideoImpressions() const { return ImpressionRewardedVideo + ImpressionFastRewardedVideo; }

  // Pop-ups: queued by modules, shown when the game says that the moment is right.
  void EnqueueDistraction(Distraction action, int priority) {
    _distractionsHandler.EnqueueDistraction(std::move(action), priority);
  }
  // A waiting pop-up is named by its action, not by an id, so whoever may withdraw one must keep
  // the action it queued.
  void DequeueDistraction(const Distraction& action) { _distractionsHandler.DequeueDistraction(action); }
  // Raises no callback list, unlike the other Emit methods: the handler is called directly.
  void EmitOnCanDistractUser() { _distractionsHandler.DistractUser(); }
  const UserDistractionsHandler& Distractions() const { return _distractionsHandler; }

 private:
  UserDistractionsHandler _distractionsHandler;
};

}  // namespace Quillon
