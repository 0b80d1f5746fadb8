/*
 * Gives access to the one categorization record, feeds it with the player's profile and scales a
 * level's time. The profile values have to be copied in before a category is asked for, since the
 * choice rests on them.
 */
#include "metagame/segmentation/PlayerCategorization.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/storage/Records.h"
#include "framework/Debug.h"
#include "metagame/level/AGameplayManager.h"
#include "metagame/segmentation/PlayerProfileData.h"

namespace Metagame {

PlayerCategorization& PlayerCategorization::Get() {
  static Engine::RunLocal<std::shared_ptr<PlayerCategorization>> kept;
  // Looked up on first use and then kept, so later calls reach the same object, with the profile
  // values written into it.
  if (!*kept) *kept = Engine::Records::Get<PlayerCategorization>();
  return **kept;
}

void PlayerCategorization::OnProfileDataLoaded(const PlayerProfileData& profile) {
  engagementCategorization.PurchasedAtLeastOneIAP = profile.purchasedAtLeastOneIAP;
  engagementCategorization.LastActiveDate = profile.lastActiveDate;
  engagementCategorization.NotActiveDays = profile.notActiveDays;
}

int PlayerCategorization::CalculateLevelTime(std::optional<int> normalTimeAvailable) const {
  if (!normalTimeAvailable) return 0;
  const float skill = AGameplayManager::Get()->GetLevelMultiplierBasedOnSkill();
  const float acquisition = timeMultiplier ? timeMultiplier->floatValue : 1;
  Quillon::Debug::Log(fmt::format(
      "[PlayerCategorization]: CalculateLevelTime: normalTimeAvailable: {}, skillCategorization: {}, "
      "acquisitionChannelCategorization: {}",
      *normalTimeAvailable, skill, acquisition));
  constexpr float MostSeconds = 24 * 3600;  // the multiplier is a remote value
  const float seconds = static_cast<float>(*normalTimeAvailable) * skill * acquisition;
  // The cap comes before the cast, because converting a float too large for an int is undefined.
  // The cast drops the fraction: 90 seconds with factors 1.25 and 0.9 make 101.25, so 101.
  return static_cast<int>(std::min(seconds, MostSeconds));
}

}  // namespace Metagame
