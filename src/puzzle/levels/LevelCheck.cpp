/*
 * Searches a level record for the first reason why it can't be played. Inspection walks the lists
 * in a fixed order and marks occupied cells in layers, one bool for each cell, so a clash shows
 * when a cell is taken twice. The grid's size is judged first because all later index arithmetic
 * relies on it. Require turns the answer into an exception.
 */
#include "puzzle/levels/LevelCheck.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <vector>

#include "engine/base/Errors.h"
#include "puzzle/Utilities.h"
#include "puzzle/levels/PieceStructures.h"

namespace Puzzle {
namespace {

using RUV::Core::Utilities;

constexpr std::size_t MostScrews = 4;   // on one cell
constexpr std::size_t MostColors = 64;  // through which an exit goes

template <class E>
bool IsBetween(E value, E first, E last) {
  return value >= first && value <= last;
}
bool IsColor(ElementColor color) {
  return IsBetween(color, ElementColor::Lightgreen, ElementColor::BlockedPiece);
}
// Screws and scissors end at Orange, while pieces, gates and exits may go up to BlockedPiece.
bool IsScrewColor(ElementColor color) {
  return IsBetween(color, ElementColor::Lightgreen, ElementColor::Orange);
}

// Made for one run: the layers fill up as Run goes, so a second Run would stumble over its own
// marks.
class Inspection {
 public:
  explicit Inspection(const LevelDataScriptable& level) : _level(level) {}

  // The first fault, in the order of the record.
  std::string Run() {
    const Cell size = _level.gridSize;
    // With both sides from 3 to 20 there is at least one interior cell, and the product below is
    // at most 400, so it can't overflow.
    if (std::min(size.x, size.y) < 3 || std::max(size.x, size.y) > LevelCheck::LargestSide) {
      return fmt::format("a grid of {} x {}", size.x, size.y);
    }
    const auto cells = static_cast<std::size_t>(size.x * size.y);
    if (_level.obstacles.size() > cells || _level.emptyCellsBlackList.size() > cells) {
      return "more walls or gaps than cells";
    }
    for (const auto& wall : _level.obstacles) {
      if (!IsInside(wall.position)) return At("a wall off the board", wall);
      // The answer is dropped: two walls on one cell are tolerated, but a later piece on it is
      // refused.
      Take(wall.position, _taken);
    }
    for (const auto& piece : _level.pieces) {
      if (std::string fault = FaultOf(piece); !fault.empty()) return At(fault, piece);
    }
    for (const auto& exit : _level.exits) {
      if (std::string fault = FaultOf(exit); !fault.empty()) return At(fault, exit);
    }
    for (const auto& gate : _level.inGameObstacles) {
      if (!IsInside(gate.position)) return At("a gate off the board", gate);
      if (!IsColor(gate.color)) return At("a gate of an unknown colour", gate);
      if (!Take(gate.position, _gated)) return At("a second gate", gate);
    }
    for (const auto& crate : _level.crates) {
      const CellList* cells = PieceStructures::FindStructure(crate.shape, crate.rotation);
      if (!cells) return At("a crate of an unknown shape", crate);
      if (!AllInside(crate.position, *cells)) return At("a crate that reaches off the board", crate);
      for (Cell offset : *cells) {
        // Crates have a layer of their own, so one may lie over pieces, walls or gates.
        if (!Take(crate.position + offset, _crated)) return At("a crate over another", crate);
      }
    }
    // A board of nothing but blockers has no way to be won.
    return _level.GetTotalNumberOfPotentialPieces() == 0 ? "no piece that can leave" : "";
  }

 private:
  bool IsInside(Cell cell) const {
    return cell.x >= 0 && cell.y >= 0 && cell.x < _level.gridSize.x && cell.y < _level.gridSize.y;
  }
  // The anchor comes first: from one on the board no offset can overflow.
  bool AllInside(Cell anchor, const CellList& offsets) const {
    return IsInside(anchor) && std::all_of(offsets.begin(), offsets.end(),
                                           [&](Cell offset) { return IsInside(anchor + offset); });
  }
  // False when somebody of that layer stands there already.
  bool Take(Cell cell, std::vector<bool>& layer) const {
    // The first call makes the layer with all cells free; later calls leave it as it is.
    layer.resize(static_cast<std::size_t>(_level.gridSize.x * _level.gridSize.y));
    // Row by row: in a grid 5 wide, (2, 3) gets index 3 * 5 + 2 = 17. The cell must be known to be
    // inside.
    const auto index = static_cast<std::size_t>(cell.y * _level.gridSize.x + cell.x);
    const bool isFree = !layer[index];
    layer[index] = true;
    return isFree;
  }
  static std::string At(const std::string& fault, const BaseElementConfiguration& element) {
    return fmt::format("{} at ({}, {})", fault, element.position.x, element.position.y);
  }

  std::string FaultOf(const PieceConfiguration& piece) {
    const CellList* cells = PieceStructures::FindStructure(piece.shape, piece.rotation);
    // The bound at U_Small holds for pieces only; a crate may have any shape of the table.
    if (!cells || piece.shape > PieceShape::U_Small) return "a piece of an unknown shape";
    // carryingPieceColor has to be valid even when nothing is carried; scissorColor counts only
    // with hasScissor.
    const bool colorsAreKnown = IsColor(piece.color) && IsColor(piece.carryingPieceColor) &&
                                (!piece.hasScissor || IsScrewColor(piece.scissorColor)) &&
                                std::all_of(piece.ropes.begin(), piece.ropes.end(),
                                            [](auto& screw) { return IsScrewColor(screw.color); });
    if (!colorsAreKnown) return "a piece of an unknown colour";
    if (!IsBetween(piece.movementConstraint, MovementConstraint::None, MovementConstraint::Vertical)) {
      return "a piece with an unknown constraint";
    }
    if (!AllInside(piece.position, *cells)) return "a piece that reaches off the board";
    // A piece of 3 cells may have 12 screws at most.
    if (piece.ropes.size() > MostScrews * cells->size()) return "a piece with too many screws";
    for (Cell offset : *cells) {
      if (!Take(piece.position + offset, _taken)) return "a piece on a taken cell";
    }
    return {};
  }

  std::string FaultOf(const ExitConfiguration& exit) {
    if (exit.colorsList.empty()) return "an exit without a colour";
    if (exit.colorsList.size() > MostColors) return "an exit with too many colours";
    if (!std::all_of(exit.colorsList.begin(), exit.colorsList.end(), IsColor))
      return "an exit of an unknown colour";
    if (!IsBetween(exit.exitType, ExitTypes::Left, ExitTypes::Bottom)) return "an exit on an unknown side";
    if (!IsBetween(exit.length, 1, 4)) return "an exit of an impossible length";
    // Reached only with a known side and a length from 1 to 4.
    const CellList cells = Utilities::GetExitDerivedStructure(exit.exitType, exit.length);
    if (!AllInside(exit.position, cells)) return "an exit off the board";
    for (Cell offset : cells) {
      // Each side has its own layer, so a left and a bottom exit may share a corner cell.
      if (!Take(exit.position + offset, _exits[exit.exitType])) return "an exit over another";
    }
    return {};
  }

  const LevelDataScriptable& _level;
  std::vector<bool> _taken, _gated, _crated;      // by cell
  std::map<ExitTypes, std::vector<bool>> _exits;  // at a corner two sides meet
};

}  // namespace

std::string LevelCheck::FindFault(const LevelDataScriptable& level) {
  return Inspection(level).Run();
}

void LevelCheck::Require(const LevelDataScriptable& level) {
  if (std::string fault = FindFault(level); !fault.empty()) {
    throw Engine::FormatError("The level can't be played: it has " + fault + ".");
  }
}

}  // namespace Puzzle
