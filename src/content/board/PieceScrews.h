#pragma once

#include "puzzle/elements/Piece.h"

namespace Content::Board {

// Lets a piece show the screws that hold it.
void AddScrews(RUV::Core::GridElements::Piece& piece);

}  // namespace Content::Board
