#pragma once

#include <optional>

#include "engine/base/Ray.h"
#include "engine/objects/Component.h"
#include "puzzle/movement/IMovementController.h"

namespace RUV::Core::Movement {

// Turns touches into drags of pieces, or into the target of a waiting power-up. Sits beside the board
// controller.
class PieceInputManager : public Engine::Component, public IMovementController {
 public:
  using PowerUpTarget = Callback<GridElements::Piece&, Cell>;
  // The piece's second set of touch targets carries this tag.
  static constexpr const char* HelperTag = "HelperClickCollider";

  // After OnPieceSnappedToPosition, when it was the player who let go and not a pause or a reset.
  CallbackList<GridElements::Piece&> OnPieceReleased;

  InputState CurrentState() const { return _isPaused ? InputState::Disabled : _stateInPlay; }
  bool IsPaused() const { return _isPaused; }

  void Initialize(Grid::GridManager& gridManager, Engine::Camera& gameCamera);
  void EnableInput();
  void DisableInput();
  void PauseGame();
  // Always leaves the input on; a power-up that waited for its target goes on waiting.
  void ContinueGame();
  void EnterPowerUpMode(PowerUpTarget onPieceSelected, PowerUpType powerUpType);
  void ExitPowerUpMode();
  // The piece starts leaving through an exit: its highlight goes off.
  void ExitPiece(GridElements::Piece& piece);

  void FixedUpdate() override;
  void Update() override;
  void OnApplicationFocus(bool focus) override;

 private:
  struct Grip {
    PieceMovement* movement = nullptr;
    Vector3 point;  // in the plane in which the drag goes on
  };
  std::optional<Grip> FindPiece(const Engine::Ray& ray) const;
  std::optional<Vector3> FingerOnBoard() const;  // in the plane of the present drag

  void SetInputState(InputState newState);
  void TakeHold();
  void Drag();
  void Release();
  Ref<GridElements::Piece> LetGo();  // the piece that was held
  void PickPowerUpTarget();
  static void ToggleHighlight(GridElements::Piece& piece, bool highlightEnabled);

  Ref<Engine::Camera> _camera;
  Ref<PieceMovement> _activePieceMovement;  // under the finger
  float _activeDepth = 0;                   // of the plane of the present drag
  PowerUpTarget _onPowerUpSelected;
  PowerUpType _powerUp{};
  InputState _stateInPlay = InputState::Disabled;
  bool _isPaused = false;
};

}  // namespace RUV::Core::Movement
