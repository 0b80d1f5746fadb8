#pragma once

#include <vector>

#include "engine/base/Math.h"
#include "liveops/BaseChallengeProperties.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

struct BotLossLimits {
  int x = 0;  // every bot takes so many
  int y = 0;  // and by chance up to so many
};
BOOST_DESCRIBE_STRUCT(BotLossLimits, (), (x, y))

// One race of a period. The three tables have an entry for each CarRaceBotDifficulty.
struct TierOptions {
  int requiredWins = 5;
  std::vector<int> hardnessProbability;            // weights
  std::vector<Engine::Vector2> minMaxMultipliers;  // of a level's time limit: how long a bot takes
  BotLossLimits minMaxLosses;
  std::vector<int> lossProbability;  // percent a level
  Metagame::Rewards tierRewards;
};
BOOST_DESCRIBE_STRUCT(TierOptions, (),
                      (requiredWins, hardnessProbability, minMaxMultipliers, minMaxLosses, lossProbability,
                       tierRewards))

struct CarRaceProperties : BaseChallengeProperties {
  DateSettings normalSettings;
  bool resetOnLoss = false;          // a lost level sends a car back to the start
  DateSettings conditionalSettings;  // for a player who has the river adventure too
  std::vector<TierOptions> carRaceSettings;

  DateSettings GetDateProperties() const;
  const DateSettings& GetNormalSettings() const { return normalSettings; }
  int TierCount() const { return static_cast<int>(carRaceSettings.size()); }
  const TierOptions& GetTierSettings(int tier) const;  // from 1; beyond the ends the nearest one
  void Check() const {
    CheckWindow(normalSettings, WeekShift::OnSunday);
    CheckWindow(conditionalSettings, WeekShift::OnSunday);
  }
};
BOOST_DESCRIBE_STRUCT(CarRaceProperties, (BaseChallengeProperties),
                      (normalSettings, resetOnLoss, conditionalSettings, carRaceSettings))

}  // namespace LiveOps
