/*
 * Carries out the steps common to the revive panels: wiring the buttons once, showing, and
 * leaving. Show stores the callbacks and the store origin before it lets the derived panel fill
 * itself, and Leave undoes what showing put on screen.
 */
#include "screens/revive/ARevivePanel.h"

#include "analytics/Analytics.h"
#include "metagame/level/LevelRuntimeData.h"
#include "presentation/audio/LwkAudioManager.h"
#include "screens/lives/BottomMrec.h"

namespace Screens {

void ARevivePanel::OnStart() {
  PanelWithBackground::OnStart();
  // Done here and not in Show, so that repeated showings don't add the click handlers again.
  SetupButtons();
}

void ARevivePanel::Show(const Metagame::LevelRuntimeData& levelData, Engine::Callback<bool, bool> onRevive,
                        Engine::Callback<> onAbandon) {
  OnShowAnalytic();
  OnRevive = std::move(onRevive);
  OnAbandon = std::move(onAbandon);
  // Any loss other than running out of time counts as out of moves.
  ReviveStoreOpenOrigin = levelData.LoseType == Metagame::LoseType::TimeRunsOut
                              ? Store::StoreOpenOrigin::ReviveOutOfTime
                              : Store::StoreOpenOrigin::ReviveOutOfMoves;
  OnBeforeShowPanel(levelData);
  if (const auto audio = Presentation::LwkAudioManager::Get()) audio->LevelLostPopupOpened();
  ShowPanel(AnimationDuration, true, {this, &ARevivePanel::OnAfterShowPanelCallback});
}

void ARevivePanel::OnShowAnalytic() {
  Analytics::Analytics::ShowScreen(Analytics::AppScreen::Revive);
}

void ARevivePanel::Leave(Engine::Callback<> then) {
  Need<BottomMrec>().Hide();
  HidePanel(std::move(then), AnimationDuration);
}

}  // namespace Screens
