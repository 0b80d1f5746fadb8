/*
 * Turns grid cells into box colliders: Merge cuts the cells into rectangles, and Add gives the
 * object one box for each.
 */
#include "puzzle/SolidCells.h"

#include <set>

#include "engine/objects/SceneObject.h"
#include "engine/physics/BoxCollider.h"

namespace RUV::Core {

std::vector<CellRect> SolidCells::Merge(CellList cells) {
  std::set<Cell> left(cells.begin(), cells.end());
  std::vector<CellRect> rectangles;
  while (!left.empty()) {
    const Cell corner = *left.begin();
    CellRect rect{corner.x, corner.y, 1, 1};
    // Grows down first, then right by full columns. Cells (0, 0), (0, 1) and (1, 0) give one
    // rectangle 1 wide and 2 high, and a single cell.
    while (left.contains({rect.x, rect.y + rect.height})) {
      ++rect.height;
    }
    auto columnIsFull = [&](int x) {
      for (int y = rect.y; y < rect.y + rect.height; ++y) {
        if (!left.contains({x, y})) return false;
      }
      return true;
    };
    while (columnIsFull(rect.x + rect.width)) {
      ++rect.width;
    }
    std::erase_if(left, [&](Cell cell) {
      return cell.x >= rect.x && cell.x < rect.x + rect.width && cell.y >= rect.y &&
             cell.y < rect.y + rect.height;
    });
    rectangles.push_back(rect);
  }
  return rectangles;
}

void SolidCells::Add(Engine::SceneObject& object, const CellList& cells) {
  for (const CellRect& rect : Merge(cells)) {
    auto& box = object.Add<Engine::BoxCollider>();
    const auto width = static_cast<float>(rect.width), height = static_cast<float>(rect.height);
    box.size = {width, height};
    // The offset is the box's centre, and y is negated because rows count downwards. A rectangle
    // at (1, 2), 2 wide and 1 high, gets (2, -2.5).
    box.offset = {static_cast<float>(rect.x) + width / 2, -static_cast<float>(rect.y) - height / 2};
  }
}

}  // namespace RUV::Core
