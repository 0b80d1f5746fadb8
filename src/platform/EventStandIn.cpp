#include "platform/EventStandIn.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

namespace Platform {

std::string RecordedEvent::TextOf(const std::string& parameter) const {
  const auto found = std::ranges::find(parameters, parameter, &EventParameter::name);
  if (found == parameters.end()) return "";
  // The number 3 gives "3" and 4.99 gives "4.99"; text comes out without quotes.
  return std::visit([](const auto& value) { return fmt::format("{}", value); }, found->value);
}

std::string RecordedEvent::ToString() const {
  std::vector<std::string> parts;
  for (const EventParameter& parameter : parameters) {
    // Only text is quoted, which keeps the text "3" and the number 3 apart.
    const char* quote = std::holds_alternative<std::string>(parameter.value) ? "\"" : "";
    parts.push_back(parameter.name + "=" + quote + TextOf(parameter.name) + quote);
  }
  return parts.empty() ? name : fmt::format("{}({})", name, fmt::join(parts, ", "));
}

std::vector<std::string> EventStandIn::EventNames() const {
  std::vector<std::string> names;
  for (const RecordedEvent& event : events)
    names.push_back(event.name);
  return names;
}

int EventStandIn::CountEvents(const std::string& name) const {
  return static_cast<int>(std::ranges::count(events, name, &RecordedEvent::name));
}

const RecordedEvent& EventStandIn::LastEvent(const std::string& name) const {
  // Searches from the back, so the newest of several events with this name is found. The reference
  // points into the list and holds only until that changes.
  const auto found = std::ranges::find(events.rbegin(), events.rend(), name, &RecordedEvent::name);
  if (found == events.rend()) throw Engine::KeyNotFoundError(name);
  return *found;
}

}  // namespace Platform
