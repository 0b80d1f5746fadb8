/*
 * Keeps the board as a flat array of cells, with a map for cells beyond its edge. Registering
 * writes type, owner and record into each cell of a structure, over whatever was there;
 * unregistering clears type and owner only. Find looks in the array first, then in the map, and
 * FindOrAdd creates missing cells in the map.
 */
#include "puzzle/grid/GridManager.h"

#include <algorithm>

#include "puzzle/grid/IElementBase.h"

namespace RUV::Core::Grid {

GridManager::GridManager(Cell size) : _gridSize(size) {
  // Negative sizes count as 0; with no cells, the loop below never divides by size.y.
  _cells.resize(static_cast<std::size_t>(std::max(size.x, 0)) *
                static_cast<std::size_t>(std::max(size.y, 0)));
  for (std::size_t i = 0; i < _cells.size(); ++i) {
    // On a board 3 wide and 2 high, index 3 gives x = 3 / 2 = 1 and y = 3 % 2 = 1; GetCell turns
    // that back into 1 * 2 + 1 = 3.
    _cells[i].position = {static_cast<int>(i) / size.y, static_cast<int>(i) % size.y};
  }
}

const GridCell* GridManager::GetCell(Cell position) const {
  return IsValidCell(position) ? &_cells[static_cast<std::size_t>(position.x) * _gridSize.y + position.y]
                               : nullptr;
}

bool GridManager::IsValidCell(Cell position) const {
  return position.x >= 0 && position.y >= 0 && position.x < _gridSize.x && position.y < _gridSize.y;
}

void GridManager::RegisterElement(IElementBase& element, GridObjectType type,
                                  std::shared_ptr<const BaseElementConfiguration> elementConfiguration) {
  RegisterStructure(element.Structure(), element.GridPosition(), type, &element,
                    std::move(elementConfiguration));
}

void GridManager::RegisterStructure(const CellList& structure, Cell gridPosition, GridObjectType type,
                                    IElementBase* element,
                                    std::shared_ptr<const BaseElementConfiguration> elementConfiguration) {
  for (Cell offset : structure) {
    GridCell& cell = FindOrAdd(gridPosition + offset);
    cell.PieceType = type;
    cell.Owner = element;
    cell.OwnerConfiguration = elementConfiguration;
  }
}

void GridManager::UnregisterElement(IElementBase& element) {
  for (Cell offset : element.Structure()) {
    auto* cell = const_cast<GridCell*>(Find(element.GridPosition() + offset));
    if (cell && cell->Owner.Get() == &element) {
      cell->PieceType = GridObjectType::None;
      cell->Owner = nullptr;
    }
  }
}

const GridCell* GridManager::Find(Cell cell) const {
  if (const GridCell* inside = GetCell(cell)) {
    return inside;
  }
  auto outside = _outside.find(cell);
  return outside == _outside.end() ? nullptr : &outside->second;
}

GridCell& GridManager::FindOrAdd(Cell cell) {
  if (const GridCell* found = Find(cell)) {
    // Allowed, as this method runs on a grid that isn't const.
    return const_cast<GridCell&>(*found);
  }
  GridCell& added = _outside[cell];
  added.position = cell;
  return added;
}

}  // namespace RUV::Core::Grid
