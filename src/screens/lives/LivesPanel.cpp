#include "screens/lives/LivesPanel.h"

#include "metagame/DataManager.h"

namespace Screens {

void LivesPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  closeButton->onClick.Add(this, [this] { HidePanel(_onPopupClosed); });
  refillLivesButton->onClick.Add(this, [this] {
    if (Metagame::DataManager::Get()->RefillLives()) HidePanel(_onLivesRefilled);
  });
}

void LivesPanel::Show(Engine::Callback<> onLivesRefilled, Engine::Callback<> onPopupClosed) {
  _onLivesRefilled = std::move(onLivesRefilled);
  _onPopupClosed = std::move(onPopupClosed);
  EnablePanel(true);
}

// LATER(home): the three contents, the clock and the lives bank
void LivesPanel::EnablePanel(bool popupModeLevelFailed) {
  if (!popupModeLevelFailed) _onLivesRefilled = _onPopupClosed = {};
  ShowPanel();
}

}  // namespace Screens
