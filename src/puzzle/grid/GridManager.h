#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "puzzle/Words.h"

namespace RUV::Core::Grid {

struct GridCell {
  Cell position;
  GridObjectType PieceType{};
  Ref<IElementBase> Owner;  // always absent in the grid of a level record
  std::vector<Ref<GridElements::Exit>> PathsToExit;
  std::shared_ptr<const BaseElementConfiguration> OwnerConfiguration;  // of the last element registered here
};

// What occupies each cell of a board. It moves nothing: pieces tell it when they are lifted and set down.
class GridManager {
 public:
  explicit GridManager(Cell size);
  GridManager(GridManager&&) noexcept = default;
  GridManager& operator=(GridManager&&) noexcept = default;

  Cell GridSize() const { return _gridSize; }
  // Every cell of the board: column by column from the left, each from top to bottom.
  const std::vector<GridCell>& GetCells() const& { return _cells; }
  void GetCells() const&& = delete;  // a grid that is only passing by takes its cells with it
  // nullptr off the board.
  const GridCell* GetCell(Cell position) const;
  bool IsValidCell(Cell position) const;
  // The movement of the piece on that cell; nullptr when no piece is there.
  Movement::PieceMovement* GetPieceAtCell(Cell cell) const;

  void RegisterElement(IElementBase& element, GridObjectType type,
                       std::shared_ptr<const BaseElementConfiguration> elementConfiguration);
  void RegisterStructure(const CellList& structure, Cell gridPosition, GridObjectType type,
                         IElementBase* element,
                         std::shared_ptr<const BaseElementConfiguration> elementConfiguration);
  // Clears the element's cells, except those that another element has taken since.
  void UnregisterElement(IElementBase& element);

  // Notes the exit on the cells right in front of it.
  void RegisterPathToExit(GridElements::Exit& exit);
  bool IsCellPathToExit(Cell cell) const;
  const std::vector<Ref<GridElements::Exit>>& GetPathsToExit(Cell cell) const;  // KeyNotFoundError
  // Free floor, a gate of the piece's colour, or off the board.
  bool IsCellFreeForPieceToMove(const GridElements::Piece& piece, Cell cell) const;

 private:
  const GridCell* Find(Cell cell) const;
  GridCell& FindOrAdd(Cell cell);

  Cell _gridSize;
  std::vector<GridCell> _cells;
  std::unordered_map<Cell, GridCell> _outside;  // cells beyond the board that an element reaches into
};

}  // namespace RUV::Core::Grid
