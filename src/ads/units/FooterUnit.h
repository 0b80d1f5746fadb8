#pragma once

#include "ads/units/ABannerUnit.h"

namespace Ads {

// The banner along an edge of the screen. It is refreshed by a timer that only counts while it is seen.
class FooterUnit final : public ABannerUnit {
 public:
  using CtorData = BannerCtorData<IBannerAdClient>;
  static constexpr double MinimumRefreshTimeInSeconds = 10;

  static std::shared_ptr<IBannerUnit> Create(const CtorData& data) {
    return std::make_shared<FooterUnit>(data);
  }
  explicit FooterUnit(const CtorData& data);

  bool SetVisibility(bool setToVisible) override;

 private:
  const char* LastLoadCustomKey() const override { return "last_loaded_creative_banner"; }
  void EmitImpression() const override;
  void HandleOnAdOpening() override;
  void HandleOnAdLoaded(std::int64_t loadingTime, const std::string& creativeId) override;
  void PauseRefresh(AdTimer& timer);
  void ResumeRefresh(AdTimer& timer);

  float _currentRefreshTime = 0;
};

}  // namespace Ads
