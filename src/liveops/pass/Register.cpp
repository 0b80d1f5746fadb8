/*
 * Registers the pass as an event, with the templates it is built from and the gallery views that
 * bring it into a chosen state.
 */
#include "liveops/pass/Register.h"

#include "liveops/look/AddEvent.h"
#include "liveops/pass/MonthlyPassController.h"
#include "liveops/pass/look/PassLook.h"

namespace LiveOps {

namespace {

void ShowLadderHalfWay() {
  MonthlyPassController& pass = *MonthlyPassController::Get();
  pass.Data().tutorialCompleted = true;
  pass.CollectStars(74);
  // Stops short of the last tier reached, which stays uncollected here: if that is 5, tiers 0 to 4
  // are collected.
  for (int tier = 0; tier < pass.GetLastTierReached(); ++tier)
    pass.Data().CollectTier(tier, false);
  pass.UpdateDateData();
  pass.ShowMainPanel();
}

}  // namespace

void RegisterMonthlyPass() {
  AddEvent<MonthlyPassProperties>(
      {.name = "Pass",
       .templates = {{"MonthlyPassController", Look::BuildMonthlyPassController},
                     {"MonthlyPassButton", Look::BuildMonthlyPassButton}},
       .galleryDate = "2026-03-19T18:00",
       .views = {{"Main", ShowLadderHalfWay},
                 {"Tutorial", [] { MonthlyPassController::Get()->ShowMainPanel(); }},
                 {"Info", [] { MonthlyPassController::Get()->ShowInfoView(true); }}}});
}

}  // namespace LiveOps
