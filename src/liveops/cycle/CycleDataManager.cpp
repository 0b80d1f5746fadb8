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
  if (!std::exchange(eventActivated, true)) Set(properActivationDate, now);
  return properActivationDate;
}

void CycleDataManager::Reset() {
  firstTimeOfTheWeek = firstTimeShowing = waitingStart = true;
  isExpired = isCompleted = forceOpenView = false;
  ForgetProgress();
  Save();
}

}  // namespace LiveOps
