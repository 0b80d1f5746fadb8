#pragma once

#include "liveops/schedule/EventWindow.h"

namespace LiveOps {

// A player's own cycle of active and idle days, counted from the midnight of the day on which they unlocked
// the event. A cycle without a length is an InvalidOperationError.
struct DynamicLevelActivation {
  int offsetFromUnlockDays = 0, durationDays = 0, coolDownDays = 0;

  int GetCycleLengthDays() const { return durationDays + coolDownDays; }
  bool IsActiveOn(Engine::DateTime now, Engine::DateTime activationDay) const {
    return WindowOn(now, activationDay).Holds(now);
  }
  // Before the first cycle, both answer for that one.
  Engine::DateTime GetCurrentCycleStartDay(Engine::DateTime now, Engine::DateTime activationDay) const;
  EventWindow WindowOn(Engine::DateTime now,
                       Engine::DateTime activationDay) const;  // its active days
};
BOOST_DESCRIBE_STRUCT(DynamicLevelActivation, (), (offsetFromUnlockDays, durationDays, coolDownDays))

}  // namespace LiveOps
