/*
 * Draws the inner walls of a tray from a few small boxes that are mirrored as they are put down,
 * and rebuilds the ring of walls around a finished board. Sizes include the ring here, so the
 * floor runs from 1 to size - 2.
 */
#include "Outline.h"

#include <set>

#include "Cells.h"

namespace LevelTools {

using Puzzle::Cell;

// On a width of 8, x = 1 becomes 6. Mirroring twice gives the first cell back.
Cell Mirror(Cell cell, Cell size, Symmetry symmetry) {
  const bool isFlippedX = symmetry == Symmetry::LeftRight || symmetry == Symmetry::Turned;
  const bool isFlippedY = symmetry == Symmetry::TopBottom || symmetry == Symmetry::Turned;
  return {isFlippedX ? size.x - 1 - cell.x : cell.x, isFlippedY ? size.y - 1 - cell.y : cell.y};
}

namespace {

class Pencil {
 public:
  Pencil(Cell size, Symmetry symmetry) : _size(size), _symmetry(symmetry) {}

  void Box(Cell corner, Cell extent) {
    for (int x = 0; x < extent.x; ++x) {
      for (int y = 0; y < extent.y; ++y) {
        const Cell cell = corner + Cell{x, y};
        for (Cell at : {cell, Mirror(cell, _size, _symmetry)}) {
          // Ring cells are dropped without a word, so a box may reach over the edge. The set takes
          // a cell that is its own mirror image once.
          if (at.x > 0 && at.y > 0 && at.x < _size.x - 1 && at.y < _size.y - 1) cells.insert(at);
        }
      }
    }
  }

  std::set<Cell> cells;

 private:
  Cell _size;
  Symmetry _symmetry;
};

}  // namespace

Puzzle::CellList Outline::Draw(Cell size, Symmetry symmetry, Dice& dice) {
  if (symmetry == Symmetry::None) symmetry = Symmetry::Turned;  // the tray itself is always composed
  Pencil pencil(size, symmetry);
  const int right = size.x - 2, bottom = size.y - 2;
  const int middleX = size.x / 2, middleY = size.y / 2;
  // The later kinds need room: 8 by 10 may get any of the eleven, 7 by 9 the first nine, smaller
  // boards the first six.
  const int kinds = size.x * size.y >= 80 ? 11 : size.x * size.y >= 63 ? 9 : 6;
  // As odd or even as the board, so that it can stand exactly in the middle: one cell at x = 4 on
  // a width of 9, two at 3 and 4 on a width of 8.
  const Cell pillar{size.x % 2 ? 1 : 2, size.y % 2 ? 1 : 2};
  switch (dice(kinds)) {
    case 0:  // a plain tray
    case 1:
      break;
    case 2:  // two corners cut
      pencil.Box({1, 1}, {1, 1});
      break;
    case 3:  // four corners cut
      // The pencil adds only one image for each box, so the four corners are named one by one to
      // come out under any symmetry.
      pencil.Box({1, 1}, {1, 1});
      pencil.Box({1, bottom}, {1, 1});
      pencil.Box({right, 1}, {1, 1});
      pencil.Box({right, bottom}, {1, 1});
      break;
    case 4:  // a pillar in the middle
      pencil.Box({(size.x - pillar.x) / 2, (size.y - pillar.y) / 2}, pillar);
      break;
    case 5:  // a waist
      pencil.Box({1, middleY}, {1, 1});
      pencil.Box({right, size.y - 1 - middleY}, {1, 1});
      break;
    case 6:  // stairs in two corners
      pencil.Box({1, 1}, {2, 1});
      pencil.Box({1, 2}, {1, 1});
      break;
    case 7:  // a tongue from an edge
      pencil.Box({(size.x - pillar.x) / 2, 1}, {pillar.x, 2});
      break;
    case 8:  // two pillars
      pencil.Box({middleX - 2, middleY - 1}, {1, 1});
      pencil.Box({size.x - 1 - (middleX - 2), size.y - 1 - (middleY - 1)}, {1, 1});
      break;
    case 9:  // a cross
      pencil.Box({1, 1}, {2, 2});
      pencil.Box({1, bottom - 1}, {2, 2});
      pencil.Box({right - 1, 1}, {2, 2});
      pencil.Box({right - 1, bottom - 1}, {2, 2});
      break;
    case 10:  // a deep waist
      // Three rows on an odd height and two on an even one keep the waist centred: rows 3 to 5 of
      // 9, rows 3 and 4 of 8.
      pencil.Box({1, middleY - 1}, {2, size.y % 2 ? 3 : 2});
      pencil.Box({right - 1, middleY - 1}, {2, size.y % 2 ? 3 : 2});
      break;
  }
  return {pencil.cells.begin(), pencil.cells.end()};
}

Cell Outline::StepInside(Puzzle::ExitTypes side) {
  return Cell{} - RUV::Core::Utilities::StepTowards(side);
}

// The ring is made anew from the exits, so an opening that an exit has left is walled up again.
// Inner walls stay, but only by their positions. The exits have to be cut out last, after the full
// ring is in.
void Outline::Close(Puzzle::LevelDataScriptable& level) {
  const Cell last = level.gridSize - Cell{1, 1};
  const auto isRing = [last](Cell cell) {
    return cell.x == 0 || cell.y == 0 || cell.x == last.x || cell.y == last.y;
  };
  std::set<Cell> walls;
  for (const auto& wall : level.obstacles) {
    if (!isRing(wall.position)) walls.insert(wall.position);
  }
  for (int x = 0; x <= last.x; ++x) {
    for (int y = 0; y <= last.y; ++y) {
      if (isRing({x, y})) walls.insert({x, y});
    }
  }
  for (const auto& exit : level.exits) {
    for (Cell cell : CellsOf(exit))
      walls.erase(cell);
  }
  level.obstacles.clear();
  for (Cell cell : walls)
    level.obstacles.emplace_back().position = cell;
}

}  // namespace LevelTools
