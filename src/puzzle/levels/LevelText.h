#pragma once

#include <string>
#include <string_view>

#include "puzzle/levels/LevelsLibrary.h"

namespace Puzzle {

// Levels as they are stored with the game: JSON that people can read and change. What has its default value
// is left out; cells are pairs; values go by their names.
class LevelText {
 public:
  static std::string Write(const LevelInProgression& entry);
  static LevelInProgression Read(std::string_view text);  // FormatError with the place of the fault
  static LevelInProgression ReadFile(const std::string& path);
};

}  // namespace Puzzle
