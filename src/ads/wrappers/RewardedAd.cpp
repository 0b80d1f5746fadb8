#include "ads/wrappers/RewardedAd.h"

#include "ads/ui/AdsUi.h"
#include "ads/wrappers/GuardedCall.h"
#include "framework/EventManager.h"

namespace Ads {

void RewardedAd::Initialize(std::shared_ptr<IRewardedUnit> rewardedUnit,
                            std::shared_ptr<IRewardedUnit> rewardedUnit2, bool hasFastRewardedVideos,
                            std::shared_ptr<AdsUi> adsUi) {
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
  Quillon::EventManager::Instance().EmitDesiredImpressionRewardedVideo();
  const auto unit = BestUnit();
  if (!unit) {
    Quillon::Debug::Log("[RewardedAd]: Rewarded video not available");
    return false;
  }
  const auto showing = std::make_shared<Showing>(Showing{actions});
  _showing = showing;
  if (!unit->Show(UnitCallbacksFor(showing))) {
    showing->isOver = true;
    return false;
  }
  // One that is over already gets no blocker and no ban: nothing would take them away.
  if (showing->isOver) return true;
  if (_adsUi) _adsUi->ShowBlocker([unit] { unit->GiveUpShow(); });
  GuardedCall("rewarded", "OnAdShown", OnAdShown);
  return true;
}

FullscreenUnitCallbacks RewardedAd::UnitCallbacksFor(const std::shared_ptr<Showing>& showing) {
  FullscreenUnitCallbacks callbacks;
  callbacks.OnRewardUser = [showing] {
    GuardedCall("rewarded", "actions.OnRewardUser", showing->actions.OnRewardUser);
  };
  callbacks.OnAdCancelled = [showing] {
    GuardedCall("rewarded", "actions.OnAdCancelled", showing->actions.OnAdCancelled);
  };
  callbacks.OnRewardEarned = [showing] {
    GuardedCall("rewarded", "actions.OnRewardEarned", showing->actions.OnRewardEarned);
  };
  callbacks.OnAdShown = {this, [this, showing](bool isFast) {
                           GuardedCall("rewarded", "actions.OnAdShown", showing->actions.OnAdShown, isFast);
                           if (_adsUi) _adsUi->HideLoadingScreen();
                         }};
  callbacks.OnAdClosed = {this, [this, showing](bool isFast) {
                            showing->isOver = true;
                            HideOverlays();
                            GuardedCall("rewarded", "OnAdHidden", OnAdHidden);
                            GuardedCall("rewarded", "actions.OnAdClosed", showing->actions.OnAdClosed,
                                        isFast);
                          }};
  if (!_hasFastRewardedVideos) return callbacks;
  if (_adsUi) callbacks.OnFastAdRequested = [ui = _adsUi] { ui->ShowLoadingScreen(); };
  callbacks.OnFastAdFailed = {this, [this, showing](FastAdFailureCause cause, const std::string& error) {
                                showing->isOver = true;
                                HideOverlays();
                                GuardedCall("rewarded", "actions.OnFastAdFailed",
                                            showing->actions.OnFastAdFailed, cause, error);
                                GuardedCall("rewarded", "OnAdHidden", OnAdHidden);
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
