/*
 * Adds the puzzle to the game and sets up its gallery views. Each view first makes the event count
 * as offered; those that show the board then activate it, fill the record with a chosen number of
 * pieces and open the main panel.
 */
#include "liveops/jigsaw/Register.h"

#include "liveops/jigsaw/JigsawController.h"
#include "liveops/jigsaw/look/JigsawLook.h"
#include "liveops/look/AddEvent.h"

namespace LiveOps {

namespace {

// The gallery's player has unlocked the event just long enough ago.
JigsawController& OfferedJigsaw() {
  JigsawController& jigsaw = *JigsawController::Get();
  const int wait = jigsaw.GetCastProperties().DynamicLevelActivation.offsetFromUnlockDays;
  jigsaw.Data().eventActivated = true;
  // Dated back by the full offset: with an offset of 3 days the activation date lies 3 days ago.
  // UpdateDateData must follow, so that the controller works from the changed dates.
  jigsaw.Data().properActivationDate = JigsawController::Now().Date().AddDays(-wait);
  jigsaw.UpdateDateData();
  jigsaw.OnOffered();
  return jigsaw;
}

JigsawController& ShowJigsawWith(int placed, int available) {
  JigsawController& jigsaw = OfferedJigsaw();
  JigsawDataManager& record = jigsaw.Data();
  jigsaw.Activate();
  // Otherwise JigsawViewMain would open the information by itself after showing.
  record.firstTimeOfTheWeek = false;
  // Tiers reached by the placed pieces count as paid: 55 placed gives 1, so the first gift is not
  // due again.
  record.completedRewards = JigsawTiers::GetNextRewardIndex(placed);
  // The sum covers the pieces placed by the loop and those left for the machine: 55 and 10 make
  // 65, still below the second threshold of 67.
  record.availablePieces = placed + available;
  while (record.PlacedCount() < placed)
    record.PlaceRandomPiece();
  // Loaded after the record is filled, so that board and header start from the final numbers.
  jigsaw.machine->LoadData();
  jigsaw.ShowMainPanel();
  return jigsaw;
}

}  // namespace

void RegisterJigsaw() {
  // Activator, Main and Debug given here take precedence over the common ones of AddEventEntry,
  // which still adds Ended.
  AddEvent<JigsawProperties>({.name = "Jigsaw",
                              .templates = {{"JigsawController", Look::BuildJigsawController},
                                            {"JigsawButton", Look::BuildJigsawButton}},
                              .galleryDate = "2026-03-04T12:00",
                              .views = {{"", [] { OfferedJigsaw(); }},
                                        {"Activator", [] { OfferedJigsaw().ShowActivatorPanel(); }},
                                        {"Main", [] { ShowJigsawWith(55, 10); }},
                                        {"Whole", [] { ShowJigsawWith(JigsawTiers::MAX_PIECES, 0); }},
                                        {"Info", [] { ShowJigsawWith(0, 0).ShowInfoView(true); }},
                                        {"Debug", [] { ShowJigsawWith(0, 0).OpenDevMenu(); }}}});
}

}  // namespace LiveOps
