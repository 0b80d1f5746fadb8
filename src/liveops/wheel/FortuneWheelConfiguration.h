#pragma once
#include <vector>

#include "engine/base/Describe.h"
#include "engine/base/Math.h"

namespace LiveOps {

struct FortuneWheelSlotSpin {
  int slotProbability = 0;  // a weight
};
BOOST_DESCRIBE_STRUCT(FortuneWheelSlotSpin, (), (slotProbability))

struct FortuneWheelSlot {
  bool isChestReward = false;
  Engine::Color color{1, 0, 1, 1};  // as light as the others: the turning wheel would flash
  float rewardScale = 1;
  std::vector<FortuneWheelSlotSpin> spinsProbability;  // for the first, second ... spin of the day
  FortuneWheelSlotSpin vipOrChestGrantedProbability;   // for every spin with VIP, or after the day's chest

  int WeightFor(int spin, bool vipOrChestGranted) const;  // 0 for a spin that it doesn't list
};
BOOST_DESCRIBE_STRUCT(FortuneWheelSlot, (),
                      (isChestReward, color, rewardScale, spinsProbability, vipOrChestGrantedProbability))

struct FortuneWheelConfiguration {
  int freeSpinsPerDay = 1, vipSpinsPerDay = 1;
  int maxSpinsPerDay = 5;                       // free and video spins together
  std::vector<FortuneWheelSlot> forWheelSlots;  // clockwise from the top

  Engine::Color GetSlotColour(int slotIndex) const;  // a random one past the end
  float GetRewardScale(int slotIndex) const;
  int GetChestIndex() const;  // throws unless exactly one slot is the chest
  // By the weights of that spin, counted from 0. The first slot when none has a weight.
  int DrawSlot(int spin, bool vipOrChestGranted) const;
};
BOOST_DESCRIBE_STRUCT(FortuneWheelConfiguration, (),
                      (freeSpinsPerDay, vipSpinsPerDay, maxSpinsPerDay, forWheelSlots))

}  // namespace LiveOps
