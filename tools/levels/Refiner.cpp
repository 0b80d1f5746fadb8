/*
 * Makes one random change to a copy of a level and hands it back, or nothing when the change
 * doesn't fit. Change picks a way by weight, and the ways work directly on _level. A way that
 * returns false may have altered it already, which is why the next call copies its level anew.
 * What is tested here is room, colours and counts, not whether the board can be solved.
 */
#include "Refiner.h"

#include <algorithm>

#include "Cells.h"
#include "Outline.h"
#include "Shapes.h"

namespace LevelTools {

using namespace Puzzle;
using RUV::Core::Utilities;

namespace {

bool Overlap(const CellList& one, const CellList& other) {
  return std::ranges::any_of(one, [&](Cell cell) { return std::ranges::find(other, cell) != other.end(); });
}

// The arrows lie along the piece.
void AlignArrows(PieceConfiguration& piece) {
  const CellRect area = AreaOf(piece);
  // A square area has no long side, so its arrows stay as they are.
  if (piece.movementConstraint == MovementConstraint::None || area.width == area.height) return;
  piece.movementConstraint =
      area.width > area.height ? MovementConstraint::Horizontal : MovementConstraint::Vertical;
}

bool IsPlain(const PieceConfiguration& piece) {
  // Compared with a fresh piece that shares only place, form and colour, so anything else that
  // differs from the defaults makes a piece not plain.
  PieceConfiguration plain;
  plain.position = piece.position;
  plain.shape = piece.shape;
  plain.rotation = piece.rotation;
  plain.color = piece.color;
  return piece == plain;
}

}  // namespace

std::optional<LevelDataScriptable> Refiner::Change(const LevelDataScriptable& level) {
  _level = level;
  using Way = bool (Refiner::*)();
  // The weights add up to 100, and the first three to 50. With keepsForm only these can be thrown,
  // and they leave the pieces' places and forms alone, so the order of the table matters.
  constexpr std::pair<Way, int> Ways[] = {
      {&Refiner::SwapColors, 26}, {&Refiner::MoveExit, 20},   {&Refiner::ChangeCount, 4},
      {&Refiner::SwapPlaces, 8},  {&Refiner::ShiftPiece, 16}, {&Refiner::ReshapePiece, 12},
      {&Refiner::AddPiece, 9},    {&Refiner::RemovePiece, 5},
  };
  int thrown = _dice(_recipe.keepsForm ? 50 : 100);
  for (const auto& [way, weight] : Ways) {
    // A throw of 48 falls to 22, then 2, then -2, and so lands on ChangeCount.
    if ((thrown -= weight) >= 0) continue;
    if (!(this->*way)()) return std::nullopt;
    _level.totalNumberOfPieces = 0;
    return _level;
  }
  return std::nullopt;
}

// --- pieces ---

bool Refiner::IsOpen(const Piece& piece) const {
  return piece.color != ElementColor::BlockedPiece &&
         std::ranges::none_of(_level.crates,
                              [&](const auto& crate) { return Overlap(CellsOf(crate), CellsOf(piece)); });
}

Refiner::Piece* Refiner::AnyPiece() {
  // There is no second throw: a blocked or crated piece means that the way fails. The pointer
  // leads into the list and doesn't outlast adding or erasing.
  Piece& piece = _level.pieces[static_cast<std::size_t>(_dice(static_cast<int>(_level.pieces.size())))];
  return IsOpen(piece) ? &piece : nullptr;
}

// The piece is told from the others by its address, so it has to be the list's own element or a
// new one; a copy would collide with its original. This is why Replace writes first and tests
// afterwards.
bool Refiner::Fits(const Piece& piece) const {
  const CellList cells = CellsOf(piece);
  const auto isTaken = [&](const auto& element) { return Overlap(cells, CellsOf(element)); };
  const auto isThere = [&](const auto& element) {
    return std::ranges::find(cells, element.position) != cells.end();
  };
  return std::ranges::all_of(cells,
                             [&](Cell cell) {
                               return cell.x > 0 && cell.y > 0 && cell.x < _level.gridSize.x - 1 &&
                                      cell.y < _level.gridSize.y - 1;
                             }) &&
         std::ranges::none_of(_level.pieces,
                              [&](const Piece& other) { return &other != &piece && isTaken(other); }) &&
         std::ranges::none_of(_level.crates, isTaken) && std::ranges::none_of(_level.obstacles, isThere) &&
         std::ranges::none_of(_level.inGameObstacles, isThere);
}

bool Refiner::Replace(Piece& piece, const Piece& by) {
  piece = by;
  AlignArrows(piece);
  return Fits(piece);
}

bool Refiner::SwapColors() {
  Piece *one = AnyPiece(), *other = AnyPiece();
  // Also covers the same piece being thrown twice, as its colours are equal.
  if (!one || !other || one->color == other->color || one->hasStar || other->hasStar) return false;
  std::swap(one->color, other->color);
  // A piece must not get the colour of the one it carries.
  return one->carryingPieceColor != one->color && other->carryingPieceColor != other->color;
}

bool Refiner::SwapPlaces() {
  Piece *one = AnyPiece(), *other = AnyPiece();
  if (!one || !other || one == other) return false;
  // Position, shape and rotation move together, so the same cells stay covered and no test for
  // room is needed. What changes is the colour and whatever else a piece brings to the place.
  std::swap(one->position, other->position);
  std::swap(one->shape, other->shape);
  std::swap(one->rotation, other->rotation);
  AlignArrows(*one);
  AlignArrows(*other);
  return true;
}

bool Refiner::ShiftPiece() {
  // Thrown from the whole list, so a blocked piece can be shifted by a cell too. One that would
  // still touch a crate is turned down by Fits.
  Piece& piece = _level.pieces[static_cast<std::size_t>(_dice(static_cast<int>(_level.pieces.size())))];
  Piece moved = piece;
  moved.position = moved.position + Sides[_dice(4)];
  return Replace(piece, moved);
}

bool Refiner::ReshapePiece() {
  Piece* piece = AnyPiece();
  if (!piece) return false;
  Piece other = *piece;
  other.shape = Shapes::Any(_dice, _recipe.face);
  other.rotation = static_cast<PieceRotation>(90 * _dice(4));
  other.position = other.position + Cell{_dice.Between(-1, 1), _dice.Between(-1, 1)};
  return Replace(*piece, other);
}

bool Refiner::AddPiece() {
  if (_level.GetTotalNumberOfPotentialPieces() > _recipe.pieces) return false;
  const Piece* like = AnyPiece();
  if (!like) return false;
  // Copied before the list grows, since push_back may move the pieces and leave the pointer
  // hanging.
  const ElementColor color = like->color;
  for (int tries = 0; tries < 20; ++tries) {
    Piece piece = Shapes::AnyPiece(_dice, _recipe.face, _level.gridSize);
    piece.color = color;
    if (!Fits(piece)) continue;
    _level.pieces.push_back(piece);
    return true;
  }
  return false;
}

bool Refiner::RemovePiece() {
  const Piece* piece = AnyPiece();
  if (!piece || !IsPlain(*piece)) return false;
  const ElementColor color = piece->color;
  _level.pieces.erase(_level.pieces.begin() + (piece - _level.pieces.data()));
  return std::ranges::count(_level.pieces, color, &Piece::color) > 0;  // no exit without a piece
}

bool Refiner::ChangeCount() {
  Piece* piece = AnyPiece();
  if (!piece) return false;
  const int step = _dice.Chance(60) ? 1 : -1;
  // Ice goes before the hidden colour when a piece has both; a piece with neither ends at the test
  // for 0.
  int& count = piece->iceCount > 0 ? piece->iceCount : piece->hiddenColorCount;
  if (count == 0) return false;
  count += step;
  // The count can't be used up here: it stays between 1 and two thirds of the pieces, so at most 8
  // of 12.
  return count > 0 && count <= _level.GetTotalNumberOfPotentialPieces() * 2 / 3;
}

// --- exits ---

bool Refiner::MoveExit() {
  const int count = static_cast<int>(_level.exits.size());
  ExitConfiguration& exit = _level.exits[static_cast<std::size_t>(_dice(count))];
  const Cell last = _level.gridSize - Cell{1, 1};
  const int side = _dice(4);
  const bool isUpright = side < 2;
  if (_dice.Chance(40)) exit.length = std::clamp(exit.length + _dice.Between(-1, 1), 1, 4);
  // Keeps the exit out of the corners: on a height of 10 with length 3, it starts at 1 to 6 and
  // ends at 8 at the latest.
  const int most = (isUpright ? last.y : last.x) - exit.length;
  if (most < 1) return false;
  const int start = _dice.Between(1, most);
  exit.exitType = static_cast<ExitTypes>(side);
  exit.position = isUpright ? Cell{side == 0 ? 0 : last.x, start} : Cell{start, side == 2 ? 0 : last.y};
  const CellList cells = CellsOf(exit);
  const bool isFree = std::ranges::none_of(_level.exits, [&](const ExitConfiguration& other) {
    return &other != &exit && Overlap(cells, CellsOf(other));
  });
  // Each cell of the exit needs floor before it, so one inner wall there is enough to refuse the
  // place.
  const bool isBeforeWall = std::ranges::any_of(cells, [&](Cell cell) {
    return std::ranges::any_of(_level.obstacles, [&](const auto& wall) {
      return wall.position == cell + Outline::StepInside(exit.exitType);
    });
  });
  if (!isFree || isBeforeWall) return false;
  // Only now that the exit has its final place can the ring be closed behind the old one and
  // opened at the new one.
  Outline::Close(_level);
  return true;
}

}  // namespace LevelTools
