#pragma once

#include <optional>
#include <string_view>

namespace Corvanto::Core {

// Assertions that log where they stand, and go on.
class Asserts {
 public:
  // `context` is what the entry is about.
  static void Assert(bool value, std::optional<std::string_view> msg = std::nullopt,
                     std::string_view context = {}, const char* file = __builtin_FILE(),
                     int line = __builtin_LINE()) {
    if (!value) {
      Report(file, line, msg, context);
    }
  }

 private:
  static void Report(std::string_view file, int line, std::optional<std::string_view> msg,
                     std::string_view context);
};

}  // namespace Corvanto::Core
