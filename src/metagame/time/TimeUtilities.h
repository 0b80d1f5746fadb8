#pragma once

#include <string>

namespace Metagame {

class TimeUtilities {
 public:
  // Rounded up: "0:46", "02:05".
  static std::string GetTimeFormatFromSeconds(float seconds);
};

}  // namespace Metagame
