#pragma once

#include "puzzle/elements/Piece.h"

namespace Puzzle::Look {

// Lets a piece show the screws that hold it.
void AddScrews(RUV::Core::GridElements::Piece& piece);

}  // namespace Puzzle::Look
