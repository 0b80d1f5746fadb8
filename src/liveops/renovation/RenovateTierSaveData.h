/*
 * Holds a tier's number and the progress of its steps, with the fields described to Boost so that
 * generic code can go through them.
 */
#pragma once

#include <algorithm>
#include <vector>

#include "engine/base/Describe.h"

namespace LiveOps {

struct RenovateTierStepSaveData {
  int stepType = 0;
  int currentAmount = 0, requiredAmount = 0;
  bool claimed = false;

  // A step that requires 0 is full from the start.
  bool IsFull() const { return currentAmount >= requiredAmount; }
  bool IsClaimable() const { return IsFull() && !claimed; }
};
BOOST_DESCRIBE_STRUCT(RenovateTierStepSaveData, (), (stepType, currentAmount, requiredAmount, claimed))

struct RenovateTierSaveData {
  int tierNumber = 0;
  std::vector<RenovateTierStepSaveData> stepData;  // of every tier that has been reached

  // True for an empty list too.
  bool AreAllTierStepsComplete() const {
    return std::ranges::all_of(stepData, &RenovateTierStepSaveData::claimed);
  }
};
BOOST_DESCRIBE_STRUCT(RenovateTierSaveData, (), (tierNumber, stepData))

}  // namespace LiveOps
