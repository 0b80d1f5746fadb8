/*
 * Opens the board, scrolls to the stage last seen and plays what has happened since. Input is
 * locked before the panel shows and is given back only when there is neither a move nor a decision
 * to present. The animations run as routines of the machine, not of this view.
 */
#include "liveops/river/views/RiverAdventureViewMain.h"

#include "core/threading/PlayerPrefsSaver.h"
#include "engine/storage/Preferences.h"
#include "liveops/river/RiverAdventureController.h"
#include "liveops/river/RiverAdventureMachine.h"

namespace LiveOps {

void RiverAdventureViewMain::OnAfterInitialize() {
  OpenInfoWith(*infoButton);
}

void RiverAdventureViewMain::OnBeforeShow() {
  machine->header->ShowLoss(false);
  const auto& description = machine->header->descriptionText;
  // The exchange clears the flag, so the generic text lasts for one opening; the next shows the
  // congratulation unless ShowGenericText is called again.
  if (std::exchange(_genericText, false)) {
    description->SetLocalizationKey("lwk_river_main_info", "Beat consecutive levels on your first try");
  } else {
    description->SetLocalizationKey("lwk_river_main_win", "Congratulations! You advanced to the next step!");
  }
  machine->controller->Data().MarkAsShown();
  LetThePlayerAct(false);
  machine->PresentIn(*container);
}

void RiverAdventureViewMain::OnAfterShow() {
  if (!Engine::Preferences::Has(TutorialKey)) {
    // Stored and saved before the info view opens, so closing the app while it is up does not
    // bring it back next time.
    Engine::Preferences::SetInt(TutorialKey, 1);
    QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
    machine->controller->ShowInfoView(true);
  }
  // The stage is passed by value, so the routine keeps its starting point even if the record
  // changes while the board scrolls.
  machine->StartRoutine(ActionAfterShow(machine->controller->Data().lastStageVisited));
}

void RiverAdventureViewMain::LetThePlayerAct(bool may) {
  closeButton->interactable = infoButton->interactable = may;
}

// After a move, a decision or the prize the view closes by itself.
Engine::Routine RiverAdventureViewMain::ActionAfterShow(int lastVisitedIndex) {
  co_await machine->adventureScroll->ScrollToSection(lastVisitedIndex, 1);
  const int score = machine->controller->Data().currentScore;
  // With stage 3 last seen and a score of 5, the bots move from 3 to 5. When both are equal, a
  // decision still owed at a checkpoint is asked again; otherwise the player may scroll and press
  // the buttons.
  if (score != lastVisitedIndex) {
    co_await machine->MoveBots(lastVisitedIndex, score);
  } else if (machine->controller->CheckpointConditionalShow()) {
    machine->CheckCheckPoint(score);
  } else {
    machine->adventureScroll->DisableScrolling(false);
    LetThePlayerAct(true);
  }
}

}  // namespace LiveOps
