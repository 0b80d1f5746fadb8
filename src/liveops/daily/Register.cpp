/*
 * Registers the daily gift as an event, tying its properties type to the builders of its four
 * templates.
 */
#include "liveops/daily/Register.h"

#include "liveops/daily/DailyRewardProperties.h"
#include "liveops/daily/look/DailyRewardLook.h"
#include "liveops/look/AddEvent.h"

namespace LiveOps {

void RegisterDailyReward() {
  // The names on the left are the keys under which the builders are registered, so a renamed one
  // must also change wherever it is looked up.
  AddEvent<DailyRewardProperties>({.name = "DailyReward",
                                   .templates = {{"DailyRewardController", Look::BuildDailyRewardController},
                                                 {"DailyRewardButton", Look::BuildDailyRewardButton},
                                                 {"DailyRewardCalendar", Look::BuildDailyCalendar},
                                                 {"DailyRewardVideos", Look::BuildDailyVideoRow}}});
}

}  // namespace LiveOps
