#include "liveops/river/views/RiverAdventureViewCheckpoint.h"

#include "engine/ui/Rectangle.h"
#include "liveops/river/RiverAdventureController.h"
#include "metagame/rewards/RewardView.h"

namespace LiveOps {

void RiverAdventureViewCheckpoint::OnCreate() {
  PanelWithBackground::OnCreate();
  stayButton->onClick.Add(this, [this] { Close(true); });
  quitButton->onClick.Add(this, [this] { Close(false); });
}

void RiverAdventureViewCheckpoint::Update() {
  if (parentCanvas->Enabled()) timerText->text = controller->TimeRemainingString;
}

void RiverAdventureViewCheckpoint::ShowAndApplyAction(Engine::Callback<bool> action,
                                                      const Metagame::Rewards& rewards) {
  ClearRewards();
  for (const Metagame::BaseReward& reward : rewards) {
    auto& place =
        Engine::AddWidget<Engine::Rectangle>(*rewardsHolder, "Reward", Engine::Place::Center(rewardSize));
    Metagame::RewardView::Show(reward, place.Object());
  }
  _decisionAction = std::move(action);
  ShowPanel();
}

void RiverAdventureViewCheckpoint::Close(bool decision) {
  HidePanel({this, [this, decision] {
               std::exchange(_decisionAction, {})(decision);
               ClearRewards();
             }});
}

void RiverAdventureViewCheckpoint::ClearRewards() {
  for (Engine::SceneObject* shown : std::vector(rewardsHolder->Children()))
    Engine::DestroyNow(shown);
}

}  // namespace LiveOps
