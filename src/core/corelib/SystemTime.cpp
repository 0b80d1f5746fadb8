/*
 * Reads the boot clock and cuts it to whole milliseconds: 2 s and 5,900,000 ns give 2005.
 */
#include "core/corelib/SystemTime.h"

#include <ctime>

namespace Corvanto::Core {

std::int64_t SystemTime::UptimeSinceBoot() {
  timespec now{};
  clock_gettime(CLOCK_BOOTTIME, &now);
  return std::int64_t{now.tv_sec} * 1000 + now.tv_nsec / 1'000'000;
}

}  // namespace Corvanto::Core
