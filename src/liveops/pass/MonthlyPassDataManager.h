#pragma once

#include <vector>

#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"
#include "liveops/ChallengeDataManager.h"

namespace LiveOps {

struct MonthlyPassTierData {
  int tierIndex = 0;
  bool baseCollected = false, vipCollected = false;
};
BOOST_DESCRIBE_STRUCT(MonthlyPassTierData, (), (tierIndex, baseCollected, vipCollected))

struct MonthlyPassBonusPrizeData {
  bool collected = false;
};
BOOST_DESCRIBE_STRUCT(MonthlyPassBonusPrizeData, (), (collected))

class MonthlyPassDataManager final : public ChallengeDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "MONTHLY_PASS_SAVE_KEY";

  int tierCount = 1;  // of the ladder, not stored; set it before the record loads

  int inProgressTier = 1;  // so tier 0 is reached from the first day
  int inProgressTierStars = 0;
  std::vector<MonthlyPassTierData> tiersData;
  MonthlyPassBonusPrizeData bonusPrizeData;
  int totalStars = 0;  // with the surplus of the win that filled the ladder
  std::int64_t eventStartTime = 0, lastTimeShown = 0;
  bool tutorialCompleted = false;  // outlasts the month

  void Load() override;
  void Reset();
  void TakeOver(const EventWindow& month);  // earlier releases put it aside under a key of its own
  void DebugReset();

  MonthlyPassTierData GetTierData(int tierIndex);  // a missing one is added
  int IncreaseTier();
  void SetInProgressStars(int stars) { Set(inProgressTierStars, stars); }
  void SetTutorialCompleted(bool completed) { Set(tutorialCompleted, completed); }

  void CollectTier(int tier, bool vipCollected);
  void CollectBonusPrize() { Set(bonusPrizeData.collected, true); }
  int GetRewardsCollected(bool vipRewards) const;  // the bonus prize is one of the VIP rewards

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;
  void OnUnreadable(const std::exception& error) override;

 private:
  MonthlyPassTierData* FindTier(int tierIndex);
};

}  // namespace LiveOps
