#pragma once

#include "engine/objects/Component.h"
#include "puzzle/movement/IMovementController.h"

namespace RUV::Core::Movement {

// Turns touches into drags of pieces, or into the target of a waiting power-up. Sits beside the board
// controller.
class PieceInputManager : public Engine::Component, public IMovementController {
 public:
  using PowerUpTarget = Callback<GridElements::Piece&, Cell>;

  InputState CurrentState() const;

  void Initialize(Grid::GridManager& gridManager, Engine::Camera& gameCamera);
  void EnableInput();
  void DisableInput();
  void PauseGame();
  void ContinueGame();
  void EnterPowerUpMode(PowerUpTarget onPieceSelected, PowerUpType powerUpType);
  void ExitPowerUpMode();
  // The piece starts leaving through an exit: its highlight goes off.
  void ExitPiece(GridElements::Piece& piece);
};

}  // namespace RUV::Core::Movement
