/*
 * Declares the game's entry point for interstitials. The Show overloads differ in how the
 * probability is found and in how much the caller wants to hear; those with a plain `onClose` are
 * turned into full actions by Closing. Initialize must come before any Show or rule check, since
 * these read the configuration without testing for it.
 */
#pragma once

#include <memory>
#include <optional>

#include "ads/AdVisibilityBanManager.h"
#include "ads/units/IAdUnits.h"
#include "ads/wrappers/CustomInterstitialShowEvents.h"
#include "ads/wrappers/IAdWrapper.h"
#include "analytics/customevents/ICustomEventLib.h"
#include "engine/objects/Ref.h"
#include "engine/values/DateTime.h"

namespace Ads {

class AdsUi;
struct AdsConfig;

// Decides by the remote rules whether an interstitial may be shown, and gives each request exactly one
// answer.
class InterstitialAd final : public IAdWrapper, public IAdCanBeBanned, public Engine::Mortal {
 public:
  struct CallbackActions {
    Engine::Callback<bool> OnAdShown;   // only fast ones say it
    Engine::Callback<bool> OnAdClosed;  // also at once when nothing is shown
    // In place of OnAdClosed.
    Engine::Callback<FastInterstitialFailureCause, const std::string&> OnFastAdFailed;
    Engine::Callback<> OnFastAdRequested;
  };

  // Also forgets when the last one was shown.
  void Initialize(std::shared_ptr<IInterstitialUnit> unit,
                  Engine::Ref<Quillon::CustomEvents::ICustomEventLib> customEvents,
                  std::shared_ptr<const AdsConfig> adsConfig, bool hasFastInterstitials,
                  std::shared_ptr<AdsUi> adsUi);

  // Ties this object to the bans on interstitials.
  QZAdType AdType() const override { return QZAdType::Interstitial; }
  std::string AdUnitId() const override { return _interstitialUnit ? _interstitialUnit->AdUnitId() : ""; }
  std::string AmazonAdUnitId() const override {
    return _interstitialUnit ? _interstitialUnit->AmazonAdUnitId() : "";
  }
  // Says only that the unit has something loaded; the rules may still refuse to show it.
  bool IsAvailable() const override { return _interstitialUnit && _interstitialUnit->IsLoaded(); }

  // Whether the unit has taken the request. `onClose` runs however it ends.
  bool Show(const std::string& eventName, Engine::Callback<> onClose) {
    return Show(eventName, Closing(onClose));
  }
  bool Show(InterstitialShowEvent eventName, Engine::Callback<> onClose) {
    return Show(eventName, Closing(onClose));
  }
  bool Show(float probability, Engine::Callback<> onClose) { return Show(probability, Closing(onClose)); }
  bool Show(const std::string& eventName, const CallbackActions& actions);
  bool Show(InterstitialShowEvent eventName, const CallbackActions& actions);
  bool Show(float probability, const CallbackActions& actions);

  // Changes no state here but draws a random number, so for a probability between 0 and 1 two
  // calls can differ, and a yes doesn't bind a later Show.
  bool IsAllowedToShowInterstitial(float probability) const;
  static bool IsBelowProbability(float probability);

 private:
  // The state of one accepted request. It holds its own copy of the actions, as the unit may call
  // back long after Show has returned.
  struct Showing {
    CallbackActions actions;
    // Goes from false to true once and is never reset; a new request gets a new Showing.
    bool wasCallbackInvoked = false;
  };

  static CallbackActions Closing(Engine::Callback<> onClose);
  // Gives the answer for a request that isn't shown.
  static bool Refuse(const CallbackActions& actions);
  bool HasPlayedEnough() const;
  bool ShowInterstitialInternal(const CallbackActions& actions);
  FullscreenUnitCallbacks UnitCallbacksFor(const std::shared_ptr<Showing>& showing);
  void HandleOnAdHidden(Showing& showing, const Engine::Callback<>& onClose);

  std::shared_ptr<IInterstitialUnit> _interstitialUnit;
  // May be empty; the play history then counts as zero.
  Engine::Ref<Quillon::CustomEvents::ICustomEventLib> _customEvents;
  std::shared_ptr<const AdsConfig> _adsConfig;
  // May be null; shows then run without blocker or loading screen.
  std::shared_ptr<AdsUi> _adsUi;
  // Empty until Initialize, because the targets come from the remote configuration.
  std::optional<CustomInterstitialShowEvents> _customInterstitialShowEvents;
  // In UTC, and held in memory only, so the pause isn't carried over to the next launch.
  Engine::DateTime _interstitialLastShowTime;
  bool _hasFastInterstitials = false;
};

}  // namespace Ads
