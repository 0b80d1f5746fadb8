#pragma once

#include "engine/values/DateTime.h"
#include "liveops/ChallengeDataManager.h"

namespace LiveOps {

// Where the player's own cycle began, and how far they have got into its current period.
class CycleDataManager : public ChallengeDataManager {
 public:
  bool isExpired = false;                 // a period was started, and its end has not been reported yet
  bool waitingStart = false;              // the period has not been started
  bool firstTimeOfTheWeek = false;        // set by every reset
  bool forceOpenView = false;             // the main view opens by itself at its next turn
  Engine::DateTime properActivationDate;  // the midnight from which the cycle is counted
  bool eventActivated = false;
  int amountOfTimesActivated = 0;

  void SetIsExpired(bool value) { Set(isExpired, value); }
  void SetWaitingStart(bool value) { Set(waitingStart, value); }
  void SetFirstTimeOfTheWeek(bool value) { Set(firstTimeOfTheWeek, value); }
  void SetForceOpenView(bool value) { Set(forceOpenView, value); }
  Engine::DateTime GetProperActivationDate(Engine::DateTime now);  // the first call fixes and saves it
  // From where to count its rounds. A day ahead was fixed by a clock that was wrong, or is seen by one: its
  // rounds reach back as well, and the record stays as it is.
  Engine::DateTime CycleStart(Engine::DateTime now, int roundInDays) const;

  bool IsInProgress() const { return isExpired && !isCompleted; }
  virtual bool WantsAttention() const { return waitingStart; }
  void Reset();  // the period's progress; the cycle and the stored end stay

 protected:
  virtual void ForgetProgress() = 0;
  SavedFields& DescribePeriod(SavedFields& fields);  // the members with which the stored form begins
};

}  // namespace LiveOps
