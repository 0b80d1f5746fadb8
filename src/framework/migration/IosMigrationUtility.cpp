#include "framework/migration/IosMigrationUtility.h"

#include "engine/values/Culture.h"

namespace Quillon {

using Engine::DateTime;

DateTime IosMigrationUtility::ParseFromYyyyMmDd(const std::string& value) {
  return DateTime::ParseExact(value, "yyyyMMdd", Engine::Culture::Invariant());
}

DateTime IosMigrationUtility::ParseFrom1970(std::int64_t unixTimeStamp) {
  return DateTime::UnixEpoch().AddSeconds(static_cast<double>(unixTimeStamp));
}

}  // namespace Quillon
