#pragma once

#include <vector>

#include "ads/AdVisibilityBan.h"
#include "presentation/common/RectTransformAdapter.h"
#include "screens/revive/AReviveOffer.h"

namespace Screens {

// Coins, dearer with each time-out, or a video where the rules allow one.
class RevivePanel final : public AReviveOffer {
 public:
  static constexpr const char* ShownInfoPopupDataCacheKey = "info-rewarded-revive";

  Engine::Image adIcon;
  std::vector<Engine::Ref<Presentation::RectTransformAdapter>> rewardedVideoAvailableAdapters;

 private:
  int PriceOf(const Metagame::LevelRuntimeData& levelData) const override;
  void OnBeforeShowPanel(const Metagame::LevelRuntimeData& levelData) override;
  void ReviveUsingVideo() override;
  void OnVideoCancelled() override;
  void Leave(Engine::Callback<> then) override;
  void LiftBan() const;

  Ads::AdVisibilityBan _ban{"OnRevivePanel"};  // keeps the medium rectangle off the information popup
};

}  // namespace Screens
