#include "screens/revive/ARevivePanel.h"

#include "metagame/DataManager.h"

namespace Screens {

void ARevivePanel::OnCreate() {
  PanelWithBackground::OnCreate();
  closeButton->onClick.Add(this, [this] { HidePanel(OnAbandon); });
  reviveCoinsButton->onClick.Add(this, [this] {
    if (Metagame::DataManager::Get()->BuyRevive(Price)) HidePanel({this, [this] { OnRevive(true, false); }});
  });
}

void ARevivePanel::Show(const Play::LevelRuntimeData&, Engine::Callback<bool, bool> onRevive,
                        Engine::Callback<> onAbandon) {
  OnRevive = std::move(onRevive);
  OnAbandon = std::move(onAbandon);
  ShowPanel();
}

}  // namespace Screens
