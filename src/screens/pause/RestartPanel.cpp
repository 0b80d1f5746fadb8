/*
 * Asks in up to two steps whether to restart. Show fills the box of losses and opens either the
 * icon page or, with skipFirstPage, the box at once. The restart button turns from the first to
 * the second and then through the box; both ways out end in Leave.
 */
#include "screens/pause/RestartPanel.h"

#include "metagame/level/LevelRuntimeData.h"
#include "screens/home/LevelBadgeView.h"
#include "screens/lives/BottomMrec.h"
#include "screens/losses/WhatYouWillLoseBox.h"

namespace Screens {

void RestartPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  restartButton->onClick.Add(this, &RestartPanel::RestartButton);
  closeButton->onClick.Add(this, &RestartPanel::ContinueLevel);
}

void RestartPanel::Show(const Metagame::LevelRuntimeData& levelData, Engine::Callback<> onContinueLevel,
                        Engine::Callback<> onRestartLevel, bool skipFirstPage) {
  _onContinueLevel = std::move(onContinueLevel);
  _onRestartLevel = std::move(onRestartLevel);
  levelBadge->UpdateView();
  // Filled before SwitchData, which may show the box right away.
  whatYouWillLoseBox->CreateView(levelData.GetCollectedCollectables(false));
  SwitchData(skipFirstPage);
  ShowPanel(-1, true, {&Need<BottomMrec>(), &BottomMrec::Show});
}

void RestartPanel::SwitchData(bool showWhatWillLose) {
  restartIcon->SetActive(!showWhatWillLose);
  whatYouWillLoseBox->Object().SetActive(showWhatWillLose);
  if (showWhatWillLose) whatYouWillLoseBox->Show();
}

void RestartPanel::RestartButton() {
  // The box's own active state tells which step the player is on.
  if (!whatYouWillLoseBox->Object().ActiveSelf()) return SwitchData(true);
  whatYouWillLoseBox->NextPage({this, &RestartPanel::RestartLevel});
}

void RestartPanel::Leave(Engine::Callback<> then) {
  ResetActions();
  Need<BottomMrec>().Hide();
  HidePanel(std::move(then));
}

}  // namespace Screens
