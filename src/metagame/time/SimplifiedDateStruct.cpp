/*
 * Takes a calendar day from an AppTime, writes it as text in three forms and hashes it.
 */
#include "metagame/time/SimplifiedDateStruct.h"

#include <fmt/format.h>

#include "metagame/time/AppTime.h"

namespace Metagame {

SimplifiedDateStruct::SimplifiedDateStruct(const AppTime& clock)
    : SimplifiedDateStruct(clock.CurrentDateTime()) {}

std::string SimplifiedDateStruct::AnalyticsString() const {
  return fmt::format("{}{:02}{:02}", Year, Month, Day);
}

std::string SimplifiedDateStruct::ToString() const {
  return fmt::format("Year:{} Month:{} Day:{}", Year, Month, Day);
}

std::string SimplifiedDateStruct::D_String() const {
  return fmt::format("{}_{}_{}", Year, Month, Day);
}

int SimplifiedDateStruct::GetHashCode() const {
  // Unsigned numbers wrap on overflow, which is undefined for int. The -1 of an error date becomes
  // 4294967295 and wraps when multiplied by 397.
  const auto bits = [](int number) { return static_cast<std::uint32_t>(number); };
  return static_cast<int>((((bits(Year) * 397) ^ bits(Month)) * 397) ^ bits(Day));
}

}  // namespace Metagame
