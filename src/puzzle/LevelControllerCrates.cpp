/*
 * Spawns the crates of a level and frees what lies beneath when one breaks. SpawnCrates finds the
 * pieces that a crate covers completely, notes them in _piecesCoveredByCrates so that SpawnPieces
 * leaves them out, and gives copies to the crate. OnCrateDestroyed reads the records back from the
 * crate and turns them into pieces on the board.
 */
#include <fmt/format.h>

#include <algorithm>
#include <optional>

#include "engine/base/Log.h"
#include "engine/objects/ObjectTemplate.h"
#include "puzzle/LevelController.h"
#include "puzzle/elements/Crate.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/grid/GridUtility.h"
#include "puzzle/levels/PieceStructures.h"
#include "puzzle/levels/VocabularyNames.h"

namespace RUV::Core {
namespace {

CellList CellsOf(const auto& record) {
  return Utilities::GetStructureCellsInPosition(record.position,
                                                PieceStructures::GetStructure(record.shape, record.rotation));
}

// Copies of the pieces below a crate; none, with a logged error, when it covers one only in part.
std::optional<std::vector<PieceConfiguration>> FindHiddenPieces(const CrateConfiguration& crate,
                                                                const LevelDataScriptable& level) {
  const CellList covered = CellsOf(crate);
  std::vector<PieceConfiguration> hidden;
  for (const PieceConfiguration& piece : level.pieces) {
    const CellList cells = CellsOf(piece);
    const auto below = std::count_if(cells.begin(), cells.end(), [&](Cell cell) {
      return std::find(covered.begin(), covered.end(), cell) != covered.end();
    });
    // A piece of three cells is hidden with all three under the crate and ignored with none; one
    // or two make the crate invalid.
    if (below == static_cast<std::ptrdiff_t>(cells.size())) {
      hidden.push_back(piece.Clone(false, false, {}));
    } else if (below > 0) {
      Engine::Log::Error(
          fmt::format("Crate {} at ({}, {}) is invalid, it is partially covering piece {} at ({}, {})",
                      NameOf(crate.shape), crate.position.x, crate.position.y, NameOf(piece.shape),
                      piece.position.x, piece.position.y));
      return std::nullopt;
    }
  }
  return hidden;
}

}  // namespace

void LevelController::SpawnCrates(const Grid::GridManager& recordGrid) {
  Engine::SceneObject& parent = MakeGroup("Crates");
  for (const CrateConfiguration& record : _levelDataScriptable->crates) {
    auto hidden = FindHiddenPieces(record, *_levelDataScriptable);
    // An invalid crate isn't spawned and adds nothing to the covered list. An empty list is
    // different: that crate hides nothing but still appears.
    if (!hidden) {
      continue;
    }
    // Has to copy the records before the list is moved into the crate below.
    _piecesCoveredByCrates.insert(_piecesCoveredByCrates.end(), hidden->begin(), hidden->end());
    auto& crate =
        Spawn<GridElements::Crate>(superCratePrefab, record.position, parent,
                                   fmt::format("Crate_{}_{}", NameOf(record.shape), NameOf(record.rotation)));
    crate.Initialize(*this, _gridManager, _gridOrigin, record,
                     Callback<GridElements::Crate&>(this, &LevelController::OnCrateDestroyed),
                     std::move(*hidden), recordGrid);
    _cratesDictionary.emplace_back(crate);
  }
}

void LevelController::OnCrateDestroyed(GridElements::Crate& crateDestroyed) {
  // Only the ref leaves the list; the crate itself must outlive this call, since its middle and
  // its records are read below.
  std::erase_if(_cratesDictionary, [&](const auto& crate) { return crate == &crateDestroyed; });
  if (crateBreakEffectController) {
    crateBreakEffectController->PlayCrateBreakEffect(crateDestroyed.GetMidPoint());
  }
  for (const PieceConfiguration& hidden : crateDestroyed.GetBlockingPieceConfigurations()) {
    Engine::Log::Info("Spawning piece from crate");
    GridElements::Piece& freed = SpawnPiece(hidden);
    // The board told its pieces about the end of the tutorials before this one existed, so it is
    // told separately.
    freed.TutorialsFinished();
    freed.PlayScaleUpSpawnAnimation();
  }
}

}  // namespace RUV::Core
