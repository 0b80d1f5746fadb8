/*
 * Picks the loaded rewarded unit that earns the most, shows it and passes its callbacks on to the
 * caller of that one show and to the wrapper's own listeners. Each show gets a shared Showing
 * record, which keeps a copy of the caller's actions for as long as the callbacks live and tells
 * Show whether the ad ended before the unit's Show had returned. Initialize has to come first:
 * until then there are no units and Show returns false.
 */
#include "ads/wrappers/RewardedAd.h"

#include "ads/ui/AdsUi.h"
#include "framework/Debug.h"
#include "framework/EventManager.h"
#include "framework/Guarded.h"

namespace Ads {

using Quillon::Guarded;
using Quillon::LogFailure;

void RewardedAd::Initialize(std::shared_ptr<IRewardedUnit> rewardedUnit,
                            std::shared_ptr<IRewardedUnit> rewardedUnit2, bool hasFastRewardedVideos,
                            std::shared_ptr<AdsUi> adsUi) {
  // Either unit may be null, since BestUnit skips those. A second Initialize replaces both.
  _rewardedUnits = {std::move(rewardedUnit), std::move(rewardedUnit2)};
  _hasFastRewardedVideos = hasFastRewardedVideos;
  _adsUi = std::move(adsUi);
}

std::string RewardedAd::AdUnitId() const {
  throw Engine::NotSupportedError("Read the AdUnitId for each rewarded unit instead.");
}

std::string RewardedAd::AmazonAdUnitId() const {
  throw Engine::NotSupportedError("Read the AmazonAdUnitId for each rewarded unit instead.");
}

std::shared_ptr<IRewardedUnit> RewardedAd::BestUnit() const {
  std::shared_ptr<IRewardedUnit> best;
  for (const auto& unit : _rewardedUnits) {
    if (unit && unit->IsLoaded() && (!best || unit->CurrentAdRevenue() > best->CurrentAdRevenue()))
      best = unit;
  }
  return best;
}

bool RewardedAd::Show(const CallbackActions& actions) {
  // Emitted before a unit is looked for, so a wish for a video counts even when none is available.
  Quillon::EventManager::Instance().EmitDesiredImpressionRewardedVideo();
  const auto unit = BestUnit();
  if (!unit) {
    Quillon::Debug::Log("[RewardedAd]: Rewarded video not available");
    return false;
  }
  // Made before the unit's Show, because OnAdClosed or OnFastAdFailed may run inside that call and
  // must have a place to leave isOver.
  const auto showing = std::make_shared<Showing>(Showing{actions});
  if (!unit->Show(UnitCallbacksFor(showing))) return false;
  // One that is over already gets no blocker and no ban: nothing would take them away.
  if (showing->isOver) return true;
  // The blocker keeps hold of this very unit, so giving up reaches the one on show even if
  // BestUnit would by now choose another.
  if (_adsUi) _adsUi->ShowBlocker([unit] { unit->GiveUpShow(); });
  Guarded<LogFailure>("Error invoking `OnAdShown` of rewarded ad", OnAdShown);
  return true;
}

FullscreenUnitCallbacks RewardedAd::UnitCallbacksFor(const std::shared_ptr<Showing>& showing) {
  FullscreenUnitCallbacks callbacks;
  // The reward and cancel callbacks need the record alone, so unlike those for showing and closing
  // they are not tied to this wrapper.
  callbacks.OnRewardUser = [showing] {
    Guarded<LogFailure>("Error invoking `actions.OnRewardUser` of rewarded ad",
                        showing->actions.OnRewardUser);
  };
  callbacks.OnAdCancelled = [showing] {
    Guarded<LogFailure>("Error invoking `actions.OnAdCancelled` of rewarded ad",
                        showing->actions.OnAdCancelled);
  };
  callbacks.OnRewardEarned = [showing] {
    Guarded<LogFailure>("Error invoking `actions.OnRewardEarned` of rewarded ad",
                        showing->actions.OnRewardEarned);
  };
  callbacks.OnAdShown = {this, [this, showing](bool isFast) {
                           Guarded<LogFailure>("Error invoking `actions.OnAdShown` of rewarded ad",
                                               showing->actions.OnAdShown, isFast);
                           if (_adsUi) _adsUi->HideLoadingScreen();
                         }};
  callbacks.OnAdClosed = {this, [this, showing](bool isFast) {
                            showing->isOver = true;
                            // The overlays go before the listeners run, so a listener that starts
                            // the next show does not have its new blocker taken away.
                            HideOverlays();
                            Guarded<LogFailure>("Error invoking `OnAdHidden` of rewarded ad", OnAdHidden);
                            Guarded<LogFailure>("Error invoking `actions.OnAdClosed` of rewarded ad",
                                                showing->actions.OnAdClosed, isFast);
                          }};
  // Without fast videos the two callbacks below stay unset.
  if (!_hasFastRewardedVideos) return callbacks;
  if (_adsUi) callbacks.OnFastAdRequested = [ui = _adsUi] { ui->ShowLoadingScreen(); };
  // Ends the show as OnAdClosed does, but here the caller's action runs before OnAdHidden and not
  // after it.
  callbacks.OnFastAdFailed = {this, [this, showing](FastAdFailureCause cause, const std::string& error) {
                                showing->isOver = true;
                                HideOverlays();
                                Guarded<LogFailure>("Error invoking `actions.OnFastAdFailed` of rewarded ad",
                                                    showing->actions.OnFastAdFailed, cause, error);
                                Guarded<LogFailure>("Error invoking `OnAdHidden` of rewarded ad", OnAdHidden);
                              }};
  return callbacks;
}

// A fast one can close without ever having opened.
void RewardedAd::HideOverlays() {
  if (!_adsUi) return;
  _adsUi->HideLoadingScreen();
  _adsUi->HideBlocker();
}

}  // namespace Ads
