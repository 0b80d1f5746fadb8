/*
 * Finds the current run of a player's repeating cycle from the day of unlocking.
 */
#include "liveops/schedule/DynamicLevelActivation.h"

#include "engine/base/Errors.h"

namespace LiveOps {

using Engine::DateTime;

DateTime DynamicLevelActivation::GetCurrentCycleStartDay(DateTime now, DateTime activationDay) const {
  if (GetCycleLengthDays() <= 0)
    throw Engine::InvalidOperationError("An event's cycle needs a day at least.");
  const DateTime first = activationDay.AddDays(offsetFromUnlockDays);
  if (now < first) return first;
  // With 3 active and 2 idle days from the 1st, the 13th is 12 days on; 12 % 5 is 2, so the cycle
  // began on the 11th.
  return now.Date().AddDays(-((now - first).Days() % GetCycleLengthDays()));
}

EventWindow DynamicLevelActivation::WindowOn(DateTime now, DateTime activationDay) const {
  const DateTime start = GetCurrentCycleStartDay(now, activationDay);
  return {start, start, start.AddDays(durationDays)};
}

}  // namespace LiveOps
