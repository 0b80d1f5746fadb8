#pragma once

#include <vector>

#include "puzzle/Words.h"

namespace RUV::Core {

// A colour that still has to leave the board; with a star only exits with a star serve it.
struct RemainingColor {
  ElementColor color{};
  bool hasStar = false;

  bool operator==(const RemainingColor&) const = default;
};

// The board as its elements see it.
class ILevelController {
 public:
  virtual ~ILevelController() = default;

  // A piece has left, through an exit or (none) taken by a power-up. First list: before a carried piece comes
  // onto the board; second: afterwards, with the colours that remain.
  CallbackList<GridElements::Piece&, GridElements::Exit*> OnPieceRemovedFromBoard;
  CallbackList<GridElements::Piece&, GridElements::Exit*, const std::vector<RemainingColor>&>
      OnPieceRemovedAndBoardUpdated;

  // The piece's object goes now, after its animation: only this counts towards the win.
  virtual void OnPieceDestroyed(GridElements::Piece& piece) = 0;
  // `onComplete` runs when the exit animation ends.
  virtual void RemovePieceThroughExit(GridElements::Piece& piece, GridElements::Exit& exit,
                                      Callback<> onComplete) = 0;
  virtual void RemovePieceFromPowerUp(GridElements::Piece& piece, PowerUpType powerUp) = 0;
};

}  // namespace RUV::Core
