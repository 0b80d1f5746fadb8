#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "puzzle/levels/Vocabulary.h"

namespace Puzzle {

// The templates of exits of one length, one a side.
struct ExitVariant {
  int length = 0;
  Engine::ObjectTemplate prefab_Bottom, prefab_Left, prefab_Right, prefab_Top;
};

class ExitLibrary {
 public:
  ExitVariant Exit_1Cell, Exit_2Cell, Exit_3Cell, Exit_4Cell;

  // None for any other length or side.
  Engine::ObjectTemplate GetExitPrefab(int length, ExitTypes exitType) const;
};

}  // namespace Puzzle
