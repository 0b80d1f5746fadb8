/*
 * Answers which dates and which tier options apply to the player. Both are worked out at the time
 * of asking, from the configuration and, for the dates, the player's level.
 */
#include "liveops/race/CarRaceProperties.h"

#include <algorithm>

#include "engine/base/Errors.h"
#include "liveops/river/RiverAdventureProperties.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"

namespace LiveOps {

DateSettings CarRaceProperties::GetDateProperties() const {
  const auto& game = Metagame::GameConfiguration::Get();
  if (!game.IsChallengeInThisGame<RiverAdventureProperties>()) return normalSettings;
  const auto river = game.GetChallengeProperties<RiverAdventureProperties>();
  // With a minimum level of 30, level 29 gets the normal settings and level 30 the conditional
  // ones, so the answer can change during a race.
  const bool hasRiver =
      river->isEnabled && Metagame::DataManager::Get()->GlobalLevelIndex() >= river->minimumLevel;
  return hasRiver ? conditionalSettings : normalSettings;
}

const TierOptions& CarRaceProperties::GetTierSettings(int tier) const {
  if (carRaceSettings.empty()) throw Engine::InvalidOperationError("The car race has no tiers.");
  // With four tiers, 0 gives the first and 6 the fourth. The test for an empty table comes first
  // because clamp needs an upper bound of at least 1 here.
  return carRaceSettings[static_cast<std::size_t>(std::clamp(tier, 1, TierCount()) - 1)];
}

}  // namespace LiveOps
