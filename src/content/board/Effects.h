#pragma once

#include "puzzle/LevelController.h"

namespace Content::Board {

// Gives a board the effects of its power-ups and of breaking crates, one of each, on a child of their own.
void AddEffects(RUV::Core::LevelController& board);

}  // namespace Content::Board
