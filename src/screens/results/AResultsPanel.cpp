#include "screens/results/AResultsPanel.h"

#include "metagame/rewards/BaseReward.h"

namespace Screens {

void AResultsPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  continueButton->onClick.Add(this, [this] { HidePanel(ResultsPanelClose); });
}

void AResultsPanel::Show(const Play::LevelRuntimeData&, Engine::Callback<> onResultsPanelClose) {
  ResultsPanelClose = std::move(onResultsPanelClose);
  ShowPanel();
}

Engine::Task<void> AResultsPanel::OnReceiveRewardAnimation(std::vector<Metagame::BaseReward>) {
  co_return;
}

}  // namespace Screens
