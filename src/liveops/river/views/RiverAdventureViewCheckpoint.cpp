/*
 * Asks the player to stay or to leave with the reward shown. ShowAndApplyAction keeps the caller's
 * action and opens the panel; both buttons end in Close, which hides it and then passes the
 * decision on.
 */
#include "liveops/river/views/RiverAdventureViewCheckpoint.h"

#include "liveops/river/RiverAdventureController.h"
#include "liveops/river/views/RiverAdventureViewWinner.h"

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
  // The question names the full prize and the steps left: with a finish at 10 and a score of 4 the
  // second number is 6.
  question->UpdateParameters({std::to_string(RiverAdventureViewWinner::PrizeCoins),
                              std::to_string(RiverFinish - controller->Data().currentScore)},
                             true);
  _decisionAction = std::move(action);
  ShowPanel();
}

void RiverAdventureViewCheckpoint::Close(bool decision) {
  HidePanel({this, [this, decision] {
               // The action is moved out of the member before it runs, so whatever it captured is
               // released once it returns.
               std::exchange(_decisionAction, {})(decision);
               ClearRewards();
             }});
}

}  // namespace LiveOps
