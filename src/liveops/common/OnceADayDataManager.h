#pragma once

#include <cstdint>

#include "engine/values/DateTime.h"
#include "liveops/ChallengeDataManager.h"

namespace LiveOps {

// The record of an event that pops up by itself once on each calendar day.
class OnceADayDataManager : public ChallengeDataManager {
 public:
  std::int64_t lastTimeShown = 0;  // the midnight of the last day on which it was due

  bool IsNewDay(Engine::DateTime now) const { return now.Date() > Engine::DateTime(lastTimeShown); }
  void MakeDueOn(Engine::DateTime now) {
    lastTimeShown = now.Date().Ticks();
    SetFirstTimeShowing(true);
  }
};

}  // namespace LiveOps
