/*
 * Helps an event's designer record take remote values and check its windows; problems are reported
 * to the log and leave the settings as they were.
 */
#include "liveops/BaseChallengeProperties.h"

#include <algorithm>
#include <limits>

#include "engine/base/EnumName.h"
#include "framework/Debug.h"
#include "framework/RemoteConfig.h"
#include "metagame/config/MissingRemoteValue.h"

namespace LiveOps {

bool BaseChallengeProperties::HasRemoteValue(const std::string& key) const {
  // A missing key is logged as a handled exception, not thrown, so the caller decides what to
  // keep.
  if (Quillon::RemoteConfig::Instance().HasValue(key)) return true;
  Quillon::Debug::LogHandledException({nullptr, Metagame::MissingRemoteValue(key)});
  return false;
}

void BaseChallengeProperties::TakeMinimumLevelFromRemote(const std::string& key) {
  if (!HasRemoteValue(key)) return;
  const Quillon::RemoteConfig& remote = Quillon::RemoteConfig::Instance();
  using Limits = std::numeric_limits<int>;
  // Clamped before the cast, so a remote 3000000000 becomes 2147483647 and can't wrap to a
  // negative level.
  UpdateStartingLevelFromRemoteConfig(
      static_cast<int>(std::clamp<std::int64_t>(remote.GetLong(key), Limits::min(), Limits::max())));
}

void BaseChallengeProperties::CheckWindow(const DateHandler& settings, WeekShift shift) const {
  if (EventWindow::FitsItsWeek(settings, shift)) return;
  Quillon::Debug::LogErrorFormat(
      "{0}: a window that begins on {1} at hour {2} and lasts {3} hours doesn't fit its week",
      {challengeName, Engine::EnumName(settings.activationDay), settings.activationTimeHour,
       settings.durationHours});
}

}  // namespace LiveOps
