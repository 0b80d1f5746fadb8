#pragma once

#include "ads/units/ABannerUnit.h"

namespace Ads {

// The medium rectangle. It never changes while it is seen: an old one is reloaded when it is hidden.
class MrecUnit final : public ABannerUnit, public IMrecUnit {
 public:
  using CtorData = BannerCtorData<IMrecAdClient>;
  static constexpr float MrecWidth = 300, MrecHeight = 250;  // dp

  static std::shared_ptr<IMrecUnit> Create(const CtorData& data) { return std::make_shared<MrecUnit>(data); }
  explicit MrecUnit(const CtorData& data);

  Engine::Vector2 AdSizeInPixels() const override;
  bool SetVisibility(bool setToVisible) override;
  void SetPosition(int x, int y, bool shouldTransposePivotOnTopLeft) override;
  void SetPositionBasedOnPercentage(float horizontalPercentageFromLeft,
                                    float verticalPercentageFromTop) override;
  bool ShowMediumRectWithPercentageOfScreen(float horizontalPercentage, float verticalPercentage);

 private:
  const char* LastLoadCustomKey() const override { return "last_loaded_creative_mrec"; }
  void EmitImpression() const override;
  void HandleOnAdOpening() override;
  bool IsStale() const;

  const float _refreshTimeInSeconds;
};

}  // namespace Ads
