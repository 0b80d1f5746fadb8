#include "puzzle/look/Tray.h"

#include <algorithm>
#include <set>

#include "puzzle/grid/GridManager.h"
#include "puzzle/grid/GridUtility.h"
#include "puzzle/grid/IElementBase.h"
#include "puzzle/look/Drawing.h"
#include "puzzle/look/Labels.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::Rect;
using Engine::SceneObject;
using Engine::ShapeArt;
using Puzzle::Cell;
using Puzzle::GridObjectType;
using RUV::Core::Grid::GridManager;
using RUV::Core::Grid::GridUtility;

namespace {

constexpr float Frame = 68, Rim = 6, Depth = 16;

std::set<Cell> CellsWithFloor(const SceneObject& board) {
  std::set<Cell> floor;
  if (const SceneObject* tiles = board.Find("Empty Cells")) {
    for (const SceneObject* tile : tiles->Children()) {
      const Engine::Vector3 inside = tile->LocalPosition() + Engine::Vector3{0.5f, -0.5f, 0};
      floor.insert(GridUtility::WorldToGrid(inside, {}));
    }
  }
  return floor;
}

bool IsWall(const GridManager& grid, Cell position) {
  const auto* cell = grid.GetCell(position);
  return cell && cell->PieceType == GridObjectType::Obstacle;
}

// All that is no floor, and the walls that hang together with it.
std::set<Cell> CellsOfFrame(const GridManager& grid, const std::set<Cell>& floor) {
  const Cell size = grid.GridSize();
  std::vector<Cell> open;
  for (int x = 0; x < size.x; ++x) {
    for (int y = 0; y < size.y; ++y) {
      const bool isBorder = x == 0 || y == 0 || x == size.x - 1 || y == size.y - 1;
      if (isBorder || (!floor.contains({x, y}) && !IsWall(grid, {x, y}))) {
        open.push_back({x, y});
      }
    }
  }
  std::set<Cell> frame(open.begin(), open.end());
  while (!open.empty()) {
    const Cell cell = open.back();
    open.pop_back();
    for (Cell step : {Cell{1, 0}, Cell{-1, 0}, Cell{0, 1}, Cell{0, -1}}) {
      if (IsWall(grid, cell + step) && frame.insert(cell + step).second) {
        open.push_back(cell + step);
      }
    }
  }
  return frame;
}

Engine::Image Draw(Cell size, const std::vector<Engine::Cell>& bed) {
  const float width = static_cast<float>(size.x - 2) * Drawing::Cell;
  const float height = static_cast<float>(size.y - 2) * Drawing::Cell;
  const Rect frame{Drawing::Cell - Frame, Drawing::Cell - Frame, width + 2 * Frame, height + 2 * Frame};
  Drawing drawing;
  drawing.Box({frame.x, frame.y + Depth, frame.width, frame.height}, 44, Color::Hex(0x0b1030, 0.55f))
      .Box(frame, 44, Color::Hex(0x5b6bb5))
      .Box({frame.x + Rim, frame.y + Rim + 3, frame.width - 2 * Rim, frame.height - 2 * Rim}, 40,
           Color::Hex(0x3d4a8c))
      .Path(ShapeArt::Path(bed, -8, 22, 22), Color::Hex(0x33407f))
      .Path(ShapeArt::Path(bed, -4, 18, 18), Color::Hex(0x1d2556));
  return drawing.Picture({frame.x, frame.y, frame.width, frame.height + Depth});
}

}  // namespace

void Tray::LateUpdate() {
  const auto& grid = levelController->GetGridManager();
  if (grid && _drawn.lock() != grid) {
    _drawn = grid;
    Build();
  }
}

void Tray::Build() {
  // An earlier board may still be there for a moment.
  SceneObject* board = nullptr;
  for (SceneObject* child : levelController->Object().Children()) {
    board = child->Name() == "LevelGrid" ? child : board;
  }
  if (!board) {
    return;
  }
  const GridManager& grid = *levelController->GetGridManager();
  const std::set<Cell> floor = CellsWithFloor(*board);
  const std::set<Cell> frame = CellsOfFrame(grid, floor);
  std::vector<Engine::Cell> bed;
  for (const auto& cell : grid.GetCells()) {
    if (!frame.contains(cell.position)) {
      bed.push_back({cell.position.x, cell.position.y});
    } else if (cell.PieceType == GridObjectType::Obstacle && cell.Owner) {
      for (const auto& renderer : cell.Owner->GetMeshRenderers()) {
        renderer->SetEnabled(false);
      }
    }
  }
  if (!bed.empty()) {
    AddPicture(*board, "Tray", "", TrayOrder).image = Draw(grid.GridSize(), bed);
  }
}

}  // namespace Puzzle::Look
