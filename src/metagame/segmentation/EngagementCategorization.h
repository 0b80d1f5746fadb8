#pragma once

#include <string>
#include <vector>

#include "engine/values/DateTime.h"
#include "metagame/segmentation/ChallengeCategory.h"

namespace Metagame {

// A group of players, and the order in which events are put before them.
struct EngagementCategory {
  std::string engagementName;
  bool requireAtLeastOnePurchase = false;
  int requireNotActiveDays = 0;  // below 1: any
  std::vector<ChallengeCategory> challengesCategoriesByPriority;

  int GetChallengePriority(ChallengeCategory category) const;  // 0 is first; -1: not listed
};
BOOST_DESCRIBE_STRUCT(EngagementCategory, (),
                      (engagementName, requireAtLeastOnePurchase, requireNotActiveDays,
                       challengesCategoriesByPriority))

struct EngagementCategorization {
  std::vector<EngagementCategory> categories;  // the first that fits counts; the last must fit everybody

  bool PurchasedAtLeastOneIAP = false;
  Engine::DateTime LastActiveDate;
  int NotActiveDays = 0;

  const EngagementCategory& GetCurrentPlayerCategory() const;  // throws when none fits
  void LogCurrentPlayerCategory() const;
};
BOOST_DESCRIBE_STRUCT(EngagementCategorization, (), (categories))

}  // namespace Metagame
