#pragma once

#include "engine/data/Bytes.h"

namespace Puzzle {

// A packed level from remote configuration.
struct RcLevel {
  int i = 0;  // 1-based place in the built-in progression that it takes
  Engine::Bytes c;
};

}  // namespace Puzzle
