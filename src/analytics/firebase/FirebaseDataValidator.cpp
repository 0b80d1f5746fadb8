/*
 * Checks names, values and the number of parameters against Firebase's rules before data is sent.
 * Each Validate method returns true for acceptable data; otherwise it reports the first broken
 * rule through Refuse and returns false. Names go through their form first, then the forbidden
 * prefixes and, for events and properties, the reserved names. Nothing is changed or thrown here,
 * so the caller decides what to do with refused data.
 */
#include "analytics/firebase/FirebaseDataValidator.h"

#include <fmt/format.h>

#include <algorithm>

#include "analytics/core/NameRules.h"
#include "engine/values/Utf16.h"

namespace Analytics {

using Engine::Text::Utf16Length;

namespace {

// Compared as whole names and with regard to case: "error" is refused, while "error_code" is not
// in the list.
constexpr std::string_view ReservedEventNames[] = {"ad_activeview",
                                                   "ad_click",
                                                   "ad_exposure",
                                                   "ad_query",
                                                   "ad_reward",
                                                   "adunit_exposure",
                                                   "app_background",
                                                   "app_clear_data",
                                                   "app_exception",
                                                   "app_remove",
                                                   "app_store_refund",
                                                   "app_store_subscription_cancel",
                                                   "app_store_subscription_convert",
                                                   "app_store_subscription_renew",
                                                   "app_update",
                                                   "app_upgrade",
                                                   "dynamic_link_app_open",
                                                   "dynamic_link_app_update",
                                                   "dynamic_link_first_open",
                                                   "error",
                                                   "first_open",
                                                   "first_visit",
                                                   "in_app_purchase",
                                                   "notification_dismiss",
                                                   "notification_foreground",
                                                   "notification_open",
                                                   "notification_receive",
                                                   "os_update",
                                                   "session_start",
                                                   "session_start_with_rollout",
                                                   "user_engagement"};

// A list of its own, as the two kinds differ: "first_open" is reserved for events but not for
// properties, and "user_id" the other way round.
constexpr std::string_view ReservedPropertyNames[] = {
    "first_open_time", "first_visit_time", "last_deep_link_referrer", "user_id", "first_open_after_install"};

// Returns false every time, so a check can report and answer in one return statement. The report
// joins fault and rule, while the exception holds the fault alone.
template <class Exception>
bool Refuse(const std::string& fault, const std::string& rule) {
  ReportBadData("FirebaseProvider", fault + " " + rule, std::make_exception_ptr(Exception(fault)));
  return false;
}

// The limit comes from the same constant that the check used, so the message stays right when a
// limit changes.
std::string PatternRule(const char* kind, std::size_t maxLength) {
  return fmt::format(
      "Firebase {} names must start with a letter and contain only letters, numbers and underscores and be "
      "up to {} characters long.",
      kind, maxLength);
}

// The prefixes are spelled out here for the reader of the report and tested in IsStringAllowed; a
// change to one needs the other.
bool RefusePrefix(const char* kind, const std::string& name, const char* kinds) {
  return Refuse<NameNotAllowedException>(
      fmt::format("{} name `{}` is not allowed.", kind, name),
      fmt::format("Firebase does not allow {} starting with `firebase_`, `google_` or `ga_`.", kinds));
}

}  // namespace

// The order decides which fault is reported, and there is one report at most. A well-formed
// "firebase_start" stops at the prefix, and "app_update" gets as far as the reserved names.
bool FirebaseDataValidator::ValidateEventName(const std::string& eventName) {
  if (!IsWellFormedName(eventName, MaxEventNameLength)) {
    return Refuse<InvalidNameException>(
        fmt::format("Event name `{}` contains invalid characters or it is too long.", eventName),
        PatternRule("event", MaxEventNameLength));
  }
  if (!IsStringAllowed(eventName)) return RefusePrefix("Event", eventName, "event names");
  // The success exit: the name has passed its form and prefix and is not reserved. What follows
  // only handles reserved names.
  if (!IsEventNameReserved(eventName)) return true;
  return Refuse<NameNotAllowedException>(fmt::format("Event name `{}` is reserved.", eventName),
                                         "Firebase does not accept events with reserved event names.");
}

bool FirebaseDataValidator::ValidateParametersLength(const std::string& eventName, std::size_t count) {
  // The limit itself is still allowed; the first count refused is MaxParameters + 1.
  if (count <= MaxParameters) return true;
  return Refuse<TooManyParametersException>(
      fmt::format("Event `{}` has too many parameters ({}).", eventName, count),
      fmt::format("Firebase allows up to {} parameters.", MaxParameters));
}

// Parameters have no list of reserved names, so form and prefix are the whole check. The event's
// name serves only the message about the form.
bool FirebaseDataValidator::ValidateParameterName(const std::string& eventName,
                                                  const std::string& parameterName) {
  if (!IsWellFormedName(parameterName, MaxParameterNameLength)) {
    return Refuse<InvalidNameException>(
        fmt::format("Parameter name `{}` for event `{}` is not allowed.", parameterName, eventName),
        PatternRule("parameter", MaxParameterNameLength));
  }
  // The right side runs only for a forbidden prefix. It makes the report and yields false, which
  // is then the result.
  return IsStringAllowed(parameterName) || RefusePrefix("Parameter", parameterName, "parameters");
}

bool FirebaseDataValidator::ValidateParameterValue(const std::string& eventName,
                                                   const std::string& parameterName,
                                                   const std::string& parameterValue) {
  // Measured in UTF-16 units: "é" counts as one although it takes two bytes in UTF-8, and an emoji
  // outside the basic plane counts as two. An empty value passes.
  if (Utf16Length(parameterValue) <= MaxParameterValueLength) return true;
  return Refuse<ValueTooLongException>(
      fmt::format("Value `{}` of parameter `{}` for event `{}` is too long.", parameterValue, parameterName,
                  eventName),
      fmt::format("Firebase allows up to {} characters for parameter values.", MaxParameterValueLength));
}

// Covers the name and the value in one call. The value is measured only once the name has passed,
// so a bad name with an overlong value gives a single report, about the name.
bool FirebaseDataValidator::ValidatePropertyData(const std::string& propertyName,
                                                 const std::string& propertyValue) {
  if (!IsWellFormedName(propertyName, MaxPropertyNameLength)) {
    return Refuse<InvalidNameException>(
        fmt::format("User property name `{}` contains invalid characters or it is too long.", propertyName),
        PatternRule("user property", MaxPropertyNameLength));
  }
  if (!IsStringAllowed(propertyName)) return RefusePrefix("Property", propertyName, "user properties");
  if (IsPropertyNameReserved(propertyName)) {
    return Refuse<NameNotAllowedException>(fmt::format("Property name `{}` is reserved.", propertyName),
                                           "Firebase does not accept properties with reserved names.");
  }
  // As with parameter values, a length equal to the limit passes and an empty value is accepted.
  if (Utf16Length(propertyValue) <= MaxPropertyValueLength) return true;
  return Refuse<ValueTooLongException>(
      fmt::format("User property value `{}` for property {} is too long.", propertyValue, propertyName),
      fmt::format("Firebase allows up to {} characters for property values.", MaxPropertyValueLength));
}

// The underscore belongs to the prefix and case matters: "ga_level" is refused, while "gala", "ga"
// and "Google_x" pass this test.
bool FirebaseDataValidator::IsStringAllowed(const std::string& text) {
  return !text.starts_with("firebase_") && !text.starts_with("google_") && !text.starts_with("ga_");
}

bool FirebaseDataValidator::IsEventNameReserved(const std::string& name) {
  // Looks for an exact match by walking through the whole list, which is short enough to need no
  // sorting or set.
  return std::ranges::count(ReservedEventNames, name) > 0;
}

bool FirebaseDataValidator::IsPropertyNameReserved(const std::string& name) {
  return std::ranges::count(ReservedPropertyNames, name) > 0;
}

}  // namespace Analytics
