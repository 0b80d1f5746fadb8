/*
 * Invents the 99 opponents of a river adventure and decides in advance how far each one gets.
 * GenerateBotData moves them one by one from a pool to the result, stage by stage, and those left
 * at the end reach the finish. LoadSavedEntries later puts the player in front of the saved
 * opponents.
 */
#include "liveops/river/RiverAdventureBotController.h"

#include "engine/base/Errors.h"
#include "engine/base/Random.h"
#include "engine/values/Rounding.h"
#include "liveops/river/RiverAdventureDataManager.h"
#include "metagame/bots/DataFromCSV.h"
#include "screens/leaderboard/LWKLeaderBoardController.h"

namespace LiveOps {

using Engine::Random;

std::vector<RiverBot> RiverAdventureBotController::InventOpponents() const {
  const auto& table = Metagame::DataFromCSV::PlayerNames().dataList;
  if (table.empty() || botColors.empty())
    throw Engine::OutOfRangeError("The opponents need names and a colour.");

  // A copy, so that drawing names leaves the shared table as it is.
  std::vector<std::string> names = table.front().columns;
  std::vector<RiverBot> opponents;
  for (int number = 1; number <= NUM_BOTS; ++number) {
    opponents.push_back({.botName = Metagame::TakeRandomName(names),
                         .bgColor = botColors[Random::Range(0, static_cast<int>(botColors.size()))],
                         .botNumber = number});
  }
  return opponents;
}

std::vector<RiverBot> RiverAdventureBotController::GenerateBotData(int winners) const {
  std::vector<RiverBot> pool = InventOpponents(), result;
  const auto remaining = [&] { return static_cast<int>(pool.size()); };
  const auto take = [&](int roundLimit) -> RiverBot& {
    const auto drawn = pool.begin() + Random::Range(0, remaining());
    // Each opponent moves out of the pool exactly once. The returned reference holds only until
    // the next draw, which may reallocate the result.
    result.push_back(std::move(*drawn));
    pool.erase(drawn);
    result.back().roundLimit = roundLimit;
    return result.back();
  };
  // With a negative number the loop that removes the surplus would go on drawing from an empty
  // pool.
  winners = std::max(winners, 0);

  for (int stage = 0; stage < TOTAL_LEVELS; ++stage) {
    if (IsRiverCheckpoint(stage - 1)) {
      const float byBoat = Random::Range(0.1f, 0.3f) * static_cast<float>(remaining());
      // Those who take the boat have a checkpoint as their last island: if 7 is one, they get
      // dropOutLevel 7 and roundLimit 8. With 50 left, 5 to 15 go.
      for (int count = Engine::RoundToWhole(byBoat); count > 0; --count)
        take(stage).dropOutLevel = stage - 1;
    }
    const int jitter = Random::Range(-1, 1);
    // Spreads the losers evenly over the stages to come: 60 left, 10 winners and 5 stages give a
    // share of 10. A share below one takes nobody.
    const float share = static_cast<float>(remaining() - winners) / static_cast<float>(TOTAL_LEVELS - stage);
    for (int count = Engine::RoundToWhole(share) + jitter; count > 0; --count)
      take(stage);
  }
  while (remaining() > winners) {
    RiverBot& excess = take(0);
    excess.roundLimit = Random::Range(0, TOTAL_LEVELS - 1);
  }
  while (!pool.empty())
    take(TOTAL_LEVELS);
  return result;
}

std::vector<RiverBot> RiverAdventureBotController::LoadSavedEntries(const RiverAdventureDataManager& record) {
  std::vector<RiverBot> entrants = record.riverBot;
  // The player's limit is the current score, so the entries must be loaded again whenever the
  // score changes.
  entrants.insert(entrants.begin(), {.botName = Screens::LWKLeaderBoardController::GetPlayerName(),
                                     .isPlayer = true,
                                     .roundLimit = record.currentScore});
  return entrants;
}

}  // namespace LiveOps
