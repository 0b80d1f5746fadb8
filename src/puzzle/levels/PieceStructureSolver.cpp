/*
 * Finds pieces of the shape table that cover a set of cells. ForEachFit tries the table's variants
 * on the first free cell, which some piece has to cover anyway; CoverSearch calls it recursively
 * for the fewest pieces, and FindExactCover takes the first variant of equal size. Variants are
 * stored with their rectangle at the origin, so the offsets found are rectangle corners.
 */
#include "puzzle/levels/PieceStructureSolver.h"

#include <algorithm>

#include "engine/base/Errors.h"
#include "puzzle/Utilities.h"
#include "puzzle/levels/PieceStructures.h"

namespace Puzzle {
namespace {

using RUV::Core::Utilities;

// A shape in one turn, moved so that its bounding rectangle begins at (0, 0).
struct Variant {
  PieceShape shape;
  PieceRotation rotation;
  CellList cells;
};

// T_Small in Rotation_0 begins at (-1, 0) and becomes (0, 0), (1, 0), (2, 0), (1, 1).
CellList Normalize(const CellList& cells) {
  return Utilities::GetStructureCellsInPosition(Cell{} - Utilities::GetStructureRect(cells).Corner(), cells);
}

const std::vector<Variant>& Variants() {
  static const std::vector<Variant> variants = [] {
    std::vector<Variant> all;
    for (const auto& shape : PieceStructures::AllStructures()) {
      for (const auto& turn : shape.turns) {
        all.push_back({shape.shape, turn.rotation, Normalize(turn.cells)});
      }
    }
    return all;
  }();
  return variants;
}

bool Contains(const CellList& cells, Cell cell) {
  return std::find(cells.begin(), cells.end(), cell) != cells.end();
}

// Every way to lay a variant inside `free` so that it covers the first free cell. Stops when `use` answers
// true.
template <class Use>
void ForEachFit(const CellList& free, Use use) {
  for (const Variant& variant : Variants()) {
    // Also keeps front() from being called on an empty set, as no variant is without cells.
    if (variant.cells.size() > free.size()) continue;
    for (Cell onAnchor : variant.cells) {
      const Cell offset = free.front() - onAnchor;
      const bool fits = std::all_of(variant.cells.begin(), variant.cells.end(),
                                    [&](Cell cell) { return Contains(free, cell + offset); });
      if (fits && use(variant, offset)) return;
    }
  }
}

class CoverSearch {
 public:
  std::vector<PiecePlacement> best;

  void Solve(const CellList& remaining) {
    if (remaining.empty()) {
      if (best.empty() || _current.size() < best.size()) {
        best = _current;
      }
      return;
    }
    // With 3 pieces known and 2 laid, one more can't give fewer than 3.
    if (!best.empty() && _current.size() + 1 >= best.size()) {
      return;  // one more piece at least: no better than what is known
    }
    ForEachFit(remaining, [&](const Variant& variant, Cell offset) {
      CellList next;
      std::copy_if(remaining.begin(), remaining.end(), std::back_inserter(next),
                   [&](Cell cell) { return !Contains(variant.cells, cell - offset); });
      _current.push_back({variant.shape, variant.rotation, offset});
      Solve(next);
      // Undone so that the next fit starts from the same pieces.
      _current.pop_back();
      // False, so that the other fits are tried too.
      return false;
    });
  }

 private:
  std::vector<PiecePlacement> _current;
};

}  // namespace

std::vector<PiecePlacement> PieceStructureSolver::FindMinimumCover(const CellList& structure) {
  const Cell corner = Utilities::GetStructureRect(structure).Corner();
  CoverSearch search;
  search.Solve(Normalize(structure));
  for (PiecePlacement& placement : search.best) {
    // Back from the normalized cells to the caller's coordinates.
    placement.Position = placement.Position + corner;
  }
  return search.best;
}

PiecePlacement PieceStructureSolver::FindExactCover(const CellList& structure) {
  std::optional<PiecePlacement> found;
  ForEachFit(structure, [&](const Variant& variant, Cell offset) {
    // A fit of equal size leaves no cell over. Symmetric shapes match in several turns; the first
    // in the table wins, so one cell is Square_1 in Rotation_0.
    if (variant.cells.size() == structure.size()) {
      found = {variant.shape, variant.rotation, offset};
    }
    return found.has_value();
  });
  if (!found) {
    throw Engine::InvalidOperationError("Inverted placement not found");
  }
  return *found;
}

}  // namespace Puzzle
