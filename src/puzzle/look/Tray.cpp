/*
 * Paints one picture of frame and bed behind each new board, and animates the board when the level
 * ends. LateUpdate notices a new grid and calls Build, which sorts the cells into frame and bed,
 * hides the walls that the frame replaces and adds the picture. The controller's events then light
 * the floor and slide the board away. Both work on _board, which Build sets, and do nothing
 * without one.
 */
#include "puzzle/look/Tray.h"

#include <set>

#include "engine/motion/Tween.h"
#include "puzzle/grid/GridManager.h"
#include "puzzle/grid/GridUtility.h"
#include "puzzle/grid/IElementBase.h"
#include "puzzle/look/Drawing.h"
#include "puzzle/look/FloorTile.h"
#include "puzzle/look/Labels.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::Rect;
using Engine::SceneObject;
using Engine::Vector2;
using RUV::Core::Grid::GridManager;
using RUV::Core::Grid::GridUtility;

namespace {

constexpr float Frame = 68, Depth = 18, ShadowDepth = 34;

std::set<Cell> CellsWithFloor(const SceneObject& board) {
  std::set<Cell> floor;
  if (const SceneObject* tiles = board.Find("Empty Cells")) {
    for (const SceneObject* tile : tiles->Children()) {
      // A tile stands at the upper left corner of its cell. Half a cell further lies the middle,
      // where a small error in the position can't lead to a neighbouring cell.
      const Engine::Vector3 inside = tile->LocalPosition() + Engine::Vector3{0.5f, -0.5f, 0};
      floor.insert(GridUtility::WorldToGrid(inside, {}));
    }
  }
  return floor;
}

bool IsWall(const GridManager& grid, Cell position) {
  const auto* cell = grid.GetCell(position);
  // The search below also asks for positions beyond the edge; where the grid has no cell there is
  // no wall.
  return cell && cell->PieceType == GridObjectType::Obstacle;
}

// All that is no floor, and the walls that hang together with it.
std::set<Cell> CellsOfFrame(const GridManager& grid, const std::set<Cell>& floor) {
  const Cell size = grid.GridSize();
  std::vector<Cell> open;
  for (int x = 0; x < size.x; ++x) {
    for (int y = 0; y < size.y; ++y) {
      // The outermost ring belongs to the frame whatever lies on it, and the search for walls
      // starts from there as well.
      const bool isBorder = x == 0 || y == 0 || x == size.x - 1 || y == size.y - 1;
      if (isBorder || (!floor.contains({x, y}) && !IsWall(grid, {x, y}))) {
        open.push_back({x, y});
      }
    }
  }
  std::set<Cell> frame(open.begin(), open.end());
  // Spreads from the open cells through walls that touch by a side; diagonals don't count. With
  // the border at (0, 3), walls at (1, 3) and (2, 3) join one after the other, while a wall with
  // floor all around stays out. A cell is pushed only when it is new to the set, so the loop ends.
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

// Where the frame reaches in between the cells it is laid in bricks.
void AddFrameBricks(Drawing& drawing, Cell size, const std::set<Cell>& frame) {
  for (Cell cell : frame) {
    // The outermost ring is left out: bricks are only for cells further in.
    if (cell.x > 0 && cell.y > 0 && cell.x < size.x - 1 && cell.y < size.y - 1) {
      drawing.Begin(Drawing::CornerOf({cell.x, cell.y}))
          .Line("M0 17H100M0 50H100M0 83H100M25 17V50M75 17V50M50 50V83", Color::Hex(0xe0b498), 3)
          .End();
    }
  }
}

Engine::Image Draw(Cell size, const std::vector<Engine::Cell>& bed, const std::set<Cell>& frameCells) {
  constexpr Color Shade = Color::Hex(0xb87c78), Light = Color::Hex(0xfff8ea);
  std::vector<Engine::Cell> all;
  // Lists the cells inside the border row by row. In a grid of 6 by 7 there are 4 * 5 = 20, and
  // number 5 is {1 + 1, 1 + 1} = {2, 2}.
  for (int i = 0; i < (size.x - 2) * (size.y - 2); ++i) {
    all.push_back({1 + i % (size.x - 2), 1 + i / (size.x - 2)});
  }
  const Rect frame = Drawing::AreaOf(all, Frame);
  const float foot = frame.y + frame.height - 112;
  Drawing drawing;
  // Painted from the back to the front: shadow, side, face. The side ends 18 units below the face
  // and the shadow 34 units.
  drawing.Box({frame.x, foot + ShadowDepth, frame.width, 112}, 56, Color::Hex(0x060a24, 0.35f))
      .Box({frame.x, foot - 20, frame.width, 132 + Depth}, 56, Shade)
      .Box(frame, 56, Light)
      .Faded(Drawing::Outline(all, {5 - Frame, 7 - Frame, 3 - Frame}, 52), frame, Color::Hex(0xf8e2c4),
             Color::Hex(0xeec6a8));
  AddFrameBricks(drawing, size, frameCells);
  drawing.Shape(bed, {-7, -10, -4}, 20, Shade)
      .Shape(bed, {-4, -3, -6}, 17, Light)
      .Shape(bed, {-4, -3, -3}, 17, Color::Hex(0x1b153a));
  for (Vector2 corner : {Vector2{0, 0}, {1, 0}, {0, 1}, {1, 1}}) {
    // Multiplying by the corner picks one of four places, each 35 units in from the frame's edges.
    const Vector2 stud = frame.Min() + Vector2{35, 35} + (frame.Size() - Vector2{70, 70}) * corner;
    drawing.Circle(stud + Vector2{0, 2}, 11, Shade)
        .Circle(stud, 11, Color::Hex(0xffc93c))
        .Circle(stud - Vector2{3, 3}, 4, Color::Hex(0xfff4b8));
  }
  // The extra height keeps the shadow from being cut off.
  return drawing.Picture({frame.x, frame.y, frame.width, frame.height + ShadowDepth});
}

}  // namespace

void Tray::OnCreate() {
  levelController->OnPieceRemovedAndBoardUpdated.Add(this, [this](auto&, auto* exit, const auto& remaining) {
    constexpr float SecondsUntilOutOfSight = 0.65f;  // the win is told only when the exit has closed
    // A piece that goes without an exit doesn't light the floor here, even if it was the last.
    if (exit && remaining.empty()) LightFloor(SecondsUntilOutOfSight);
  });
  levelController->OnLevelFinished.Add(this, [this](bool) {
    LightFloor(0);
    SlideAway();
  });
}

void Tray::LightFloor(float delay) {
  if (!_board) {
    return;
  }
  const Cell size = levelController->GetGridManager()->GridSize();
  // Half the inner board, with y negative because rows run downwards. For a grid of 6 by 7 this is
  // (2, -2.5). The tile at (1, -1) is then (-1.5, 2) away from the middle, a distance of 2.5 out
  // of 3.2, and gets 0.78.
  const Vector2 half = Vector2{static_cast<float>(size.x - 2), static_cast<float>(2 - size.y)} / 2;
  for (FloorTile* tile : _board->GetAllInChildren<FloorTile>()) {
    const Vector2 away = tile->Object().LocalPosition().XY() - half - Vector2{0.5f, -0.5f};
    tile->Light(Engine::Clamp01(away.Length() / half.Length()), delay);
  }
}

// The tween is the tray's own: the board's are stopped as soon as the level has ended.
void Tray::SlideAway() {
  if (!_board) return;
  const Cell size = levelController->GetGridManager()->GridSize();
  // Width and height together exceed the board's own width, whatever its shape.
  const float start = _board->LocalPosition().x, distance = static_cast<float>(size.x + size.y);
  // The next board may be there before this one has gone.
  Engine::Animate(this, start, start + distance, 0.24f,
                  [board = _board](float x) {
                    // The lambda holds its own reference, since Build may point _board at the next
                    // board meanwhile. The board may also be destroyed before the tween ends.
                    if (!board) return;
                    const Engine::Vector3 place = board->LocalPosition();
                    board->SetLocalPosition({x, place.y, place.z});
                  })
      .Delay(0.24f)
      .Ease(Engine::Ease::InCubic);
}

void Tray::LateUpdate() {
  const auto& grid = levelController->GetGridManager();
  // Holds for the first frame with a new grid only. The weak pointer remembers the grid without
  // keeping it alive, and it is set before Build, so a grid without a board isn't tried again.
  if (grid && _drawn.lock() != grid) {
    _drawn = grid;
    Build();
  }
}

void Tray::Build() {
  // An earlier board may still be there for a moment.
  SceneObject* board = nullptr;
  for (SceneObject* child : levelController->Object().Children()) {
    // The search goes on after a match, so that the last board of this name wins.
    board = child->Name() == "LevelGrid" ? child : board;
  }
  _board = board;
  if (!board) {
    return;
  }
  const GridManager& grid = *levelController->GetGridManager();
  const std::set<Cell> floor = CellsWithFloor(*board);
  const std::set<Cell> frame = CellsOfFrame(grid, floor);
  std::vector<Engine::Cell> bed;
  for (const auto& cell : grid.GetCells()) {
    // Walls that stand free of the frame count as bed and keep their own look. Those in the frame
    // are hidden, as the tray's picture shows them already.
    if (!frame.contains(cell.position)) {
      bed.push_back({cell.position.x, cell.position.y});
    } else if (cell.PieceType == GridObjectType::Obstacle && cell.Owner) {
      for (const auto& renderer : cell.Owner->GetMeshRenderers()) {
        renderer->SetEnabled(false);
      }
    }
  }
  if (!bed.empty()) {
    AddPicture(*board, "Tray", "", TrayOrder).image = Draw(grid.GridSize(), bed, frame);
  }
}

}  // namespace Puzzle::Look
