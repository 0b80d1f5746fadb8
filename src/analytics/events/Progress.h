#pragma once

#include <string>

namespace Analytics {

// How far the player is, for events that are not handed a level. A board that is played outside the
// meta-game counts as level 0.
struct Progress {
  static int GlobalLevelIndex();
  static int LevelIndexInProgression();
  static std::string ProgressionId();
};

}  // namespace Analytics
