#pragma once

#include <cstdint>

namespace Corvanto::Core {

class SystemTime {
 public:
  // Milliseconds, the time in sleep included.
  static std::int64_t UptimeSinceBoot();
};

}  // namespace Corvanto::Core
