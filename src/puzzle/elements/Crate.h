/*
 * Declares a board element that lives through one countdown. Initialize must come first, since it
 * stores the level and the callback that the break needs. After that the crate acts on the level's
 * removals by itself, and its owner only reads its state or refuses a touch.
 */
#pragma once

#include "engine/motion/Tween.h"
#include "engine/objects/ObjectTemplate.h"
#include "puzzle/ILevelController.h"
#include "puzzle/grid/GridElement.h"

namespace RUV::Core {
class SuperCell;
}

namespace RUV::Core::GridElements {

// Hides the pieces below it until enough others have left the board.
class Crate : public Grid::GridElementBase<CrateConfiguration> {
 public:
  Engine::ObjectTemplate crateTilePrefab;  // a SuperCell
  // May be unset; the crate then counts without showing it.
  Ref<Engine::WorldLabel> txtBlocksLeft;

  void Initialize(ILevelController& levelController, std::shared_ptr<Grid::GridManager> manager,
                  Vector3 origin, const CrateConfiguration& crateConfiguration,
                  Callback<Crate&> onCrateDestroyed,
                  std::vector<PieceConfiguration> blockingPieceConfigurations,
                  const Grid::GridManager& gridManagerInitial);

  Vector3 GetMidPoint() const;
  // Copies of the hidden pieces' records; keys and screwdrivers that leave change them.
  const std::vector<PieceConfiguration>& GetBlockingPieceConfigurations() const {
    // A reference into the crate: copy what has to outlive it.
    return _blockingPieceConfigurations;
  }
  // Already zero or less when the destroy callback runs.
  int BlocksLeft() const { return _blockCount; }
  void RefuseTouch();

  // Does nothing: a crate ignores the colour its base would give it.
  void ChangePrimaryMeshRendererColor(Engine::Color, int) override {}
  GridObjectType GetGridObjectType() const override { return GridObjectType::Crate; }

 private:
  void MakeTiles(const CrateConfiguration& record, const CellList& structure,
                 const Grid::GridManager& gridManagerInitial);
  void OnPieceRemoved(Piece& pieceRemoved, Exit* exit);
  void Break();
  void ShowBlocksLeft();

  // Kept so that Break can unsubscribe from the same level.
  Ref<ILevelController> _levelController;
  // Runs once, while the crate still exists but no longer holds its cells.
  Callback<Crate&> _onCrateDestroyed;
  std::vector<PieceConfiguration> _blockingPieceConfigurations;
  // One for each cell of the structure, in its order.
  std::vector<Ref<SuperCell>> _cratePieces;
  Engine::Tween _shake;
  int _blockCount = 0;  // removals until it breaks
};

}  // namespace RUV::Core::GridElements
