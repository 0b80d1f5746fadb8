#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace LiveOps {

class JigsawController;
class RewardBox;

// Above the board: the count, the way to the three gifts, and the time that is left.
class JigsawHeader final : public Engine::Component {
 public:
  Engine::Ref<JigsawController> controller;
  Engine::Ref<Engine::Picture> sliderImg;
  Engine::Ref<Engine::Label> bannerText, timerText;
  Engine::Ref<Engine::Button> infoButton;
  std::vector<Engine::Ref<Engine::Button>> giftButtons;  // the first tier's first
  Engine::Ref<RewardBox> rewardsObj;

  void OnCreate() override;
  void SetUpView(int claimedPieces);
  void ShowProgress(int claimedPieces);
  void ToggleGiftButtons(int claimedPieces);
  void UpdateTimer();

 private:
  void ShowTierRewards(int tier);
};

}  // namespace LiveOps
