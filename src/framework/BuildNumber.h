#pragma once

namespace Quillon {

class BuildNumber {
 public:
  static int GetBuildNumber();  // 0 when it is missing or unreadable
};

}  // namespace Quillon
