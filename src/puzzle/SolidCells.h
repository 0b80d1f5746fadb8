#pragma once

#include "puzzle/Words.h"

namespace RUV::Core {

// Makes cells impassable with as few boxes as possible: pieces slide better along long walls than along many
// short ones. The object stands at the upper left corner of cell (0, 0).
class SolidCells {
 public:
  static void Add(Engine::SceneObject& object, const CellList& cells);
  // Whole rectangles that together cover the cells, each cell once.
  static std::vector<CellRect> Merge(CellList cells);
};

}  // namespace RUV::Core
