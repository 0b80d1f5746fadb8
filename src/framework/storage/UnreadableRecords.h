#pragma once

#include <exception>
#include <string>

namespace Quillon {

// A saved text that can't be read any more counts as absent, so that the game still starts. It is kept under
// a side key, in case somebody can make sense of it.
class UnreadableRecords {
 public:
  static std::string SideKey(const std::string& key) { return key + "_unreadable"; }
  static void Report(const std::string& key, std::exception_ptr error);
};

}  // namespace Quillon
