#pragma once

#include <vector>

#include "Grade.h"
#include "Recipe.h"
#include "puzzle/levels/LevelDataScriptable.h"

namespace LevelTools {

// Finds the things on a board that nobody would miss: a lock whose piece has to wait anyway, ice that melts
// before anybody cares.
class Decoration {
 public:
  // The grade has to come from the same effort.
  static std::vector<Mechanic> Find(const Puzzle::LevelDataScriptable& level, const Grade& grade,
                                    const Effort& effort);

 private:
  // The level without what the mechanic brings; false when it has nothing of it.
  static bool Strip(Puzzle::LevelDataScriptable& level, Mechanic mechanic);
};

}  // namespace LevelTools
