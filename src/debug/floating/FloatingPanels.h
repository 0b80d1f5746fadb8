#pragma once

#include <string>

namespace DebugMenu {

// The floating panels of the game. Each feature adds its own in its Register.
class FloatingPanels {
 public:
  static void Add(const std::string& templateName);
  // Called once the meta-game stands. Players' devices are spared the building.
  static void Create();
};

}  // namespace DebugMenu
