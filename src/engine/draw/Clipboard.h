#pragma once

#include <string>

namespace Engine {

// The system's clipboard; without a window it belongs to the run alone.
class Clipboard {
 public:
  static std::string Text();
  static void SetText(const std::string& text);
};

}  // namespace Engine
