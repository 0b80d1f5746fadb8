/*
 * Shortens names and values that exceed the limits in FirebaseDataValidator, so both classes work
 * with the same numbers. Every method hands its text, limit and kind of exception to Truncate,
 * which also reports the cut. Only the length is looked at: forbidden characters and reserved
 * names pass through.
 */
#include "analytics/firebase/FirebaseDataTruncator.h"

#include <fmt/format.h>

#include "analytics/core/NameRules.h"
#include "analytics/firebase/FirebaseDataValidator.h"
#include "engine/values/Utf16.h"

namespace Analytics {

namespace {

// The template argument decides which exception goes with the report: InvalidNameException for
// names, ValueTooLongException for values. It is handed over, not thrown, so the caller always
// continues with a usable length.
template <class Exception>
std::string Truncate(const char* kind, std::string text, std::size_t maxLength) {
  // Lengths count UTF-16 units, not bytes. With a limit of 10, a text of 10 units returns
  // unchanged and one of 12 keeps its first 10.
  if (Engine::Text::Utf16Length(text) <= maxLength) return text;
  std::string shortened = Engine::Text::LeftUtf16(text, maxLength);
  // Holds the full text beside the shortened one, so the report shows what was lost.
  const std::string message =
      fmt::format("{} `{}` was too long, will be truncated to {}.", kind, text, shortened);
  ReportBadData("FirebaseProvider", message, std::make_exception_ptr(Exception(message)));
  return shortened;
}

}  // namespace

std::string FirebaseDataTruncator::TruncateEventName(std::string name) {
  return Truncate<InvalidNameException>("Event name", std::move(name),
                                        FirebaseDataValidator::MaxEventNameLength);
}

std::string FirebaseDataTruncator::TruncateParameterName(std::string name) {
  return Truncate<InvalidNameException>("Parameter name", std::move(name),
                                        FirebaseDataValidator::MaxParameterNameLength);
}

std::string FirebaseDataTruncator::TruncateParameterValue(std::string value) {
  return Truncate<ValueTooLongException>("Parameter value", std::move(value),
                                         FirebaseDataValidator::MaxParameterValueLength);
}

std::string FirebaseDataTruncator::TruncatePropertyName(std::string name) {
  return Truncate<InvalidNameException>("Property name", std::move(name),
                                        FirebaseDataValidator::MaxPropertyNameLength);
}

std::string FirebaseDataTruncator::TruncatePropertyValue(std::string value) {
  return Truncate<ValueTooLongException>("Property value", std::move(value),
                                         FirebaseDataValidator::MaxPropertyValueLength);
}

}  // namespace Analytics
