#pragma once

#include <string>

#include "engine/flow/Task.h"

namespace DebugMenu {

// The floating panels of the game. Each feature adds its own in its Register.
class FloatingPanels {
 public:
  static void Add(const std::string& templateName);
  // Start-up step; it waits until the meta-game stands. Players' devices are spared the building.
  static Engine::Task<void> Create();
};

}  // namespace DebugMenu
