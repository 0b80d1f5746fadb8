/*
 * Turns a counter's value into an event name when it is one of the listed milestones, and sends it
 * unsampled through the manager's default, Firebase.
 */
#include "analytics/core/StepIdLong.h"

#include <algorithm>

#include "analytics/core/Manager.h"
#include "engine/values/Text.h"

namespace Analytics {

std::string StepIdLong::Get(std::int64_t value) const {
  return std::ranges::count(possibleValues, value)
             ? Engine::Text::Replace(idTemplate, "{0}", std::to_string(value))
             : "";
}

bool StepIdLong::TrySend(Manager& manager, std::int64_t value) const {
  const std::string name = Get(value);
  // An empty name marks a value that is no milestone.
  if (!name.empty()) manager.SendEvent(category, name, false);
  return !name.empty();
}

}  // namespace Analytics
