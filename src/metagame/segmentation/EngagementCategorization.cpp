/*
 * Picks the player's category as the first in list order whose purchase and absence conditions
 * both hold, and ranks a kind of event by its position in that category's list. The choice is
 * worked out afresh on each call, so a changed purchase flag or day count takes effect at once.
 */
#include "metagame/segmentation/EngagementCategorization.h"

#include <fmt/format.h>

#include <algorithm>

#include "framework/Debug.h"

namespace Metagame {

int EngagementCategory::GetChallengePriority(ChallengeCategory category) const {
  const auto found = std::ranges::find(challengesCategoriesByPriority, category);
  if (found == challengesCategoriesByPriority.end()) return -1;
  return static_cast<int>(found - challengesCategoriesByPriority.begin());
}

const EngagementCategory& EngagementCategorization::GetCurrentPlayerCategory() const {
  for (const EngagementCategory& category : categories) {
    if (category.requireAtLeastOnePurchase && !PurchasedAtLeastOneIAP) continue;
    // A requirement of 0 skips the day check; with 7, a player who was away for 6 days falls
    // through to the next category.
    if (category.requireNotActiveDays < 1 || NotActiveDays >= category.requireNotActiveDays) return category;
  }
  throw Engine::Error(
      fmt::format("Couldn't find the current Engagement Categorization. Current Values: \n"
                  "PurchasedAtLeastOneIAP = {}\nLastActiveDate = {}",
                  PurchasedAtLeastOneIAP ? "True" : "False", LastActiveDate.ToString()));
}

void EngagementCategorization::LogCurrentPlayerCategory() const {
  Quillon::Debug::Log(GetCurrentPlayerCategory().engagementName);
}

}  // namespace Metagame
