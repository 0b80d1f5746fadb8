#pragma once

#include "puzzle/Words.h"

namespace RUV::Core::Movement {

// The player's drags, for those who follow them.
class IMovementController {
 public:
  virtual ~IMovementController() = default;

  CallbackList<GridElements::Piece&> OnPieceBeginDrag;
  CallbackList<GridElements::Piece&> OnPieceSnappedToPosition;  // let go, whether set down or sent out
};

}  // namespace RUV::Core::Movement
