#pragma once

#include <memory>
#include <vector>

#include "ads/units/IAdUnits.h"
#include "ads/wrappers/IAdWrapper.h"

namespace Ads {

class AdsUi;

// Shows the loaded video that promises the most revenue.
class RewardedAd final : public IAdWrapper, public Engine::Mortal {
 public:
  struct CallbackActions {
    Engine::Callback<> OnRewardUser, OnAdCancelled;  // one of the two, after OnAdClosed
    Engine::Callback<bool> OnAdShown, OnAdClosed;    // whether it is a fast one
    Engine::Callback<FastRewardedFailureCause, const std::string&> OnFastAdFailed;
    Engine::Callback<> OnFastAdRequested;
    // When the video has been watched: before OnRewardUser, or after the player had given up waiting, and
    // OnAdCancelled.
    Engine::Callback<> OnRewardEarned;
  };

  void Initialize(std::shared_ptr<IRewardedUnit> rewardedUnit, std::shared_ptr<IRewardedUnit> rewardedUnit2,
                  bool hasFastRewardedVideos, std::shared_ptr<AdsUi> adsUi);

  // NotSupportedError: there are two.
  std::string AdUnitId() const override;
  std::string AmazonAdUnitId() const override;
  bool IsAvailable() const override { return BestUnit() != nullptr; }

  // False: nothing is shown and nothing called.
  bool Show(Engine::Callback<> onRewardUser, Engine::Callback<> onAdCancelled) {
    return Show({.OnRewardUser = onRewardUser, .OnAdCancelled = onAdCancelled});
  }
  bool Show(const CallbackActions& actions);

 private:
  struct Showing {
    CallbackActions actions;
    bool isOver = false;
  };

  std::shared_ptr<IRewardedUnit> BestUnit() const;
  FullscreenUnitCallbacks UnitCallbacksFor(const std::shared_ptr<Showing>& showing);
  void HideOverlays();

  std::vector<std::shared_ptr<IRewardedUnit>> _rewardedUnits;
  std::shared_ptr<AdsUi> _adsUi;
  bool _hasFastRewardedVideos = false;
};

}  // namespace Ads
