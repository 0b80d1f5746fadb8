/*
 * Puts the exits into the border ring once the pieces have their colours, axes and cargo. For each
 * colour, or group of colours, PlaceExit goes through all sides, lengths and starts, drops places
 * that a piece concerned can't use, and keeps the one with the highest score. Exits placed earlier
 * influence later ones through the occupied ring and the score, so the order of colours is
 * shuffled first. Other pieces in the way are ignored throughout.
 */
#include <algorithm>
#include <set>

#include "Cells.h"
#include "Composer.h"

namespace LevelTools {

using namespace Puzzle;
using RUV::Core::Utilities;

// Whether a piece gets from one cell to another past the walls and gates, as if it were a single cell.
bool Composer::IsConnected(Cell from, Cell to, ElementColor color) const {
  // Holds closed cells and visited ones alike, so a single insert tells whether a cell is still
  // worth entering.
  std::set<Cell> shut;
  for (const auto& wall : _level.obstacles)
    shut.insert(wall.position);
  for (const auto& gate : _level.inGameObstacles) {
    if (gate.color != color) shut.insert(gate.position);
  }
  std::vector<Cell> reached{from};
  shut.insert(from);
  for (std::size_t i = 0; i < reached.size() && reached[i] != to; ++i) {
    for (Cell side : Sides) {
      const Cell next = reached[i] + side;
      // The border ring is closed to the search, so the target must be the cell inside the exit
      // and not the exit itself.
      const bool isInside =
          next.x > 0 && next.y > 0 && next.x < _recipe.size.x - 1 && next.y < _recipe.size.y - 1;
      if (isInside && shut.insert(next).second) reached.push_back(next);
    }
  }
  return std::ranges::find(reached, to) != reached.end();
}

// Whether a piece alone on the board could leave there: the exit is long enough, no gate of another colour
// cuts it off, and its axis leads there.
bool Composer::Reaches(const ExitConfiguration& exit, const Piece& piece, ElementColor color) const {
  const CellRect area = AreaOf(piece);
  const bool isUpright = exit.exitType == ExitTypes::Left || exit.exitType == ExitTypes::Right;
  if ((isUpright ? area.height : area.width) > exit.length) return false;
  if (!_level.inGameObstacles.empty()) {
    // The search is needed only when there are gates, since Compose has already rejected trays
    // whose floor falls apart. One cell stands for the whole piece, so narrow passages are not
    // noticed.
    if (!IsConnected(CellsOf(piece)[0], exit.position + Outline::StepInside(exit.exitType), color))
      return false;
  }
  const auto within = [](int start, int extent, int from, int length) {
    return start >= from && start + extent <= from + length;
  };
  // A piece bound to an axis can't shift sideways to line up, so the exit must already span all
  // its rows or columns. Rows 3 and 4 fit an exit that starts at 2 with length 3, as 3 >= 2 and 3
  // + 2 <= 2 + 3.
  if (piece.movementConstraint == MovementConstraint::Horizontal &&
      (!isUpright || !within(area.y, area.height, exit.position.y, exit.length))) {
    return false;
  }
  if (piece.movementConstraint == MovementConstraint::Vertical &&
      (isUpright || !within(area.x, area.width, exit.position.x, exit.length))) {
    return false;
  }
  return true;
}

// Every cell of the exit needs open floor right behind it and a place in the ring that no other
// exit uses. Gates behind it are allowed, as IsWall looks at obstacles only.
bool Composer::FitsRing(const ExitConfiguration& exit) const {
  const CellList cells = CellsOf(exit);
  return std::ranges::all_of(cells, [&](Cell cell) {
    return !IsWall(cell + Outline::StepInside(exit.exitType)) &&
           !_ring[static_cast<std::size_t>(cell.y * _recipe.size.x + cell.x)];
  });
}

// Exits look well when they are spread, face each other and don't stand where their pieces are already.
int Composer::ValueOf(const ExitConfiguration& exit, const std::vector<Piece>& users) const {
  const Cell size = _recipe.size;
  const CellList cells = CellsOf(exit);
  // Distances above 4 earn nothing more, so the first exit starts with the full 14 * 4 = 56
  // points.
  int nearest = 4, value = 0;
  for (const auto& other : _level.exits) {
    const CellList taken = CellsOf(other);
    for (Cell one : cells) {
      for (Cell two : taken)
        nearest = std::min(nearest, std::abs(one.x - two.x) + std::abs(one.y - two.y));
    }
    // Mirroring can swap the two ends of an exit, so either end of the other one may land on this
    // one's position.
    const bool isImage = Mirror(taken.front(), size, _symmetry) == exit.position ||
                         Mirror(taken.back(), size, _symmetry) == exit.position;
    if (isImage && other.length == exit.length) value += 30;
  }
  int way = 0;
  for (const Piece& piece : users) {
    const CellRect area = AreaOf(piece);
    // Free cells between the piece and each border, in the order of the ExitTypes values that
    // PlaceExit runs through. On a board 8 wide, a piece at x = 1 with width 2 has 0 to the left
    // and 8 - 1 - 1 - 2 = 4 to the right.
    const int ways[] = {area.x - 1, size.x - 1 - area.x - area.width, area.y - 1,
                        size.y - 1 - area.y - area.height};
    way += std::min(ways[static_cast<int>(exit.exitType)], 4);
  }
  // The ways are averaged over the pieces, and the max avoids a division by zero when there are
  // none. A nearest exit 3 away and one piece with 4 cells to go give 14 * 3 + 10 * 4 = 82.
  return value + 14 * nearest + 10 * way / std::max(1, static_cast<int>(users.size()));
}

bool Composer::PlaceExit(const std::vector<ElementColor>& colors, bool hasStar) {
  const auto takes = [&](ElementColor color) { return std::ranges::find(colors, color) != colors.end(); };
  std::vector<Piece> users;
  for (const Piece& piece : _level.pieces) {
    if (takes(piece.color) || (piece.isCarrying && takes(piece.carryingPieceColor))) users.push_back(piece);
  }
  ExitConfiguration best;
  int most = -1;
  for (int side = 0; side < 4; ++side) {
    const bool isUpright = side < 2;
    // The largest extent across this side sets the shortest length that lets all the pieces
    // through.
    int need = 1;
    for (const Piece& piece : users) {
      const CellRect area = AreaOf(piece);
      need = std::max(need, isUpright ? area.height : area.width);
    }
    const Cell last = _recipe.size - Cell{1, 1};
    // Exits are at most 4 long. If a piece needs 5, the loop doesn't run and this side offers
    // nothing.
    for (int length = need; length <= std::min(need + 1, 4); ++length) {
      // Starting at 1 and ending before the last cell keeps exits out of the corners: on a side of
      // 8 cells, length 2 can start at 1 to 5.
      for (int start = 1; start + length <= (isUpright ? last.y : last.x); ++start) {
        ExitConfiguration exit;
        exit.exitType = static_cast<ExitTypes>(side);
        exit.length = length;
        exit.position = isUpright ? Cell{side == 0 ? 0 : last.x, start} : Cell{start, side == 2 ? 0 : last.y};
        const bool isReached =
            FitsRing(exit) && std::ranges::all_of(users, [&](const Piece& piece) {
              // A piece that matches only by its cargo is tested with the cargo's colour, because
              // gates open by colour.
              return Reaches(exit, piece, takes(piece.color) ? piece.color : piece.carryingPieceColor);
            });
        if (!isReached) continue;
        // The extra cell of length costs 6 points, and the dice add up to 39 so that boards with
        // similar pieces still differ.
        const int value = ValueOf(exit, users) - 6 * (length - need) + _dice(40);
        if (value > most) {
          most = value;
          best = exit;
        }
      }
    }
  }
  // Two exits never share a cell, so the nearest one is at least 1 away and a value can't fall
  // below 14 - 6 = 8. A negative number therefore means that no place was found.
  if (most < 0) return false;
  best.colorsList = colors;
  best.hasStar = hasStar;
  for (Cell cell : CellsOf(best)) {
    _ring[static_cast<std::size_t>(cell.y * _recipe.size.x + cell.x)] = true;
  }
  _level.exits.push_back(best);
  return true;
}

// Gates that nobody has to pass would only be decoration.
bool Composer::GatesMatter() const {
  return std::ranges::any_of(_level.exits, [&](const ExitConfiguration& exit) {
    return std::ranges::any_of(_level.pieces, [&](const Piece& piece) {
      // Gates are coloured from the board's own colours, so asking for BlockedPiece shuts all of
      // them. One piece that can't reach its exit that way is enough.
      return piece.color == exit.colorsList[0] &&
             !IsConnected(CellsOf(piece)[0], exit.position + Outline::StepInside(exit.exitType),
                          ElementColor::BlockedPiece);
    });
  });
}

bool Composer::PlaceExits() {
  std::vector<ElementColor> needed;
  // Blockers have no entry in _colors and so get no exit. A carried colour needs one even if no
  // piece shows it openly.
  for (ElementColor color : _colors) {
    if (std::ranges::any_of(_level.pieces, [&](const Piece& piece) {
          return piece.color == color || (piece.isCarrying && piece.carryingPieceColor == color);
        })) {
      needed.push_back(color);
    }
  }
  if (static_cast<int>(needed.size()) < std::min(_recipe.colors, 3)) return false;
  _dice.Shuffle(needed);
  if (Wants(Mechanic::ColorLoop)) {
    // One exit serves several colours in turn.
    const std::size_t count = needed.size() > 4 && _dice.Chance(40) ? 3 : 2;
    if (!PlaceExit({needed.begin(), needed.begin() + static_cast<std::ptrdiff_t>(count)}, false))
      return false;
    needed.erase(needed.begin(), needed.begin() + static_cast<std::ptrdiff_t>(count));
  }
  for (ElementColor color : needed) {
    // A colour with stars gets two exits, one for stars and an ordinary one, and both must find a
    // place.
    const bool hasStars = std::ranges::any_of(
        _level.pieces, [&](const Piece& piece) { return piece.hasStar && piece.color == color; });
    if (hasStars && !PlaceExit({color}, true)) return false;
    if (!PlaceExit({color}, false)) return false;
  }
  return !Wants(Mechanic::ColoredGates) || GatesMatter();
}

}  // namespace LevelTools
