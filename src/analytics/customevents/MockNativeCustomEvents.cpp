/*
 * Adds migrated counts to a record in memory and writes each step to the log, so that the outcome
 * of a trial can be read there.
 */
#include "analytics/customevents/MockNativeCustomEvents.h"

#include "engine/base/EnumName.h"
#include "engine/base/Time.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"

namespace Quillon::CustomEvents {

// The last parameter is ignored, as there are no rules here to check.
void MockNativeCustomEvents::IncreaseEvent(CustomEventTrigger trigger, std::int64_t amount, bool) {
  Debug::Log(Engine::Text::Format("[CEL Mock] IncreaseEvent: {0} amount {1} Time {2}\n",
                                  Engine::EnumName(trigger), amount,
                                  static_cast<float>(Engine::Time::Now())));
  _data.Increase(trigger, amount);
}

void MockNativeCustomEvents::PrintEventCounters(const std::string& extra) const {
  std::string text = extra + " EventsCounters :";
  // A new record already holds DailySession 1, so that line appears even before a migration.
  for (const auto& [trigger, count] : _data.Events)
    text += Engine::Text::Format("\n{0} {1}", Engine::EnumName(trigger), count);
  Debug::Log(text);
}

}  // namespace Quillon::CustomEvents
