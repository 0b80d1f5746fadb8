/*
 * Declares the rewarded unit, which lets its owner read the revenue of the present advertisement
 * and of the one before. It overrides RequestAd because that is the moment when the present one
 * becomes the previous one.
 */
#pragma once

#include "ads/units/APreloadedUnit.h"

namespace Ads {

class RewardedUnit final : public APreloadedUnit, public IRewardedUnit {
 public:
  using CtorData = FullscreenCtorData<IRewardedAdClient>;
  static constexpr const char* RewardedMetricsDataKey = "RewardedMetricsData";
  static constexpr const char* RewardedAverageLoadTimeKey = "RewardedAverageLoadTime";  // of older versions

  static std::shared_ptr<IRewardedUnit> Create(const CtorData& data) {
    return std::make_shared<RewardedUnit>(data);
  }
  explicit RewardedUnit(const CtorData& data);

  // Asked of the client at each call; 0 without a client.
  std::int64_t CurrentAdRevenue() const override;
  std::int64_t PreviousAdRevenue() const override { return _previousAdRevenue; }
  void RequestAd() override;

 private:
  std::shared_ptr<IFullscreenUnit> CreateFastUnit() const override;
  void HandleOnAdLoaded(std::int64_t loadingTime, const std::string& creativeId) override;
  void HandleOnAdOpening() override;
  void HandleOnAdClosed(const CallbackActions& callbacks) override;

  // Written by RequestAd alone; the first request, made in the constructor, already sets it.
  std::int64_t _previousAdRevenue = 0;
};

}  // namespace Ads
