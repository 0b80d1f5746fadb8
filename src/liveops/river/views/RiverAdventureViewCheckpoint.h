#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "liveops/views/RewardList.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

class RiverAdventureController;

// Stay in the race, or take the boat and this reward.
class RiverAdventureViewCheckpoint final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  Engine::Ref<RiverAdventureController> controller;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> question;  // runs on into the timer
  Engine::Ref<Engine::Label> timerText;
  Engine::Ref<Engine::Button> stayButton, quitButton;
  Engine::Ref<RewardList> rewardsHolder;

  void OnCreate() override;
  void Update() override;
  // The action hears the decision once the panel has gone.
  void ShowAndApplyAction(Engine::Callback<bool /*stay*/> action, const Metagame::Rewards& rewards);

 private:
  void Close(bool decision);
  void ClearRewards() { rewardsHolder->Show({}); }

  Engine::Callback<bool> _decisionAction;
};

}  // namespace LiveOps
