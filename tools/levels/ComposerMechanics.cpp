/*
 * Gives a packed board its mechanics: Equip changes pieces before there are exits, EquipExits
 * changes the exits afterwards. Both choose in random order among elements that are still plain,
 * so no piece or exit gets two mechanics. Where pieces belong to a pair, both are changed if
 * possible, which keeps the board's symmetry visible. False means that there were too few
 * candidates, and Compose then gives up the attempt with its partial changes.
 */
#include <algorithm>

#include "Cells.h"
#include "Composer.h"

namespace LevelTools {

using namespace Puzzle;

namespace {

// Each field that a mechanic sets on a piece has to be tested here, otherwise a later mechanic
// could pick the same piece again.
bool IsPlain(const PieceConfiguration& piece) {
  return piece.movementConstraint == MovementConstraint::None && !piece.isCarrying &&
         piece.hiddenColorCount + piece.iceCount + piece.lockCount == 0 && !piece.hasKeyForLock &&
         !piece.hasStar && !piece.hasScissor && piece.ropes.empty() &&
         piece.color != ElementColor::BlockedPiece;
}

}  // namespace

// Returns shuffled indices into the level's pieces, freshly gathered on each call so that earlier
// changes are respected.
std::vector<std::size_t> Composer::PlainPieces() {
  std::vector<std::size_t> plain;
  for (std::size_t i = 0; i < _level.pieces.size(); ++i) {
    const CellList cells = CellsOf(_level.pieces[i]);
    const bool isBelowCrate = std::ranges::any_of(_level.crates, [&](const auto& crate) {
      const CellList covered = CellsOf(crate);
      // The first cell is enough: pieces under a crate were packed to lie wholly within it, and
      // all others were placed on cells outside.
      return std::ranges::find(covered, cells[0]) != covered.end();
    });
    if (IsPlain(_level.pieces[i]) && !isBelowCrate) plain.push_back(i);
  }
  _dice.Shuffle(plain);
  return plain;
}

// The first suitable piece decides the pair. Its partner is changed too, but only if it is plain
// and suitable itself, so one call changes one or two pieces.
bool Composer::EquipPair(const std::function<void(Piece&)>& change,
                         const std::function<bool(const Piece&)>& suits) {
  const auto plain = PlainPieces();
  const auto first = std::ranges::find_if(plain, [&](std::size_t i) { return suits(_level.pieces[i]); });
  if (first == plain.end()) return false;
  for (std::size_t i : plain) {
    if (_pairs[i] == _pairs[*first] && suits(_level.pieces[i])) change(_level.pieces[i]);
  }
  return true;
}

bool Composer::EquipPairs(int count, const std::function<void(Piece&)>& change,
                          const std::function<bool(const Piece&)>& suits) {
  bool isDone = true;
  for (int i = 0; i < count; ++i)
    isDone = isDone && EquipPair(change, suits);
  return isDone;
}

bool Composer::Equip(Mechanic mechanic) {
  const int stage = _recipe.Stage();
  const int most = static_cast<int>(_level.pieces.size()) / 2;  // that can be waited for
  const auto any = [](const Piece&) { return true; };
  const auto isLarge = [](const Piece& piece) { return CellsOf(piece).size() >= 2; };
  switch (mechanic) {
    case Mechanic::Axis:
      // Stage 0 binds one or two pairs, later stages two or three.
      return EquipPairs(
          1 + std::min(stage, 1) + _dice(2), [&](Piece& piece) { BindToAxis(piece); }, any);
    case Mechanic::Stars: {
      const ElementColor color = _dice.Pick(_colors);
      const auto isSame = [&](const Piece& piece) { return piece.color == color; };
      // A colour with fewer than two pieces fails the attempt; no other colour is drawn.
      return std::ranges::count_if(_level.pieces, isSame) >= 2 &&
             EquipPair([](Piece& piece) { piece.hasStar = true; }, isSame);
    }
    case Mechanic::Carried:
      return EquipPairs(
          1 + stage / 2 + _dice(2), [&](Piece& piece) { LoadWithPiece(piece); }, isLarge);
    case Mechanic::Ice: {
      // Drawn once, so all the frozen pieces share the number. At stage 1 with 12 pieces it lies
      // between 2 and max(3, 6) = 6.
      const int layers = _dice.Between(1 + stage, std::max(2 + stage, most));
      return EquipPairs(
          1 + stage + _dice(2), [&](Piece& piece) { piece.iceCount = layers; }, any);
    }
    case Mechanic::HiddenColors: {
      const int count = _dice.Between(2, std::max(3, most));
      return EquipPairs(
          1 + (stage > 1) + _dice(2), [&](Piece& piece) { piece.hiddenColorCount = count; }, any);
    }
    case Mechanic::Blockers:
      return EquipPair([](Piece& piece) { piece.color = ElementColor::BlockedPiece; }, any);
    case Mechanic::Locks:
      // The conditions add 0 or 1 each: one key at stage 0, up to two at stage 1 and up to three
      // from stage 2 on.
      return AddLock(1 + (stage > 0 && _dice.Chance(50)) + (stage > 1 && _dice.Chance(40)));
    case Mechanic::Screws:
      return AddScrews(1 + (stage > 1 ? _dice.Between(0, 2) : _dice(2)));
    case Mechanic::ExitLocks:
      // Lock mechanics share the keys: if the recipe has Locks, AddLock hands them out and none
      // are added here.
      return Wants(Mechanic::Locks) || EquipPair([](Piece& piece) { piece.hasKeyForLock = true; }, any);
    // Nothing to do on pieces: gates and crates are placed by Compose, the colour loop by
    // PlaceExits, and the other two belong to EquipExits.
    case Mechanic::MetalGates:
    case Mechanic::ColoredGates:
    case Mechanic::Crates:
    case Mechanic::ColorLoop:
    case Mechanic::ExitIce:
      return true;
  }
  return false;
}

// A long piece moves along its longer side; for one as wide as it is high the dice decide.
void Composer::BindToAxis(Piece& piece) {
  const CellRect area = AreaOf(piece);
  const bool isFlat = area.width > area.height || (area.width == area.height && _dice.Chance(50));
  piece.movementConstraint = isFlat ? MovementConstraint::Horizontal : MovementConstraint::Vertical;
}

void Composer::LoadWithPiece(Piece& piece) {
  piece.isCarrying = true;
  // Draws again until the cargo differs from the piece, which needs at least two different colours
  // on the board or the loop wouldn't end.
  do {
    piece.carryingPieceColor = _dice.Pick(_colors);
  } while (piece.carryingPieceColor == piece.color);
}

// One piece waits for all the keys.
bool Composer::AddLock(int keys) {
  const auto plain = PlainPieces();
  // Besides the locked piece and the ones with keys, at least one more plain piece must exist.
  if (static_cast<int>(plain.size()) < keys + 2) return false;
  _level.pieces[plain[0]].lockCount = keys;
  for (int i = 1; i <= keys; ++i)
    _level.pieces[plain[static_cast<std::size_t>(i)]].hasKeyForLock = true;
  return true;
}

// One piece is fastened, with a screw for each driver.
bool Composer::AddScrews(int drivers) {
  auto plain = PlainPieces();
  if (static_cast<int>(plain.size()) < drivers + 2) return false;
  // Moves pieces of three or more cells to the front, so the fastened piece is a large one if
  // there is any. Being stable, it keeps the random order within both groups.
  std::ranges::stable_partition(plain, [&](std::size_t i) { return CellsOf(_level.pieces[i]).size() >= 3; });
  Piece& held = _level.pieces[plain[0]];
  for (int i = 0; i < drivers; ++i) {
    Piece& driver = _level.pieces[plain[static_cast<std::size_t>(i + 1)]];
    driver.hasScissor = true;
    // The driver and its screw must get the same colour. Three drivers use the first, the second
    // and again the first colour.
    driver.scissorColor = _colors[static_cast<std::size_t>(i % 2)];
    held.ropes.push_back({i, driver.scissorColor});
  }
  return true;
}

bool Composer::EquipExits(Mechanic mechanic) {
  // The pointers stay valid because no exit is added or removed while they are in use.
  std::vector<ExitConfiguration*> plain;
  for (auto& exit : _level.exits) {
    // For ExitLocks, an exit that takes the colour of a piece with a key is no candidate, so that
    // no key sits on a piece that leaves through the locked exit.
    const bool takesKeys = std::ranges::any_of(_level.pieces, [&](const Piece& piece) {
      return piece.hasKeyForLock && std::ranges::find(exit.colorsList, piece.color) != exit.colorsList.end();
    });
    if (!exit.hasStar && !exit.exitHasBlockingLoop && exit.iceCount == 0 && exit.lockCount == 0 &&
        exit.colorsList.size() == 1 && !(mechanic == Mechanic::ExitLocks && takesKeys)) {
      plain.push_back(&exit);
    }
  }
  _dice.Shuffle(plain);
  const int stage = _recipe.Stage();
  const auto changed = static_cast<std::size_t>(1 + (stage > 0 && _dice.Chance(60)));
  // This comes after the dice have been used, so even mechanics that change nothing here influence
  // the draws that follow.
  if (mechanic != Mechanic::MetalGates && mechanic != Mechanic::ExitIce && mechanic != Mechanic::ExitLocks) {
    return true;
  }
  if (plain.size() < changed) return false;
  const auto keys = std::ranges::count_if(_level.pieces, &Piece::hasKeyForLock);
  for (std::size_t i = 0; i < changed; ++i) {
    ExitConfiguration& exit = *plain[i];
    if (mechanic == Mechanic::MetalGates) {
      exit.exitHasBlockingLoop = true;
      exit.IsBlockingLoopOn = _dice.Chance(60);
    } else if (mechanic == Mechanic::ExitIce) {
      exit.iceCount = _dice.Between(2, std::max(3, static_cast<int>(_level.pieces.size()) / 2));
    } else if (i == 0) {
      // The lock asks for all the keys on the board, and only the first exit gets it, so the keys
      // aren't demanded twice.
      exit.lockCount = static_cast<int>(keys);
    }
  }
  return true;
}

}  // namespace LevelTools
