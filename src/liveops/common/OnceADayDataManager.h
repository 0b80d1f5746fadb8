#pragma once

#include <algorithm>
#include <cstdint>

#include "engine/values/DateTime.h"
#include "liveops/ChallengeDataManager.h"
#include "metagame/time/AppTime.h"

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

  // Whether `lastTimeTokenCollected`, and what was counted with it, is of today. Beside a clock that can't be
  // wrong a later day counts too: a player who was further east has had that day's already.
  bool IsLatestOf(Engine::DateTime now) const {
    const Engine::DateTime latest(lastTimeTokenCollected);
    return latest.Date() == now.Date() || (latest > now && Metagame::AppTime::Get().OnlineTimeConnected());
  }
  // For such a clock: what no journey explains was taken by a wrong one, and nobody waits for that day. True
  // when there was such a thing.
  bool TakeBackFromFuture(Engine::DateTime now) {
    if (lastTimeTokenCollected <= now.AddHours(HoursBetweenTimeZones).Ticks()) return false;
    SetLastTimeTokenCollected(now.Ticks());
    return true;
  }

 protected:
  // What `lastTimeTokenCollected` becomes when something is taken now: it never leaves a later day that
  // counts.
  std::int64_t LatestWith(Engine::DateTime now) const {
    return IsLatestOf(now) ? std::max(lastTimeTokenCollected, now.Ticks()) : now.Ticks();
  }

 private:
  static constexpr int HoursBetweenTimeZones = 26;  // at most
};

}  // namespace LiveOps
