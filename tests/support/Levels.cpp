/*
 * Builds level records in code, so that a test names just the fields it cares about. The small
 * makers fill one record each and leave other fields at their defaults; Fence closes a finished
 * layout with walls, and Rich combines them all into one crowded level. NumberOf stands apart: it
 * turns the name of a level file into its number.
 */
#include "support/Levels.h"

#include <algorithm>

#include "engine/storage/Assets.h"
#include "puzzle/grid/GridManager.h"
#include "puzzle/levels/LevelsLibrary.h"

using namespace Puzzle;

namespace Levels {

// Numbers start at 1 and follow the order of FilesIn, so the first file is level 1. The name is
// compared without folder and extension, and an unknown one throws.
int NumberOf(std::string_view file) {
  const auto files = LevelsLibrary::FilesIn(Engine::Assets::Path("levels"));
  const auto found = std::ranges::find(files, file, [](const auto& path) { return path.stem(); });
  if (found == files.end()) throw Engine::ArgumentError("No level is called " + std::string(file) + ".");
  return static_cast<int>(found - files.begin()) + 1;
}

PieceConfiguration Piece(Cell position, ElementColor color, PieceShape shape, PieceRotation rotation) {
  PieceConfiguration piece;
  piece.position = position;
  piece.color = color;
  piece.shape = shape;
  piece.rotation = rotation;
  return piece;
}

ExitConfiguration Exit(ExitTypes side, Cell position, int length, std::vector<ElementColor> colors) {
  ExitConfiguration exit;
  exit.exitType = side;
  exit.position = position;
  exit.length = length;
  exit.colorsList = std::move(colors);
  return exit;
}

ObstacleConfiguration Wall(Cell position) {
  ObstacleConfiguration wall;
  wall.position = position;
  return wall;
}

InGameObstacleConfiguration Gate(Cell position, ElementColor color) {
  InGameObstacleConfiguration gate;
  gate.position = position;
  gate.color = color;
  return gate;
}

CrateConfiguration Crate(Cell position, PieceShape shape, PieceRotation rotation, int blockCount) {
  CrateConfiguration crate;
  crate.position = position;
  crate.shape = shape;
  crate.rotation = rotation;
  crate.blockCount = blockCount;
  return crate;
}

void Fence(LevelDataScriptable& level) {
  // Taken once, before walls are added, with the elements the level has so far.
  const auto grid = level.GetLevelGrid();
  for (const auto& cell : grid.GetCells()) {
    // In a 7 x 9 level the last cell is {6, 8}, so the ring is x 0 or 6 and y 0 or 8.
    const Cell at = cell.position, last = level.gridSize - Cell{1, 1};
    const bool isRing = at.x == 0 || at.y == 0 || at.x == last.x || at.y == last.y;
    // Cells that already hold something, such as an exit, get no wall.
    if (isRing && cell.PieceType == GridObjectType::None) {
      level.obstacles.push_back(Wall(at));
    }
  }
}

LevelDataScriptable Rich() {
  using enum ElementColor;
  LevelDataScriptable level;
  level.gridSize = {7, 9};

  auto screwed = Piece({1, 1}, Red, PieceShape::Bar_2, PieceRotation::Rotation_90);
  screwed.ropes = {{1, Blue}, {2, Green}};
  auto carrier = Piece({5, 4}, Blue, PieceShape::L_Small, PieceRotation::Rotation_0);
  carrier.isCarrying = true;
  carrier.carryingPieceColor = Pink;
  carrier.movementConstraint = MovementConstraint::Vertical;
  auto driver = Piece({4, 1}, Green);
  driver.hasScissor = true;
  driver.scissorColor = Blue;
  auto key = Piece({5, 1}, BlockedPiece);
  key.hasKeyForLock = true;
  auto counted = Piece({1, 6}, Teal);
  // The counts from here to the exit's locks run from 1 to 7 without repeating, so a comparison
  // notices when two of these fields are swapped.
  counted.hiddenColorCount = 1;
  counted.iceCount = 2;
  counted.lockCount = 3;
  counted.hasStar = counted.hasScrew = true;
  counted.dymamiteCount = 4;
  counted.lockedJoinedGroup = 5;
  counted.hasBlockingLoop = counted.isBlockingLoopOn = true;
  level.pieces = {screwed, carrier, driver, key, counted};

  auto exit = Exit(ExitTypes::Left, {0, 2}, 3, {Red, Blue, Teal});
  exit.hasStar = exit.exitHasBlockingLoop = exit.IsBlockingLoopOn = exit.hasSizeChanger = true;
  exit.iceCount = 6;
  exit.lockCount = 7;
  level.exits = {exit, Exit(ExitTypes::Top, {1, 0}, 3, {Green})};
  level.inGameObstacles = {Gate({3, 3}, Pink)};
  level.crates = {Crate({1, 5}, PieceShape::Box_3x2, PieceRotation::Rotation_90, 2)};
  level.emptyCellsBlackList = {{5, 7}};
  // Has to come last: the walls go around the exits and other elements set above.
  Fence(level);
  return level;
}

}  // namespace Levels
