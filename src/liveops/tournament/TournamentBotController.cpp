/*
 * Simulates the opponents of a tournament. GenerateBotData draws a top score, scales it for each
 * bot and spreads the result over the window as moments of completed levels. CalculateBots later
 * replays these timelines up to the current second and ranks the entries, so scores grow without
 * further random draws.
 */
#include "liveops/tournament/TournamentBotController.h"

#include <cmath>

#include "engine/base/Random.h"
#include "liveops/tournament/GenerationParameters.h"
#include "metagame/bots/DataFromCSV.h"

namespace LiveOps::Tournament {

using Engine::Random;

namespace {

constexpr int HourSeconds = 3600;

int DrawTopScore(int targetEntries, int lateMinutes, int durationHours) {
  const float spread = Random::Range(1.9f, 2.3f);
  const float duration = static_cast<float>(std::max(1, durationHours) * 60);
  // Only whole days count, so 36 hours are worth one. With spread 2, 40 entries and 48 hours this
  // is 160; a start 720 minutes late leaves 2160 / 2880 of it, 120.
  const float whole = spread * static_cast<float>(targetEntries) * static_cast<float>(durationHours / 24);
  const float raw = std::nearbyint((duration - static_cast<float>(lateMinutes)) * whole / duration);
  return std::max(static_cast<int>(raw), TournamentBotController::MINIMUM_TOP_BOT_SCORE) +
         Random::Range(-5, 5);
}

// Picks an hour by its weight, then a second within it. With weights 1 and 3, a draw of 2.5 passes
// the first hour and, with 1.5 left, stops in the second. For a firstSecond of 9000 the start hour
// is 2, and its first 1800 seconds are excluded.
int DrawMoment(int firstSecond) {
  using Tables = GenerationParameters;
  const int startHour = firstSecond / HourSeconds;
  float weightSum = 0;
  for (int hour = startHour; hour < Tables::WeightedHours; ++hour)
    weightSum += Tables::PlayFrequencyWeightByHour(hour);

  int hour = startHour;
  float drawn = Random::Range(0.f, weightSum);
  while (hour < Tables::WeightedHours && drawn >= Tables::PlayFrequencyWeightByHour(hour))
    drawn -= Tables::PlayFrequencyWeightByHour(hour++);
  return hour * HourSeconds + Random::Range(hour == startHour ? firstSecond % HourSeconds : 0, HourSeconds);
}

std::vector<int> DrawTimeline(int count, int firstSecond) {
  std::vector<int> timeline;
  for (int i = 0; i < count; ++i)
    timeline.push_back(DrawMoment(firstSecond));
  std::ranges::sort(timeline);
  // One pass is enough, as each moment is compared with a neighbour that has already been moved.
  // Were the gap 100, then 500, 520 and 530 would become 500, 600 and 700.
  for (std::size_t i = 1; i < timeline.size(); ++i) {
    const int earliest = timeline[i - 1] + TournamentBotController::MIN_TIME_BETWEEN_LEVEL_COMPLETE_SECONDS;
    if (timeline[i] > firstSecond) timeline[i] = std::max(timeline[i], earliest);
  }
  return timeline;
}

int ScoreOf(const Bot& bot, int from, int now) {
  int score = 1;  // nobody is on the leaderboard without a token
  for (const int moment : bot.Timeline) {
    // Relies on the timeline being ascending.
    if (moment > now) break;
    if (moment >= from) ++score;
  }
  return score;
}

}  // namespace

std::vector<Bot> TournamentBotController::GenerateBotData(int targetEntries,
                                                          int timeTournamentTookToStartInMinutes,
                                                          const DateHandler& dateHandler) {
  const int late = CalculateStartOffsetMinutes(timeTournamentTookToStartInMinutes);
  const auto top = static_cast<float>(DrawTopScore(targetEntries, late, dateHandler.durationHours));
  std::vector<Bot> bots;
  for (std::string& name : Metagame::DataFromCSV::PlayerNames().DrawNames(NUM_BOTS)) {
    // The index is the number of bots so far, so the first gets the whole top score and NUM_BOTS
    // can't exceed the table. Fractions are cut off; a count of 0 leaves a bot at ScoreOf's 1.
    const auto count =
        static_cast<int>(GenerationParameters::TargetScoreDistributionRatios[bots.size()] * top);
    bots.push_back({.Timeline = DrawTimeline(count, late * 60), .botName = std::move(name)});
  }
  return bots;
}

std::vector<Bot> TournamentBotController::CalculateBots(std::vector<Bot>& bots,
                                                        int currentTimeSinceTournamentStartSeconds,
                                                        int userStartOffsetSeconds) {
  const int threshold = CalculateStartOffsetMinutes(userStartOffsetSeconds / 60) * 60;
  std::vector<Bot*> order;
  for (Bot& bot : bots) {
    // The player's score is left as the caller set it.
    if (!bot.isPlayer) bot.score = ScoreOf(bot, threshold, currentTimeSinceTournamentStartSeconds);
    order.push_back(&bot);
  }
  // Reversing before a stable sort lets the later entry in bots win a tie. Sorting pointers leaves
  // the order of bots itself unchanged, though scores and ranks are written into it.
  std::ranges::reverse(order);
  std::ranges::stable_sort(order, std::greater(), &Bot::score);

  std::vector<Bot> standings;
  for (Bot* bot : order) {
    bot->rank = static_cast<int>(standings.size());
    standings.push_back(*bot);
  }
  return standings;
}

}  // namespace LiveOps::Tournament
