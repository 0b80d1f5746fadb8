#pragma once

#include "puzzle/LevelController.h"

namespace Puzzle::Look {

// Gives a board the effects of its power-ups and of breaking crates, one of each, on a child of their own.
void AddEffects(RUV::Core::LevelController& board);

}  // namespace Puzzle::Look
