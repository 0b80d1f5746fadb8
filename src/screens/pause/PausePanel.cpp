#include "screens/pause/PausePanel.h"

namespace Screens {

void PausePanel::OnCreate() {
  PanelWithBackground::OnCreate();
  resumeGameButton->onClick.Add(this, [this] { HidePanel(_onContinue); });
  quitButton->onClick.Add(this, [this] { HidePanel(_onAbandoned); });
}

// LATER(panels): the settings, and the page of what quitting costs
void PausePanel::Show(const Play::LevelRuntimeData&, Engine::Callback<> onContinue,
                      Engine::Callback<> onAbandoned) {
  _onContinue = std::move(onContinue);
  _onAbandoned = std::move(onAbandoned);
  ShowPanel();
}

}  // namespace Screens
