#pragma once

#include <cstdint>

#include "engine/values/DateTime.h"
#include "liveops/ChallengeDataManager.h"

namespace LiveOps {

// The record of an event that pops up by itself once on each calendar day.
class OnceADayDataManager : public ChallengeDataManager {
 public:
  std::int64_t lastTimeShown = 0;  // the midnight of the last day on which it was due

  bool IsNewDay(Engine::DateTime now) const { return now.Date() != Engine::DateTime(lastTimeShown); }
  // Who has taken something of that day has seen it, as when a wrong clock was put right again.
  void MakeDueOn(Engine::DateTime now) {
    lastTimeShown = now.Date().Ticks();
    SetFirstTimeShowing(!IsLatestOf(now));
  }

  // Whether `lastTimeTokenCollected`, and what was counted with it, is of today. A later day counts too: a
  // player who was further east has had that day's already. What no journey explains counts only beside a
  // clock that can't be wrong.
  bool IsLatestOf(Engine::DateTime now) const;

  // For such a clock: what no journey explains was taken by a wrong one, and nobody waits for that day.
  // Should it be this clock that is wrong, as after an empty battery, all is as before once it is right
  // again. True when anything has changed.
  bool FollowClock(Engine::DateTime now);

 protected:
  bool HasPeriods() const final { return false; }  // it counts by days, not by windows
  // Something is taken now. `lastTimeTokenCollected` never leaves a later day that counts, and a page that
  // was open over midnight needn't open again. The caller saves.
  void Take(Engine::DateTime now);

 private:
  bool IsBeyondTimeZones(Engine::DateTime now) const;
};

}  // namespace LiveOps
