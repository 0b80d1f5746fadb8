#include "liveops/river/views/RiverAdventureViewCheckpoint.h"

#include "liveops/river/RiverAdventureController.h"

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
  rewardsHolder->Show(rewards);
  _decisionAction = std::move(action);
  ShowPanel();
}

void RiverAdventureViewCheckpoint::Close(bool decision) {
  HidePanel({this, [this, decision] {
               std::exchange(_decisionAction, {})(decision);
               ClearRewards();
             }});
}

}  // namespace LiveOps
