/*
 * Keeps the moment of the last collected token in step with a clock that may jump. IsLatestOf
 * judges that moment, Take moves it on, and FollowClock puts an impossible one aside in the
 * preferences and brings it back once its day has come.
 */
#include "liveops/common/OnceADayDataManager.h"

#include <algorithm>
#include <cstdlib>

#include "engine/storage/Preferences.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

using Engine::DateTime;
using Engine::Preferences;

bool OnceADayDataManager::IsLatestOf(DateTime now) const {
  const DateTime latest(lastTimeTokenCollected);
  // Taken yesterday at 23:00, it no longer counts at 01:00 today, though only two hours have
  // passed.
  if (latest <= now) return latest.Date() == now.Date();
  return !IsBeyondTimeZones(now) || Metagame::AppTime::Get().OnlineTimeConnected();
}

bool OnceADayDataManager::IsBeyondTimeZones(DateTime now) const {
  constexpr int HoursBetweenTimeZones = 26;  // at most
  return lastTimeTokenCollected > now.AddHours(HoursBetweenTimeZones).Ticks();
}

bool OnceADayDataManager::FollowClock(DateTime now) {
  const std::string aheadKey = SaveKey() + "_AHEAD";
  if (IsBeyondTimeZones(now)) {
    Preferences::SetString(aheadKey, std::to_string(lastTimeTokenCollected));
    SetLastTimeTokenCollected(now.Ticks());
    return true;
  }
  // Text without a number gives 0, which means that nothing was put aside. A moment of tomorrow or
  // later stays there for a later call.
  const std::int64_t ahead = std::atoll(Preferences::GetString(aheadKey).c_str());
  if (ahead <= 0 || ahead >= now.Date().AddDays(1).Ticks()) return false;
  Preferences::Delete(aheadKey);
  // Whoever has come here day by day has had that day's own by now, or still may.
  if (DateTime(lastTimeTokenCollected).Date().AddDays(1) >= DateTime(ahead).Date()) return false;
  // That day's token is already taken, so today must not present itself as new.
  if (DateTime(ahead).Date() == now.Date()) firstTimeShowing = false;
  SetLastTimeTokenCollected(ahead);
  return true;
}

void OnceADayDataManager::Take(DateTime now) {
  lastTimeTokenCollected = IsLatestOf(now) ? std::max(lastTimeTokenCollected, now.Ticks()) : now.Ticks();
  if (!IsNewDay(now)) firstTimeShowing = false;
}

}  // namespace LiveOps
