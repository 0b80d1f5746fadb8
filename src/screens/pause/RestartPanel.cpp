#include "screens/pause/RestartPanel.h"

namespace Screens {

void RestartPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  closeButton->onClick.Add(this, [this] { HidePanel(_onContinueLevel); });
  restartButton->onClick.Add(this, [this] { HidePanel(_onRestartLevel); });
}

// LATER(panels): the page of what a restart costs
void RestartPanel::Show(const Play::LevelRuntimeData&, Engine::Callback<> onContinueLevel,
                        Engine::Callback<> onRestartLevel, bool) {
  _onContinueLevel = std::move(onContinueLevel);
  _onRestartLevel = std::move(onRestartLevel);
  ShowPanel();
}

}  // namespace Screens
