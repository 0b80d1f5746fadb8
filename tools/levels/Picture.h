#pragma once

#include <string>

#include "puzzle/levels/LevelDataScriptable.h"

namespace LevelTools {

// A board as the player sees it at the start, as a PNG.
class Picture {
 public:
  static void Save(const Puzzle::LevelDataScriptable& level, const std::string& path);
};

}  // namespace LevelTools
