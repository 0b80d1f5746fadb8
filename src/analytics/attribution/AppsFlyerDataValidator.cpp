/*
 * Checks an event against the attribution service's limits and reports what breaks them.
 * ValidateEvent works on the caller's map in place: a bad event name ends the check before the map
 * is touched, while a bad parameter costs only itself. Every refusal goes through one helper that
 * reports it and gives false.
 */
#include "analytics/attribution/AppsFlyerDataValidator.h"

#include <fmt/format.h>

#include "analytics/core/NameRules.h"
#include "engine/values/Utf16.h"

namespace Analytics {

namespace {

// The exception carries only the fault, while the report's text has the details too. The result is
// false in every case, so a check can return this call directly.
template <class Exception>
bool RefuseForAppsFlyer(const std::string& fault, const std::string& details) {
  ReportBadData("AppsFlyerManager", fault + " " + details, std::make_exception_ptr(Exception(fault)));
  return false;
}

std::string AppsFlyerNameRule(int maxLength) {
  return fmt::format(
      "Only alphanumeric characters and underscores are allowed, it must start with a letter and be up to {} "
      "characters long.",
      maxLength);
}

bool IsValidAppsFlyerParameter(const std::string& eventName, const std::string& name,
                               const std::string& value) {
  constexpr int longestName = AppsFlyerDataValidator::MaxParameterNameLength;
  constexpr int longestValue = AppsFlyerDataValidator::MaxParameterValueLength;
  if (!IsWellFormedName(name, longestName)) {
    return RefuseForAppsFlyer<InvalidNameException>(
        fmt::format("Parameter name `{}` is invalid.", name),
        fmt::format("{} Event name: `{}`, parameter name: `{}`.", AppsFlyerNameRule(longestName), eventName,
                    name));
  }
  // One line break at the very end is tolerated and not counted; any other refuses the value.
  // "abc\n" passes, "a\nb" and "abc\n\n" don't. The value itself keeps its line break.
  std::string_view line = value;
  if (line.ends_with('\n')) line.remove_suffix(1);
  // Length is counted in UTF-16 units, so an emoji outside the basic plane takes two: 500 of them
  // just fit into 1000.
  if (line.find('\n') == line.npos && Engine::Text::Utf16Length(line) <= longestValue) return true;
  return RefuseForAppsFlyer<InvalidParameterException>(
      fmt::format("Parameter value for parameter `{}` is invalid.", name),
      fmt::format("It must be up to {} characters long. Event name: `{}`, parameter name: `{}`, parameter "
                  "value: `{}`.",
                  longestValue, eventName, name, value));
}

}  // namespace

bool AppsFlyerDataValidator::ValidateEvent(const std::string& eventName, Platform::TextMap& parameters) {
  if (!IsWellFormedName(eventName, MaxEventNameLength)) {
    return RefuseForAppsFlyer<InvalidNameException>(
        fmt::format("Event name `{}` is invalid.", eventName),
        fmt::format("{} Event name: `{}`.", AppsFlyerNameRule(MaxEventNameLength), eventName));
  }
  // The loop has no step of its own, because erase already returns the entry after the removed
  // one, and an erased iterator can't be advanced.
  for (auto entry = parameters.begin(); entry != parameters.end();) {
    entry = IsValidAppsFlyerParameter(eventName, entry->first, entry->second) ? std::next(entry)
                                                                              : parameters.erase(entry);
  }
  // True even if no parameter is left: the event is then still fit to send, just without details.
  return true;
}

}  // namespace Analytics
