#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <vector>

#include "puzzle/levels/LevelDataScriptable.h"

namespace Puzzle {

struct LevelInProgression {
  std::string name;  // of its file
  std::shared_ptr<const LevelDataScriptable> levelId;
  int duration = 0;  // seconds
  int minDuration = 0;
  int hardnessInt = 0;  // badge: 0 none, 1 hard, 2 extra hard
};

// The built-in progression in play order.
class LevelsLibrary {
 public:
  // The levels that come with the game, read once a run.
  static const LevelsLibrary& BuiltIn();
  // One that can't be read is reported and left out.
  static LevelsLibrary Load(const std::string& folder);
  // One file a level, in the order of their names.
  static std::vector<std::filesystem::path> FilesIn(const std::filesystem::path& folder);

  std::vector<LevelInProgression> levels;

  const LevelInProgression& GetLevel(int index) const;  // OutOfRangeError
  int GetLevelsCount() const { return static_cast<int>(levels.size()); }
  void ClearAllData() { levels.clear(); }
};

}  // namespace Puzzle
