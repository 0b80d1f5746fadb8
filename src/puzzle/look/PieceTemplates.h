#pragma once

#include <memory>

#include "puzzle/themes/PieceLibrary.h"

namespace Puzzle::Look {

// The templates of every piece, made from the shape table.
std::shared_ptr<const PieceLibrary> Pieces();

}  // namespace Puzzle::Look
