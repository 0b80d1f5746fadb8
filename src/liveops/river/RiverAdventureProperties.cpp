/*
 * Picks the reward of a checkpoint and draws by weight how many opponents will reach the finish.
 * An island that is no checkpoint throws, while a draw without a result logs an error and gives 0.
 */
#include "liveops/river/RiverAdventureProperties.h"

#include <random>

#include "engine/base/Errors.h"
#include "engine/values/DateTime.h"
#include "framework/Debug.h"
#include "liveops/river/RiverBot.h"

namespace LiveOps {

const Metagame::Rewards& RiverAdventureProperties::GetRewardBasedOnLevel(int level) const {
  if (!IsRiverCheckpoint(level)) throw Engine::Error("Level requested should be either 7 or 14");
  return level == RiverFirstCheckpoint ? tier7Rewards : tier14Rewards;
}

// With a generator of its own: the run's one draws the schedule, in a fixed order.
int RiverAdventureProperties::GetNumberOfBotsBasedOnProbability() const {
  float total = 0;
  for (const RiverWinnerProbability& entry : riverWinnerProbabilities)
    total += entry.probability;

  std::mt19937_64 generator(static_cast<std::uint64_t>(Engine::DateTime::UtcNow().Ticks()));
  // With weights 1 and 3 the total is 4; a draw of 0.5 gives 2, which the first entry lowers to 1
  // and the second to -2, so the second is chosen.
  float drawn = total * static_cast<float>(std::uniform_real_distribution<double>()(generator));
  for (const RiverWinnerProbability& entry : riverWinnerProbabilities) {
    drawn -= entry.probability;
    if (drawn <= 0) return entry.numberOfBots;
  }
  Quillon::Debug::LogError("River Adventure Fallback to 0 bots");
  return 0;
}

}  // namespace LiveOps
