#include "screens/lives/LevelFailedLivesPanel.h"

#include "metagame/DataManager.h"
#include "metagame/home/LoomwickView.h"

namespace Screens {

void LevelFailedLivesPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  tryAgainButton->onClick.Add(this, &LevelFailedLivesPanel::TryAgain);
  closeButton->onClick.Add(this, [this] { HidePanel(_onReturnToHome); });
}

// LATER(home): the lost life and the boosters
void LevelFailedLivesPanel::Show(bool, int, Engine::Callback<> onPlayLevel,
                                 Engine::Callback<> onReturnToHome) {
  _onPlayLevel = std::move(onPlayLevel);
  _onReturnToHome = std::move(onReturnToHome);
  ShowPanel();
}

void LevelFailedLivesPanel::TryAgain() {
  if (Metagame::DataManager::Get()->LivesAllowPlay()) return HidePanel(_onPlayLevel);
  Metagame::LoomwickView::Get()->ShowLivesPanel({}, {});
}

}  // namespace Screens
