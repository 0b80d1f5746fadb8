/*
 * Sets up one level on a bare stage, with board, camera and theme but without the rest of the
 * game, and plays it by finger. Gestures are given in board units, where y grows downward, and
 * turned into screen points through the camera. Each gesture step runs a frame, so pieces move as
 * they would in play. Lookups then tell what stands where, and FindFault checks that no piece
 * overlaps another or stands in a wall.
 */
#include "support/PlayedBoard.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/draw/Camera.h"
#include "engine/input/Pointer.h"
#include "play/CameraLevelFitter.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/look/BoardTemplate.h"
#include "puzzle/look/Themes.h"

using Engine::Bounds;
using Engine::Camera;
using Engine::Pointer;
using Engine::Vector2;
using Engine::Vector3;
using Puzzle::Cell;
using Puzzle::GridObjectType;
using RUV::Core::Utilities;
using RUV::Core::GridElements::Piece;

PlayedBoard::PlayedBoard(Puzzle::LevelDataScriptable record, Engine::RunOptions options)
    : stage(std::move(options)), level(std::make_shared<Puzzle::LevelDataScriptable>(std::move(record))) {
  theme = Puzzle::Look::Dusk();
  camera = stage.Add<Camera>("Camera");
  controller = Engine::Instantiate<RUV::Core::LevelController>(Puzzle::Look::BoardTemplate());
  // Added before the level loads, so no finish goes uncounted.
  controller->OnLevelFinished.Add([this](bool) { ++wins; });
  controller->LoadLevel(level, {}, *camera, 30, 1, theme);
  // The board hangs down from the origin in the world: 7 x 9 cells reach to (7, -9). Hence the
  // minus, here and in ToScreen.
  const Vector3 size{static_cast<float>(level->gridSize.x), -static_cast<float>(level->gridSize.y)};
  Bounds bounds{{}, {}};
  bounds.Include(size);
  Play::CameraLevelFitter::MoveCameraToLevel(*camera, bounds, 0, 0.1f, nullptr);
  controller->TutorialsFinished();
  stage.Frame();
}

// --- the finger ---

Vector2 PlayedBoard::MiddleOf(Cell cell) {
  // Cell {2, 3} has its middle at (2.5, 3.5).
  return {static_cast<float>(cell.x) + 0.5f, static_cast<float>(cell.y) + 0.5f};
}

Vector2 PlayedBoard::ToScreen(Vector2 point) const {
  return camera->WorldToScreen({point.x, -point.y, 0}).XY();
}

// The finger's place is kept in board units, as MoveTo and Release go on from it.
void PlayedBoard::Press(Vector2 point) {
  _finger = point;
  Pointer::InjectPress(ToScreen(point));
  stage.Frame();
}

void PlayedBoard::MoveTo(Vector2 point, double seconds) {
  const Vector2 start = _finger;
  // At least one frame, so that even a move of no length or time reaches its point.
  const int frames = std::max(1, static_cast<int>(std::lround(seconds / Stage::FrameSeconds)));
  for (int i = 1; i <= frames; ++i) {
    _finger = Engine::Lerp(start, point, static_cast<float>(i) / static_cast<float>(frames));
    Pointer::InjectMove(ToScreen(_finger));
    stage.Frame();
  }
}

void PlayedBoard::Release() {
  Pointer::InjectRelease(ToScreen(_finger));
  stage.Frame();
}

void PlayedBoard::Drag(Cell from, Cell to) {
  Drag(from, std::vector{to});
}

void PlayedBoard::Drag(Cell from, const std::vector<Cell>& through) {
  Press(MiddleOf(from));
  for (Cell cell : through) {
    const Vector2 point = MiddleOf(cell);
    // The finger travels 15 cells a second: a leg of 3 cells takes 0.2 seconds.
    MoveTo(point, (point - _finger).Length() / 15);
    // Rests at each cell, which gives the piece time to follow before the finger turns.
    stage.Frames(6);
  }
  Release();
}

void PlayedBoard::Tap(Cell cell) {
  Press(MiddleOf(cell));
  Release();
}

// --- what stands on the board ---

Piece* PlayedBoard::PieceAt(Cell cell) const {
  for (const auto& piece : controller->GetPieces()) {
    // A piece covers several cells, so each cell of its structure is compared, not just its grid
    // position.
    for (Cell covered : Utilities::GetStructureCellsInPosition(piece->GridPosition(), piece->Structure())) {
      if (covered == cell) return piece;
    }
  }
  return nullptr;
}

Piece& PlayedBoard::NeedPiece(Cell cell) const {
  if (Piece* piece = PieceAt(cell)) {
    return *piece;
  }
  throw std::runtime_error(fmt::format("No piece stands on ({}, {}).", cell.x, cell.y));
}

RUV::Core::GridElements::Exit& PlayedBoard::Exit(int index) const {
  // An index out of range throws; a negative one becomes a huge number and throws as well.
  return *controller->GetExits().at(static_cast<std::size_t>(index));
}

GridObjectType PlayedBoard::TypeAt(Cell cell) const {
  return controller->GetGridManager()->GetCell(cell)->PieceType;
}

// Returns the first fault in words, or an empty string. It goes by where the pieces are in the
// world, not by their grid cells, so it also works in the middle of a drag.
std::string PlayedBoard::FindFault() const {
  struct Block {
    const Piece* piece;
    Vector2 place;
  };
  std::vector<Block> blocks;
  for (const auto& piece : controller->GetPieces()) {
    const Vector3 place = piece->Object().Position();
    for (Cell offset : piece->Structure()) {
      // One entry for each cell of the piece, with y turned back to growing downward.
      blocks.push_back(
          {piece, Vector2{place.x + static_cast<float>(offset.x), -place.y + static_cast<float>(offset.y)}});
    }
  }
  // Pieces are a little smaller than their cells, and their corners are cut.
  auto areApart = [](Vector2 one, Vector2 other, float distance) {
    const float x = std::abs(one.x - other.x), y = std::abs(one.y - other.y);
    // The sum lets cut corners pass each other. With a distance of 0.85, gaps of 0.8 and 0.8 add
    // up to 1.6, more than 1.55, and are apart; 0.8 and 0.5 are not.
    return std::max(x, y) > distance || x + y > 2 * distance - 0.15f;
  };
  // Walls and exits come from the level record, not from the board as it stands now.
  const auto record = level->GetLevelGrid();
  for (const Block& block : blocks) {
    const std::string where =
        fmt::format("{} at ({:.2f}, {:.2f}) ", block.piece->Name(), block.place.x, block.place.y);
    for (const Block& other : blocks) {
      // Blocks of the same piece are neighbours by design and aren't compared.
      if (other.piece != block.piece && !areApart(block.place, other.place, 0.85f)) {
        return where + fmt::format("overlaps {} at ({:.2f}, {:.2f})", other.piece->Name(), other.place.x,
                                   other.place.y);
      }
    }
    const Cell rounded{static_cast<int>(std::lround(block.place.x)),
                       static_cast<int>(std::lround(block.place.y))};
    // The nine cells around the nearest one are enough: the block is at most half a cell off it,
    // so any other cell is at least 1.5 away.
    for (int x = rounded.x - 1; x <= rounded.x + 1; ++x) {
      for (int y = rounded.y - 1; y <= rounded.y + 1; ++y) {
        const auto* cell = record.GetCell({x, y});
        // A cell outside the grid counts as wall too, so a piece can't leave the board unnoticed.
        const bool isFloor = cell && cell->PieceType != GridObjectType::Obstacle &&
                             cell->PieceType != GridObjectType::Exit &&
                             cell->PieceType != GridObjectType::None;
        const Vector2 corner{static_cast<float>(x), static_cast<float>(y)};
        // Above a wall at (2, 4), a block at (2, 3.05) is 0.95 away and passes; at (2, 3.2) it is
        // 0.8 away and is reported.
        if (!isFloor && !areApart(block.place, corner, 0.9f)) {
          return where + fmt::format("stands in the wall at ({}, {})", x, y);
        }
      }
    }
  }
  return {};
}
