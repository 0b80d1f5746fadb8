/*
 * Makes the weekly event known to the game: it registers the record type of a week's look, then
 * adds the event with the builders of its controller and its banner, each under its template name.
 */
#include "liveops/weekly/Register.h"

#include "liveops/look/AddEvent.h"
#include "liveops/weekly/WeeklyChallengeContent.h"
#include "liveops/weekly/WeeklyChallengesProperties.h"
#include "liveops/weekly/look/WeeklyLook.h"

namespace LiveOps {

void RegisterWeekly() {
  Engine::Records::Register<WeeklyChallengeContent>();
  AddEvent<WeeklyChallengesProperties>(
      {.name = "Weekly",
       .templates = {{"WeeklyChallengeController", Look::BuildWeeklyChallengeController},
                     {"WeeklyBanner", Look::BuildWeeklyBanner}},
       .galleryDate = "2026-03-12T16:00"});
}

}  // namespace LiveOps
