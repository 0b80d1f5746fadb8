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
  void MakeDueOn(Engine::DateTime now) {
    lastTimeShown = now.Date().Ticks();
    SetFirstTimeShowing(true);
  }

  // Whether `lastTimeTokenCollected`, and what was counted with it, is of today.
  bool IsLatestOf(Engine::DateTime now) const {
    return Engine::DateTime(lastTimeTokenCollected).Date() == now.Date();
  }
  // For a clock that can't be wrong: what was taken on a day that is still to come counts as today's, so that
  // nobody has it twice or waits for that day. True when there was such a thing.
  bool TakeBackFromFuture(Engine::DateTime now) {
    if (lastTimeTokenCollected <= now.Ticks()) return false;
    SetLastTimeTokenCollected(now.Ticks());
    return true;
  }
};

}  // namespace LiveOps
