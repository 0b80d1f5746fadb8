#pragma once

#include <memory>

#include "puzzle/look/PieceLibrary.h"

namespace Content::Board {

// The templates of every piece, made from the shape table.
std::shared_ptr<const Puzzle::PieceLibrary> Pieces();

}  // namespace Content::Board
