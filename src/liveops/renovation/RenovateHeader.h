#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "engine/ui/Group.h"
#include "engine/ui/Picture.h"
#include "liveops/renovation/RenovateTierSaveData.h"
#include "liveops/views/RewardBox.h"

namespace LiveOps {

// Above the place: how far the renovation has come, and a gift for each tier. Unseen before the opening step.
class RenovateHeader final : public Engine::Component {
 public:
  static constexpr float NotchedDevicesRewardsAnchoredPositionY = -38;
  static constexpr int TokenSteps = 15;

  std::vector<Engine::Ref<Engine::Button>> giftButtons;  // from tier 1 on
  Engine::Ref<RewardBox> rewardsObj;
  Engine::Ref<Engine::Picture> sliderImg;
  Engine::Ref<Engine::Group> canvasGroup;

  void OnCreate() override;
  void OnStart() override;
  void OnDisable() override { _filling.Kill(); }
  // The callback follows an animation only.
  void UpdateStill(const RenovateTierSaveData& currentTierOptions, bool animate,
                   Engine::Callback<> callback = {});

 private:
  void ToggleGiftButtons(int tier, bool animate);
  void ShowTierRewards(const Engine::Button& button, int tier);

  Engine::Tween _filling;
};

}  // namespace LiveOps
