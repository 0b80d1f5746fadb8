#pragma once

#include "puzzle/Words.h"

namespace RUV::Core::Movement {

// The player's drags, for those who follow them.
class IMovementController {
 public:
  virtual ~IMovementController() = default;

  CallbackList<GridElements::Piece&> OnPieceBeginDrag;
  // Let go, whether set down or sent out. Never for a piece that leaves under the finger.
  CallbackList<GridElements::Piece&> OnPieceSnappedToPosition;
};

}  // namespace RUV::Core::Movement
