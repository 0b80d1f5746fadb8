/*
 * Writes seconds as minutes and seconds.
 */
#include "metagame/time/TimeUtilities.h"

#include <fmt/format.h>

#include <cmath>

namespace Metagame {

std::string TimeUtilities::GetTimeFormatFromSeconds(float seconds) {
  const int whole = static_cast<int>(std::ceil(seconds));
  // Below a minute the minutes have one digit: 59.2 becomes 60 and gives "01:00".
  if (whole / 60 == 0) return fmt::format("0:{:02}", whole);
  return fmt::format("{:02}:{:02}", whole / 60, whole % 60);
}

}  // namespace Metagame
