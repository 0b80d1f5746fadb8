#pragma once
#include <map>
#include <string>

#include "engine/values/DateTime.h"
#include "liveops/common/OnceADayDataManager.h"

namespace LiveOps {

// The counts belong to the day of `lastTimeTokenCollected`: the press of the last spin that was counted.
class FortuneWheelDataManager final : public OnceADayDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "FORTUNE_WHEEL_SAVE_KEY";

  int currentSpin = 0;  // free and video spins
  int vipSpinsUsed = 0;

  void Load() override;

  int NoOfTimesRewardCollected(int rewardIndex) const;
  void IncreaseRewardNoOfTimeCollected(int rewardIndex);  // saved with the spin's count

  // With each spin: on another day than the last one's the counts start from nothing. Saved with them.
  void BeginSpin(Engine::DateTime pressed);
  void ForgetCounts();

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;
  void OnUnreadable(const std::exception& error) override;

 private:
  std::map<std::string, int> _rewardsNoOfTimesCollected;  // by slot index, which is stored as a text
};

}  // namespace LiveOps
