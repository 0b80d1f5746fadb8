#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Describe.h"

namespace LiveOps {

// Also the index into the tables of a tier.
enum class CarRaceBotDifficulty { SuperEasy = 0, Easy = 1, Medium = 2, Hard = 3 };
BOOST_DESCRIBE_ENUM(CarRaceBotDifficulty, SuperEasy, Easy, Medium, Hard)

// The result of one level that a bot plays.
struct TimelineStep {
  bool isLoss = false;
  std::int64_t timeStamp = 0;
  bool skip = false;  // another bot has finished before: it never counts

  int ScoreAfter(int score, bool resetOnLoss) const { return !isLoss ? score + 1 : resetOnLoss ? 0 : score; }
};
BOOST_DESCRIBE_STRUCT(TimelineStep, (), (isLoss, timeStamp, skip))

// One entry of a race: a bot, or the player.
struct CarBot {
  std::vector<TimelineStep> Timeline;  // the first step marks the start; the player has none
  std::string botName;
  int score = 0;  // the current run of wins
  bool isPlayer = false;
  int maxScore = 0;
  int position = 0;     // the lane; the player's is 0
  int rank = 0;         // from 1; only the footer fills it
  int currentStep = 0;  // the last one that counts
  int difficulty = 0;

  std::int64_t FinishTime() const { return Timeline.empty() ? 0 : Timeline.back().timeStamp; }
};
BOOST_DESCRIBE_STRUCT(CarBot, (),
                      (Timeline, botName, score, isPlayer, maxScore, position, rank, currentStep, difficulty))

}  // namespace LiveOps
