/*
 * Registers the river event with its scene templates and a gallery of views, each opened by a
 * lambda that first puts the controller into a fitting state. Most views go through
 * InventRiverAdventure, which overwrites the player's saved adventure, so they are for showing the
 * screens and not for play.
 */
#include "liveops/river/Register.h"

#include "engine/storage/Preferences.h"
#include "liveops/look/AddEvent.h"
#include "liveops/river/RiverAdventureController.h"
#include "liveops/river/RiverAdventureMachine.h"
#include "liveops/river/look/RiverLook.h"
#include "liveops/river/views/RiverAdventureViewMain.h"

namespace LiveOps {

namespace {

// An adventure whose board last showed one island, with the player on the same or a later one.
RiverAdventureController& InventRiverAdventure(int lastSeen, int island) {
  RiverAdventureController& river = *RiverAdventureController::Get();
  Engine::Preferences::SetInt(RiverAdventureViewMain::TutorialKey, 1);
  river.machine->CreateNewEntries();
  // The entries are drawn before the adventure begins, as in a real start. The two islands are set
  // after Begin so that its starting values cannot replace them; 1 and 2 leave one hop to show, 2
  // and 2 none.
  river.Data().Begin(river.HomeNow().AddDays(1).Ticks());
  river.Data().lastStageVisited = lastSeen;
  river.Data().currentScore = island;
  river.UpdateDateData();
  return river;
}

void ShowRiverRetry() {
  RiverAdventureController& river = InventRiverAdventure(0, 0);
  // Takes the real path of a loss: the reset writes the half-hour wait, and the button click then
  // finds it and picks the panel.
  river.DropOutReset(false);
  river.OnShowButtonClick();
}

void ShowRiverDevMenu() {
  RiverAdventureController& river = InventRiverAdventure(2, 2);
  river.ShowBoard();
  river.OpenDevMenu();
}

}  // namespace

void RegisterRiver() {
  AddEvent<RiverAdventureProperties>(
      {.name = "River",
       .templates = {{"RiverAdventureController", Look::BuildRiverAdventureController},
                     {"RiverAdventureButton", Look::BuildRiverAdventureButton}},
       .galleryDate = "2026-03-04T12:00",
       .views = {{"Main", [] { InventRiverAdventure(2, 2).ShowBoard(); }},
                 {"Move", [] { InventRiverAdventure(1, 2).ShowMainPanel(); }},
                 {"Checkpoint", [] { InventRiverAdventure(6, 7).ShowMainPanel(); }},
                 {"Finish", [] { InventRiverAdventure(20, 21).ShowMainPanel(); }},
                 {"Ended", [] { InventRiverAdventure(9, 9).ShowEndedPanel(); }},
                 {"Info", [] { RiverAdventureController::Get()->ShowInfoView(true); }},
                 {"Retry", ShowRiverRetry},
                 {"Debug", ShowRiverDevMenu}}});
}

}  // namespace LiveOps
