#pragma once

#include "metagame/config/ListedProperties.h"
#include "metagame/rewards/AnimationOrigin.h"
#include "metagame/rewards/BaseReward.h"

namespace Metagame {

// A chest as its buttons and its panel know it.
class IChestDataManager {
 public:
  virtual ~IChestDataManager() = default;
  virtual int CurrentValue() const = 0;
  virtual int RequiredValue() const = 0;
  virtual void OnOpenChest() = 0;  // back to 0; grants nothing
  virtual const ListedChest& GetProperties() const = 0;
  virtual Rewards DrawRewards() const = 0;
  virtual AnimationOrigin Origin() const = 0;

  bool IsFull() const { return CurrentValue() >= RequiredValue(); }
  float Fill() const {
    return IsFull() ? 1 : static_cast<float>(CurrentValue()) / static_cast<float>(RequiredValue());
  }
};

}  // namespace Metagame
