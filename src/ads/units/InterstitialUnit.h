/*
 * Declares the interstitial built on the preloading base, which brings the main Show; this class
 * adds a shorter one, the fast variant and the handlers for opening and closing.
 */
#pragma once

#include "ads/units/APreloadedUnit.h"

namespace Ads {

class InterstitialUnit final : public APreloadedUnit, public IInterstitialUnit {
 public:
  using CtorData = FullscreenCtorData<IFullscreenAdClient>;
  static constexpr const char* InterstitialMetricsDataKey = "InterstitialMetricsData";

  static std::shared_ptr<IInterstitialUnit> Create(const CtorData& data) {
    return std::make_shared<InterstitialUnit>(data);
  }
  explicit InterstitialUnit(const CtorData& data);

  using APreloadedUnit::Show;
  // Without the using-declaration above, this overload would hide the Show of the base.
  bool Show(Engine::Callback<> onInterstitialClosed);

 private:
  std::shared_ptr<IFullscreenUnit> CreateFastUnit() const override;
  void HandleOnAdOpening() override;
  void HandleOnAdClosed(const CallbackActions& callbacks) override;
};

}  // namespace Ads
