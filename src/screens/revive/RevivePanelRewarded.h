#pragma once

#include <utility>

#include "screens/revive/AReviveOffer.h"

namespace Screens {

// One way at a time, and the free ones once an attempt: as a subscriber, for a video, then for coins.
class RevivePanelRewarded final : public AReviveOffer {
 public:
  Engine::Ref<Engine::Button> homeButton, replayButton, reviveVipButton;

  void OnCreate() override;

 private:
  void SetupButtons() override;
  void OnBeforeShowPanel(const Metagame::LevelRuntimeData& levelData) override;
  void SetButtonsInteractable(bool interactable) override;
  void RewardUser() override;

  void OnLevelOpening();
  void ResetFreeRevives();
  void ReviveUsingVip();
  void ReplayLevel();

  std::pair<int, int> _attempt;  // level and attempt for which the flags hold
  bool _vipUsed = false, _videoUsed = false;
};

}  // namespace Screens
