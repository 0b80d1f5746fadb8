#include "eventservice/integration/LwkTervaskAdapter.h"

#include <optional>

#include "engine/base/Run.h"
#include "engine/values/DateTime.h"

namespace EventService {

std::int64_t LwkTervaskAdapter::GetAndUpdateUserEngagementTime() {
  static Engine::RunLocal<std::optional<Engine::DateTime>> lastUserEngagementTime;
  const Engine::DateTime now = Engine::DateTime::UtcNow();  // local time would jump with summer time
  const Engine::TimeSpan since = now - lastUserEngagementTime->value_or(now);
  *lastUserEngagementTime = now;
  return since.Ticks() / Engine::TimeSpan::TicksPerMillisecond;
}

}  // namespace EventService
