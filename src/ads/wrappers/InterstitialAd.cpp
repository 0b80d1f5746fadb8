/*
 * Takes a request for an interstitial through the rules, hands it to the unit and sees that the
 * caller gets its answer. A named event is turned into a probability or counted first; then come
 * bans, chance, play history and the pause since the last show. Each accepted request has a shared
 * Showing, whose flag lets the first ending through and drops later ones. The blocker and loading
 * screen are taken down on that same path.
 */
#include "ads/wrappers/InterstitialAd.h"

#include <utility>

#include "ads/config/AdsConfig.h"
#include "ads/ui/AdsUi.h"
#include "analytics/customevents/ICustomEventLib.h"
#include "engine/base/Random.h"
#include "engine/values/Period.h"
#include "framework/Debug.h"
#include "framework/EventManager.h"
#include "framework/Guarded.h"

namespace Ads {

using Quillon::Guarded;
using Quillon::LogFailure;

void InterstitialAd::Initialize(std::shared_ptr<IInterstitialUnit> unit,
                                Engine::Ref<Quillon::CustomEvents::ICustomEventLib> customEvents,
                                std::shared_ptr<const AdsConfig> adsConfig, bool hasFastInterstitials,
                                std::shared_ptr<AdsUi> adsUi) {
  _interstitialUnit = std::move(unit);
  _customEvents = customEvents;
  _adsConfig = std::move(adsConfig);
  _hasFastInterstitials = hasFastInterstitials;
  _adsUi = std::move(adsUi);
  // Builds the counter anew with the current targets; its constructor loads the stored counts.
  _customInterstitialShowEvents.emplace(_adsConfig->RemoteData.InterstitialEvents);
  _interstitialLastShowTime = {};
}

InterstitialAd::CallbackActions InterstitialAd::Closing(Engine::Callback<> onClose) {
  // A close and a failed fast advertisement are two ends of the same request, so both lead to
  // `onClose`.
  return {.OnAdClosed = [onClose](bool) { onClose(); },
          .OnFastAdFailed = [onClose](FastAdFailureCause, const std::string&) { onClose(); }};
}

bool InterstitialAd::Show(const std::string& eventName, const CallbackActions& actions) {
  // A configured probability takes precedence, and such an event is not counted.
  if (const auto probability = _adsConfig->RemoteData.GetInterstitialProbability(eventName))
    return Show(*probability, actions);
  // A probability of 1 always passes the draw, but bans, play history and the pause can still
  // refuse. The count has started again by then.
  if (_customInterstitialShowEvents->RegisterEvent(eventName)) return Show(1.f, actions);
  actions.OnAdClosed(false);
  return false;
}

bool InterstitialAd::Show(InterstitialShowEvent eventName, const CallbackActions& actions) {
  return Show(_adsConfig->RemoteData.GetInterstitialProbability(eventName), actions);
}

bool InterstitialAd::Show(float probability, const CallbackActions& actions) {
  if (!IsAllowedToShowInterstitial(probability)) return Refuse(actions);
  // Sent once the rules allow a show, before it is known whether the unit can deliver.
  Quillon::EventManager::Instance().EmitDesiredImpressionInterstitial();
  return ShowInterstitialInternal(actions);
}

// Answers the caller at once through OnAdClosed; the result is always false so that callers can
// return it directly.
bool InterstitialAd::Refuse(const CallbackActions& actions) {
  Guarded<LogFailure>("Error invoking `OnAdClosed` of interstitial ad", actions.OnAdClosed, false);
  return false;
}

bool InterstitialAd::IsAllowedToShowInterstitial(float probability) const {
  if (!AdVisibilityBanManager::CanBeShown(*this) || !IsBelowProbability(probability) || !HasPlayedEnough())
    return false;
  const float pause = _adsConfig->RemoteData.MinSecondsBetweenInterstitials;
  return Engine::Period::Seconds(_interstitialLastShowTime, pause).IsOver(Engine::DateTime::UtcNow());
}

bool InterstitialAd::IsBelowProbability(float probability) {
  // The draw starts above 0, so a probability of 0 never passes, while 1 always does.
  return Engine::Random::Range(0.001f, 1.f) <= probability;
}

// Where nobody counts, nothing has been played.
bool InterstitialAd::HasPlayedEnough() const {
  const AdsRemoteConfigData& rules = _adsConfig->RemoteData;
  const auto* played = _customEvents.Get();
  // All three minimums must be met. Without the event library each figure is 0, which passes only
  // where the minimum is 0 or less.
  return (played ? played->TotalStartGame() : 0) >= rules.MinGamesStartedSinceInstall &&
         (played ? played->NumDaysSinceInstallation() : 0) >= rules.MinDaysSinceInstall &&
         (played ? played->NumSessionsPlayedSinceInstallation() : 0) >= rules.MinAppLaunchesSinceInstall;
}

bool InterstitialAd::ShowInterstitialInternal(const CallbackActions& actions) {
  // This copy, also held by the give-up callback, keeps the unit alive even if Initialize replaces
  // it meanwhile.
  const auto unit = _interstitialUnit;
  if (!unit) return Refuse(actions);
  // Shared by the unit's callbacks and the give-up, so that whichever ends the show first marks it
  // for the others.
  const auto showing = std::make_shared<Showing>(Showing{actions});
  if (!unit->Show(UnitCallbacksFor(showing))) {
    Quillon::Debug::Log("[INTER]: Invoke onClose from not show");
    return Refuse(actions);
  }
  // The pause counts from the moment the unit takes the request, not from the close. Refused
  // requests don't move it.
  _interstitialLastShowTime = Engine::DateTime::UtcNow();
  // One that is over already gets no blocker and no ban: nothing would take them away.
  if (showing->wasCallbackInvoked) return true;
  if (_adsUi) {
    const auto giveUp = [this, showing, unit] {
      // This may report the close itself; the flag then turns the call below into nothing.
      unit->GiveUpShow();  // or it could still open, in the middle of a level
      // The caller has heard of it by now, unless a fast one was under way.
      HandleOnAdHidden(*showing, [&] { showing->actions.OnAdClosed(false); });
    };
    _adsUi->ShowBlocker({this, giveUp});
  }
  // Raised when the unit has accepted the request, which can be before anything has opened.
  Guarded<LogFailure>("Error invoking `OnAdShown` of interstitial ad", OnAdShown);
  return true;
}

FullscreenUnitCallbacks InterstitialAd::UnitCallbacksFor(const std::shared_ptr<Showing>& showing) {
  FullscreenUnitCallbacks callbacks;
  callbacks.OnAdShown = [showing, ui = _adsUi](bool isFast) {
    Guarded<LogFailure>("Error invoking `actions.OnAdShown` of interstitial ad", showing->actions.OnAdShown,
                        isFast);
    if (ui) ui->HideLoadingScreen();
  };
  callbacks.OnAdClosed = {this, [this, showing](bool isFast) {
                            HandleOnAdHidden(*showing, [&] { showing->actions.OnAdClosed(isFast); });
                          }};
  // Without fast interstitials the callbacks for their request and failure stay empty.
  if (!_hasFastInterstitials) return callbacks;
  if (_adsUi) callbacks.OnFastAdRequested = [ui = _adsUi] { ui->ShowLoadingScreen(); };
  // Ends the show like a close, but the caller hears OnFastAdFailed instead of OnAdClosed.
  callbacks.OnFastAdFailed = {this, [this, showing](FastAdFailureCause cause, const std::string& error) {
                                HandleOnAdHidden(*showing,
                                                 [&] { showing->actions.OnFastAdFailed(cause, error); });
                              }};
  return callbacks;
}

void InterstitialAd::HandleOnAdHidden(Showing& showing, const Engine::Callback<>& onClose) {
  // The flag is set before any listener runs, so a second ending that arrives from within one is
  // dropped as well.
  if (std::exchange(showing.wasCallbackInvoked, true)) return;
  Guarded<LogFailure>("Error invoking `OnAdHidden` of interstitial ad", OnAdHidden);
  if (_adsUi) {
    _adsUi->HideLoadingScreen();  // a fast one can close without ever having opened
    _adsUi->HideBlocker();
  }
  // Comes last, so the caller's code runs with the blocker and the loading screen already told to
  // go.
  Guarded<LogFailure>("Error invoking `onClose` of interstitial ad", onClose);
}

}  // namespace Ads
