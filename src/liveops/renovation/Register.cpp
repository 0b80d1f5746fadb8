/*
 * Registers the renovation with the live events: its content record, its properties, the builders
 * of its four templates and the gallery's views. The views act on the one RenovateController and
 * show its panels, save for the last, which draws the steps from the loaded theme's content. The
 * midway view first writes its own progress into the controller's data.
 */
#include "liveops/renovation/Register.h"

#include "liveops/look/AddEvent.h"
#include "liveops/renovation/RenovateViews.h"
#include "liveops/renovation/look/RenovationLook.h"

namespace LiveOps {

namespace {

// In the fourth tier: one step is full, and tokens are on their way to another.
void ShowRenovationMidway() {
  RenovateController& renovation = *RenovateController::Get();
  RenovateDataManager& record = renovation.Data();
  record.SetTierData({.tierNumber = 4});
  for (int step = 1; step <= 10; ++step) {
    // Called only to make the record, for SetStepAsClaimed throws on a step that has none.
    record.GetStepData(step);
    record.SetStepAsClaimed(step);
  }
  record.IncreaseStepAmount(11, record.GetStepData(11).requiredAmount);
  record.IncreaseStepAmount(12, 3);
  record.IncreaseStepAmount(13, 2);
  // Forgets the amounts before the tokens so far, so that only the next two count as new: step 12
  // goes from 3 to 5 and remembers 3, if it requires that many.
  record.SyncTierDataWithPrevStepAmount();
  record.IncreaseStepAmount(12, 2);
  renovation.ShowMainPanel();
}

}  // namespace

void RegisterRenovation() {
  Engine::Records::Register<RenovateEventContent>();
  AddEvent<RenovateProperties>({.name = "Renovation",
                                .templates = {{"RenovateController", Look::BuildRenovateController},
                                              {"RenovateButton", Look::BuildRenovateButton},
                                              {"RenovateCafe", Look::BuildRenovateCafe},
                                              {"RenovateGarden", Look::BuildRenovateGarden}},
                                .galleryDate = "2026-03-03T12:00",
                                .views = {{"Midway", ShowRenovationMidway},
                                          {"Info", [] { RenovateController::Get()->ShowInfoView(true); }},
                                          {"Extend", [] { RenovateController::Get()->extendView->OnShow(); }},
                                          {"Steps", [] {
                                             Look::ShowRenovationSteps(
                                                 RenovateController::Get()->Content().prefabViewOfEvent);
                                           }}}});
}

}  // namespace LiveOps
