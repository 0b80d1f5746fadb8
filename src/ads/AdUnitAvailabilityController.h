#pragma once

#include <string>

#include "engine/base/Life.h"
#include "engine/flow/Task.h"

namespace Ads {

// Each format of advertisements begins at a level of its own. The ads module knows no levels, only the items
// that switch a format off, so below that level the player is lent the item. What they bought stays theirs.
class AdUnitAvailabilityController final : public Engine::Mortal {
 public:
  AdUnitAvailabilityController();  // checks as soon as the framework's inventory is ready

  void CheckAdsStartingLevel() const;
  static void CheckAdStartingLevel(int level, const std::string& itemId, int startLevel);
  static bool IsItemDueToLevelIndex(const std::string& itemId);

  static bool IsNoAdsItemPurchased();
  static bool IsNoInterstitialsItemPurchased();
  static bool IsAnyNoAdsItemPurchased() { return IsNoAdsItemPurchased() || IsNoInterstitialsItemPurchased(); }

 private:
  static Engine::Task<void> WaitForInventory();
};

}  // namespace Ads
