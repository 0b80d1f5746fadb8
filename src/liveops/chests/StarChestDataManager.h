/*
 * Supplies the star chest's side of the shared chest logic, with a single star count that Count
 * raises, Empty clears and Describe saves.
 */
#pragma once

#include <algorithm>

#include "liveops/chests/ChestDataManager.h"

namespace LiveOps {

struct StarChestData {
  int currentChestStars = 0;
};

// Fills with the stars of every won level. Those beyond a full chest are not carried over.
class StarChestDataManager final : public ChestDataManager {
 public:
  static constexpr const char* DataCacheKey = "star-chest-data";

  int CurrentValue() const override { return _starChestData.currentChestStars; }
  // At least 1, even if the properties say 0 or less; beginners get no discount here.
  int RequiredValue() const override { return std::max(1, GetProperties().requiredAmountToOpen); }
  Metagame::AnimationOrigin Origin() const override { return Metagame::AnimationOrigin::STAR_CHEST; }

 protected:
  std::string SaveKey() const override { return DataCacheKey; }
  void Describe(SavedFields& fields) override;
  std::string Identifier() const override { return "star"; }
  void TakeOver(const Metagame::ChestChallengeData& earlier) override {
    _starChestData = {earlier.currentChestStars};
  }
  // Not capped: 18 stars and a win of 3 give 21 for a chest of 20, and Empty then drops the extra
  // one too.
  void Count(int stars) override { _starChestData.currentChestStars += stars; }
  void Empty() override { _starChestData = {}; }
  // The home button is left with the win pending even if the results have shown it, so that the
  // stars can fly in there.
  bool HomeRepeatsTheResults() const override { return true; }

 private:
  StarChestData _starChestData;
};

}  // namespace LiveOps
