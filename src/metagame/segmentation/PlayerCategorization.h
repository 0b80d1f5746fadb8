#pragma once

#include <optional>

#include "engine/storage/Record.h"
#include "metagame/config/ScriptableValues.h"
#include "metagame/segmentation/EngagementCategorization.h"

namespace Metagame {

struct PlayerProfileData;

// A designer record: what follows from the kind of player, for the order of events and for a level's time.
struct PlayerCategorization {
  static PlayerCategorization& Get();

  EngagementCategorization engagementCategorization;
  Engine::Record<ScriptableFloatValue> timeMultiplier;

  void OnProfileDataLoaded(const PlayerProfileData& profile);
  void OnPurchaseProductIAP() { engagementCategorization.PurchasedAtLeastOneIAP = true; }

  int GetChallengePriority(ChallengeCategory category) const {
    return engagementCategorization.GetCurrentPlayerCategory().GetChallengePriority(category);
  }
  int CalculateLevelTime(std::optional<int> normalTimeAvailable) const;  // seconds; 0 for none
  std::string DebugGetEngagementCategorizationName() const {
    return engagementCategorization.GetCurrentPlayerCategory().engagementName;
  }
};
BOOST_DESCRIBE_STRUCT(PlayerCategorization, (), (engagementCategorization, timeMultiplier))

}  // namespace Metagame
