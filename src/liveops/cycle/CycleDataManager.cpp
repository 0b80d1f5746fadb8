/*
 * Holds the stored state of a cycle's period and the date from which its rounds are counted.
 * GetProperActivationDate fixes that date once, CycleStart moves it back for a clock that lies
 * before it, and Reset puts the flags back to a period on offer, keeping the date.
 */
#include "liveops/cycle/CycleDataManager.h"

#include <utility>

#include "liveops/SavedFields.h"

namespace LiveOps {

SavedFields& CycleDataManager::DescribePeriod(SavedFields& fields) {
  return fields.AddTicks("EventEndTime", eventEndTime)
      .Add("FirstTimeShowing", firstTimeShowing)
      .Add("WaitingStart", waitingStart)
      .Add("IsCompleted", isCompleted)
      .Add("FirstTimeOfTheWeek", firstTimeOfTheWeek)
      .Add("ForceOpenView", forceOpenView)
      .Add("ShouldShowExpired", isExpired);
}

Engine::DateTime CycleDataManager::GetProperActivationDate(Engine::DateTime now) {
  // Only the first call finds `eventActivated` unset and stores the date; later ones ignore `now`.
  if (!std::exchange(eventActivated, true)) Set(properActivationDate, now);
  return properActivationDate;
}

Engine::DateTime CycleDataManager::CycleStart(Engine::DateTime now, int roundInDays) const {
  const int ahead = (properActivationDate - now.Date()).Days();
  if (ahead <= 1 || roundInDays <= 0) return properActivationDate;  // a day: the player has flown west
  // Rounded up, so that the start is never after today. Anchored on the 20th with rounds of 7
  // days, the 10th is 10 days behind: (10 + 6) / 7 = 2 rounds, and the cycle starts on the 6th.
  const int rounds = (ahead + roundInDays - 1) / roundInDays;
  return properActivationDate.AddDays(-rounds * roundInDays);
}

void CycleDataManager::Reset() {
  firstTimeOfTheWeek = firstTimeShowing = waitingStart = true;
  isExpired = isCompleted = forceOpenView = false;
  ForgetProgress();
  Save();
}

}  // namespace LiveOps
