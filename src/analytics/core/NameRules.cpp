/*
 * Checks names against the ASCII pattern the services share, and reports bad data without
 * interrupting the caller.
 */
#include "analytics/core/NameRules.h"

#include <algorithm>

#include "framework/Debug.h"
#include "framework/firebase/Firebase.h"

namespace Analytics {

bool IsWellFormedName(std::string_view name, std::size_t maxLength) {
  const auto isLetter = [](char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); };
  const auto isAllowed = [&](char c) { return isLetter(c) || (c >= '0' && c <= '9') || c == '_'; };
  // The test for emptiness comes first because `name[0]` relies on it. Bytes of non-ASCII
  // characters fail the test: "level_1" passes, "1_level" and "_level" don't.
  return !name.empty() && name.size() <= maxLength && isLetter(name[0]) &&
         std::ranges::all_of(name, isAllowed);
}

void ReportBadData(const std::string& source, const std::string& message, std::exception_ptr exception) {
  Quillon::Firebase::Crashlytics()
      .LogExceptionAsync(std::make_exception_ptr(Quillon::HandledException(exception, "")))
      .Detach();
  Quillon::Debug::LogError(source + ": " + message + ".");
}

}  // namespace Analytics
