/*
 * Draws every bot's race in advance as a timeline of wins and losses, then reads scores off it for
 * a given moment. GenerateBotData fills all timelines before it marks the steps that come after
 * the earliest finish. CalculateBots replays a timeline from the start and stops at the first step
 * that is skipped or still to come, so it relies on rising times.
 */
#include "liveops/race/CarRaceBotController.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "engine/base/Errors.h"
#include "engine/base/Random.h"
#include "engine/values/TimeSpan.h"
#include "liveops/common/WeightedPick.h"
#include "liveops/race/CarRaceProperties.h"
#include "metagame/DataManager.h"
#include "metagame/bots/DataFromCSV.h"

namespace LiveOps {

std::vector<CarBot> CarRaceBotController::GenerateBotData(int targetEntries, std::int64_t startTime,
                                                          const TierOptions& tier) {
  std::vector<std::string> names = Metagame::DataFromCSV::PlayerNames().dataList.at(0).columns;
  std::vector<CarBot> bots(NUM_BOTS);
  for (int lane = 1; CarBot & bot : bots) {
    bot.difficulty = GetWeightedIndex(tier.hardnessProbability);
    bot.botName = Metagame::TakeRandomName(names);
    bot.maxScore = targetEntries;
    bot.position = lane++;
    // DrawTimeline adds each level to the last time in the list, so this step has to be there
    // first.
    bot.Timeline = {{.timeStamp = startTime}};
    DrawTimeline(bot, tier);
  }
  MarkSkippedSteps(bots);
  return bots;
}

int CarRaceBotController::GetWeightedIndex(const std::vector<int>& weights) {
  // The pick is a reference into weights, so its distance from the first element is the index.
  return static_cast<int>(&WeightedPick(weights, std::identity()) - weights.data());
}

void CarRaceBotController::DrawTimeline(CarBot& bot, const TierOptions& tier) {
  const auto difficulty = static_cast<std::size_t>(bot.difficulty);
  const Engine::Vector2 pace = tier.minMaxMultipliers.at(difficulty);
  const int lossChance = tier.lossProbability.at(difficulty);
  const auto [forcedLosses, mostLosses] = tier.minMaxLosses;
  // Halves round to even.
  const float lossInterval =
      forcedLosses > 0 ? std::nearbyint(static_cast<float>(bot.maxScore) / static_cast<float>(forcedLosses))
                       : 0;

  for (int wins = 0, losses = 0; wins < bot.maxScore;) {
    const std::int64_t end = bot.FinishTime() + DrawLevelTicks(wins, pace.x, pace.y);
    // With 10 wins to reach and 2 forced losses the interval is 5: the bot loses after 5 wins in a
    // row, begins again at 0, and loses once more at 5, unless losses by chance, which count too,
    // come first.
    const bool forced = losses < forcedLosses && static_cast<float>(wins) >= lossInterval;
    const bool isLoss = forced || (losses < mostLosses && Engine::Random::Range(0, 100) <= lossChance);
    bot.Timeline.push_back({.isLoss = isLoss, .timeStamp = end});
    wins = isLoss ? 0 : wins + 1;
    losses += isLoss;
  }
}

std::int64_t CarRaceBotController::DrawLevelTicks(int levelsAhead, float fastest, float slowest) {
  const auto player = Metagame::DataManager::Get();
  const auto limit = player->GetLevelDefaultTimeDuration(player->GlobalLevelIndex() + levelsAhead);
  if (!limit) throw Engine::Error("Car race cannot exist in a game without durations");
  // A limit of 100 seconds at a factor of 0.5 gives 50 + 30 = 80 seconds.
  const float seconds = static_cast<float>(*limit) * Engine::Random::Range(fastest, slowest) + EXTRA_SECONDS;
  return std::llround(static_cast<double>(seconds) * 1000) * Engine::TimeSpan::TicksPerMillisecond;
}

void CarRaceBotController::MarkSkippedSteps(std::vector<CarBot>& bots) {
  const std::int64_t firstFinish = std::ranges::min_element(bots, {}, &CarBot::FinishTime)->FinishTime();
  for (CarBot& bot : bots) {
    // Only a later time is skipped, so the winner's own last step, equal to firstFinish, still
    // counts.
    for (TimelineStep& step : bot.Timeline)
      step.skip = step.timeStamp > firstFinish;
  }
}

void CarRaceBotController::CalculateBots(std::vector<CarBot>& bots, std::int64_t time, bool resetOnLoss) {
  for (CarBot& bot : bots) {
    if (bot.isPlayer) continue;
    bot.score = bot.currentStep = 0;
    // Step 0 is the start and no level, so a bot before its first result keeps score 0.
    for (std::size_t index = 1; index < bot.Timeline.size(); ++index) {
      const TimelineStep& step = bot.Timeline[index];
      if (step.skip || step.timeStamp > time) break;
      bot.score = step.ScoreAfter(bot.score, resetOnLoss);
      bot.currentStep = static_cast<int>(index);
    }
  }
}

}  // namespace LiveOps
