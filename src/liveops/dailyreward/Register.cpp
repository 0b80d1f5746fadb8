/*
 * Registers the daily gift as an event, joining its properties type to the functions that build
 * its controller, button, calendar and row of videos.
 */
#include "liveops/dailyreward/Register.h"

#include "liveops/dailyreward/DailyRewardProperties.h"
#include "liveops/dailyreward/look/DailyRewardLook.h"
#include "liveops/look/AddEvent.h"

namespace LiveOps {

void RegisterDailyReward() {
  // Each name is paired with its builder, so both have to be changed together.
  AddEvent<DailyRewardProperties>({.name = "DailyReward",
                                   .templates = {{"DailyRewardController", Look::BuildDailyRewardController},
                                                 {"DailyRewardButton", Look::BuildDailyRewardButton},
                                                 {"DailyRewardCalendar", Look::BuildDailyCalendar},
                                                 {"DailyRewardVideos", Look::BuildDailyVideoRow}}});
}

}  // namespace LiveOps
