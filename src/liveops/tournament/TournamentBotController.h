#pragma once

#include <algorithm>
#include <vector>

#include "liveops/schedule/DateHandler.h"
#include "liveops/tournament/Bot.h"

namespace LiveOps::Tournament {

// Makes the opponents, each with its whole week fixed in advance, and scores them by the clock.
class TournamentBotController {
 public:
  static constexpr int NUM_BOTS = 49;
  static constexpr int MINIMUM_TOP_BOT_SCORE = 50;
  static constexpr int MIN_TIME_BETWEEN_LEVEL_COMPLETE_SECONDS = 120;
  // So that the player joins a race that is under way.
  static constexpr int BOTS_PRE_START_OFFSET_MINUTES = 60;

  // The strongest first. OutOfRangeError when the table of names is too short.
  static std::vector<Bot> GenerateBotData(int targetEntries, int timeTournamentTookToStartInMinutes,
                                          const DateHandler& dateHandler);
  // Sets scores and ranks in the list, and gives it in rank order. Of equal scores the later entry wins.
  static std::vector<Bot> CalculateBots(std::vector<Bot>& bots, int currentTimeSinceTournamentStartSeconds,
                                        int userStartOffsetSeconds);
  static int CalculateStartOffsetMinutes(int userStartMinutes) {
    return std::max(0, userStartMinutes - BOTS_PRE_START_OFFSET_MINUTES);
  }
};

}  // namespace LiveOps::Tournament
