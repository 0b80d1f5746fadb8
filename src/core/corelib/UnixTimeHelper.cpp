/*
 * Converts through UTC both ways: dates are brought to UTC before the epoch is subtracted, and
 * timestamps become UTC dates that are turned local only on request. A doubtful kind is logged and
 * still converted.
 */
#include "core/corelib/UnixTimeHelper.h"

#include "engine/base/Log.h"

namespace Corvanto::Core {

using Engine::DateTime;
using Engine::DateTimeKind;

double UnixTimeHelper::ToUnixTimestamp(DateTime dateTime) {
  if (dateTime.Kind() == DateTimeKind::Unspecified) {
    Engine::Log::Warning(
        "Possible wrong conversion to Unix Timestamp due to unknown DateTimeKind: Unspecified");
  }
  return (dateTime.ToUniversalTime() - DateTime::UnixEpoch()).TotalSeconds();
}

DateTime UnixTimeHelper::ToDateTime(double unixTimestamp, DateTimeKind kind) {
  const DateTime utc = DateTime::UnixEpoch().AddSeconds(unixTimestamp);
  if (kind == DateTimeKind::Local) {
    return utc.ToLocalTime();
  }
  // Unspecified gets the UTC date without a warning, unlike in ToUnixTimestamp, which warns about
  // it.
  if (kind != DateTimeKind::Utc && kind != DateTimeKind::Unspecified) {
    Engine::Log::Warning("Possible wrong conversion from Unix Timestamp due to unknown DateTimeKind: " +
                         std::to_string(static_cast<int>(kind)));
  }
  return utc;
}

}  // namespace Corvanto::Core
