#pragma once

#include "engine/motion/Tween.h"
#include "engine/objects/ObjectTemplate.h"
#include "presentation/audio/GameAudioClip.h"
#include "puzzle/ILevelController.h"
#include "puzzle/elements/IPieceScrews.h"
#include "puzzle/elements/states/IPieceState.h"
#include "puzzle/grid/GridElement.h"

namespace RUV::Core::GridElements {

class PieceCell;

// The block that the player drags: its look, its state and its departure. The drag itself is PieceMovement's.
class Piece : public Grid::GridElement<PieceConfiguration> {
 public:
  CallbackList<PieceStateType> OnStateChanged;
  float moveSpeed = 10;

  // --- the parts of its object; all but the cells' parent and the pictures may be missing ---
  Ref<Engine::SceneObject> cellsParent;
  Ref<Engine::SceneObject> spriteRenderersParent;  // of everything that lies on the piece
  Ref<Engine::SceneObject> hammerHitPoint;
  Ref<Engine::PictureRenderer> collectableRenderer;
  Ref<Engine::SceneObject> movementConstraintHorizontalRenderer, movementConstraintVerticalRenderer;
  Ref<Engine::PictureRenderer> carriedMeshRenderer;
  Ref<Engine::WorldLabel> iceText, hiddenColorText, locksText;
  Ref<Engine::SceneObject> iceHighlight, lockRenderer, keyForLockSpriteRenderer, screwSpriteRenderer;
  Ref<Engine::PictureRenderer> scissorRenderer;
  Ref<IPieceScrews> screwsController;
  Ref<Engine::SceneObject> iceBreakEffect;
  Engine::ObjectTemplate pieceCellPrefab;
  Presentation::GameAudioClip iceBreakAudioClip;
  Engine::Color hiddenPieceColor{0.293f, 0.297f, 0.291f, 1};

  // Once, right after the piece's object is made.
  void Initialize(ILevelController& levelController, std::shared_ptr<Grid::GridManager> manager,
                  Vector3 origin, const PieceConfiguration& pieceConfiguration, float moveSpeed,
                  const VNTheme& currentTheme, const ScrewSpriteLibrary& screwsLibrary);

  void ChangePrimaryMeshRendererColor(Engine::Color color, int textureIndex) override;
  GridObjectType GetGridObjectType() const override { return GridObjectType::Piece; }

  // --- state ---
  States::IPieceState& CurrentState() const { return *_currentState; }
  PieceStateType StateType() const { return _currentState->StateType(); }
  void SetState(std::shared_ptr<States::IPieceState> newState);
  // What held it back is gone: from now on it is a plain piece, or one with a star.
  void SetFree();

  // --- what the level record says ---
  bool IsCarrying() const { return _configuration->isCarrying; }
  Puzzle::ElementColor CarryingPieceColor() const { return _configuration->carryingPieceColor; }
  PieceShape Shape() const { return _configuration->shape; }
  PieceRotation Rotation() const { return _configuration->rotation; }
  Puzzle::MovementConstraint MovementConstraint() const { return _configuration->movementConstraint; }
  bool HasKeyForLock() const { return _configuration->hasKeyForLock; }
  bool HasScissor() const { return _configuration->hasScissor; }
  Puzzle::ElementColor ScissorColor() const { return _configuration->scissorColor; }
  Puzzle::ElementColor GetScissorColor() const { return ScissorColor(); }
  bool HasScrew() const { return _configuration->hasScrew; }
  bool HasStar() const { return _configuration->hasStar; }
  const std::shared_ptr<Metagame::CollectableData>& Collectable() const {
    return _configuration->collectable;
  }

  const std::vector<Ref<PieceCell>>& Cells() const { return _cells; }  // one a cell, in the shape's order
  Vector3 GetHammerHitPoint() const;
  Engine::SceneObject* GetCollectableRenderer() const;
  std::vector<Engine::SceneObject*> GetSpriteRenderersToBeMaskedForExit() const;

  // --- drag ---
  void ToggleHighlight(bool highlightEnabled);
  void ToggleHighlightForCollectableTutorial(bool highlightEnabled);
  void ElementPickedUp();  // off the grid while it is lifted
  void ElementSnappedToPosition(Cell position);
  void ElementTriedToMoveWhileMovementDisabled();
  void ShowAwayFromPlace(Vector2 away);  // its look alone, for as long as that follows
  void MoveThroughExit(Exit& exit);

  // --- power-ups ---
  bool IsApplicableForPowerUp(PowerUpType powerUp) const;
  void EnterPowerUpMode(PowerUpType powerUpType);
  void ExitPowerUpMode();
  void PowerUpStarted(PowerUpType powerUp);
  void ApplyPowerUp(PowerUpType powerUp);
  void PowerUpFinished(PowerUpType powerUp);  // a piece that was taken is destroyed here
  void MarcToBeDestroyedFromPowerUp(PowerUpType powerUp);
  bool MarkedToBeDestroyedFromPowerUp() const { return _markedToBeDestroyedFromPowerUp; }

  void TutorialsFinished();
  void PlayIceBreakEffect(Callback<> callback);
  void PlayHiddenColorBreakEffect(Callback<> callback);
  void PlayScaleUpSpawnAnimation(Callback<> callback = {});

 private:
  std::shared_ptr<States::IPieceState> MakeFirstState(const VNTheme& theme,
                                                      const ScrewSpriteLibrary& screwsLibrary);
  void MakeCells();
  void ShowCollectable();
  void ShowMovementArrows();
  void ShowCarriedPiece();
  void HideCarriedPiece();
  void RaiseOverlays(float depth);
  void MakeClickHelper();
  void SetLifted(bool lifted);
  void SetLift(float height);
  void PlaceModels();

  void OnPieceRemovedFromBoard(Piece& pieceRemoved, Exit* exit);
  void UnregisterAndClear(bool fromPowerUp);
  void DestroySelf();
  bool IsApplicableForBomb() const;
  Engine::Routine PlayBreakEffect(Callback<> callback);

  Ref<ILevelController> _levelController;
  Ref<Movement::PieceMovement> _pieceMovement;
  std::shared_ptr<States::IPieceState> _currentState;
  std::vector<Ref<PieceCell>> _cells;
  Engine::Tween _lifting;
  Vector3 _modelsPlace;
  Vector2 _away;
  float _lift = 0;  // how far it is shown above the board, in cells
  bool _isLifted = false;
  bool _markedToBeDestroyedFromPowerUp = false;
};

}  // namespace RUV::Core::GridElements
