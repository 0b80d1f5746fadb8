/*
 * Builds one random board after a recipe in a fixed order: walls, gates, crate, loose pieces,
 * colours, then the mechanics and exits that depend on them. The steps share the half-built level,
 * the grid of taken cells and one stream of dice, so a changed order or an extra draw gives other
 * boards for the same seed. A step that reports failure ends the attempt without a level; nothing
 * is undone, because the next call starts from a cleared state.
 */
#include "Composer.h"

#include <algorithm>
#include <functional>
#include <map>
#include <set>

#include "Cells.h"
#include "Figures.h"
#include "Shapes.h"
#include "puzzle/Utilities.h"
#include "puzzle/levels/PieceStructures.h"

namespace LevelTools {

using namespace Puzzle;
using RUV::Core::Utilities;

namespace {

// The order counts: PlaceCrate draws only among the first three on boards of fewer than 72 cells,
// so larger shapes belong behind them.
constexpr std::pair<PieceShape, PieceRotation> CrateShapes[] = {
    {PieceShape::Square_2, PieceRotation::Rotation_0}, {PieceShape::Box_3x2, PieceRotation::Rotation_0},
    {PieceShape::Box_3x2, PieceRotation::Rotation_90}, {PieceShape::Square_3, PieceRotation::Rotation_0},
    {PieceShape::Box_4x2, PieceRotation::Rotation_0},  {PieceShape::Box_4x2, PieceRotation::Rotation_90},
    {PieceShape::Bar_3, PieceRotation::Rotation_90},
};

// Colours that can be told apart at a glance, the first ones best. Navy is too close to blue and teal.
constexpr ElementColor Palette[] = {ElementColor::Red,   ElementColor::Blue,   ElementColor::Yellow,
                                    ElementColor::Green, ElementColor::Purple, ElementColor::Orange,
                                    ElementColor::Teal,  ElementColor::Pink,   ElementColor::Lightgreen};

// What the board's colours are drawn from.
std::vector<ElementColor> PaletteOf(const Recipe& recipe) {
  using enum ElementColor;
  if (recipe.face == Face::Warm) return {Red, Yellow, Orange, Pink};
  if (recipe.face == Face::Cool) return {Blue, Green, Purple, Lightgreen};
  // With up to seven colours wanted, recipe numbers below 60 draw from the first seven entries, 60
  // to 119 from eight and later ones from all nine. The min keeps the end inside the array.
  return {std::begin(Palette),
          std::begin(Palette) + std::min(9, std::max(recipe.colors, 7 + recipe.number / 60))};
}

}  // namespace

bool Composer::Wants(Mechanic mechanic) const {
  return std::ranges::find(_recipe.mechanics, mechanic) != _recipe.mechanics.end();
}

std::optional<LevelDataScriptable> Composer::Compose() {
  const Cell size = _recipe.size;
  _level = {};
  _level.gridSize = size;
  _taken.assign(static_cast<std::size_t>(size.x * size.y), false);
  _ring.assign(_taken.size(), false);
  _pairs.clear();
  constexpr Symmetry Kinds[] = {Symmetry::LeftRight, Symmetry::LeftRight, Symmetry::Turned,
                                Symmetry::Turned,    Symmetry::TopBottom, Symmetry::None};
  // Kinds listed twice get two of the six slots, so left-right and turned boards come up twice as
  // often as the other two.
  _symmetry = Kinds[_dice(6)];
  if (_recipe.figure) _symmetry = _dice.Chance(75) ? _recipe.figure->symmetry : Symmetry::None;
  _colors = PaletteOf(_recipe);
  _dice.Shuffle(_colors);
  // Cutting after the shuffle leaves a random selection. Gates and screws read the first two
  // entries directly, so a recipe needs at least two colours.
  _colors.resize(static_cast<std::size_t>(_recipe.colors));

  DrawOutline();
  // This has to come before gates and pieces are placed, since they take cells too and would split
  // the floor that is examined here.
  if (!FloorIsWhole()) return std::nullopt;
  if (Wants(Mechanic::ColoredGates)) DrawGates();
  // The crate goes before the loose pieces, which could otherwise occupy the middle.
  if (Wants(Mechanic::Crates) && !PlaceCrate()) return std::nullopt;
  PlacePieces();
  ColorPieces();
  // Axes, stars and carried colours must be settled before the exits, because PlaceExits decides
  // by them which exits are needed and which places can be reached.
  for (Mechanic mechanic : _recipe.mechanics) {
    if (!Equip(mechanic)) return std::nullopt;
  }
  if (!PlaceExits()) return std::nullopt;
  for (Mechanic mechanic : _recipe.mechanics) {
    if (!EquipExits(mechanic)) return std::nullopt;
  }
  Outline::Close(_level);
  return _level;
}

// --- the tray ---

bool Composer::IsWall(Cell cell) const {
  return std::ranges::any_of(_level.obstacles, [&](const auto& wall) { return wall.position == cell; });
}

// The outermost ring of cells never counts as free: on a board 8 wide, x runs from 1 to 6. The
// bounds are tested first, so a cell outside the board is never used as an index.
bool Composer::IsFree(const CellList& cells) const {
  return std::ranges::all_of(cells, [&](Cell cell) {
    return cell.x > 0 && cell.y > 0 && cell.x < _recipe.size.x - 1 && cell.y < _recipe.size.y - 1 &&
           !_taken[static_cast<std::size_t>(cell.y * _recipe.size.x + cell.x)];
  });
}

// Unlike IsFree this has no bounds check, so the cells must lie on the board.
void Composer::Take(const CellList& cells) {
  for (Cell cell : cells)
    _taken[static_cast<std::size_t>(cell.y * _recipe.size.x + cell.x)] = true;
}

void Composer::DrawOutline() {
  const CellList walls =
      _recipe.figure ? _recipe.figure->Walls() : Outline::Draw(_recipe.size, _symmetry, _dice);
  for (Cell cell : walls) {
    ObstacleConfiguration wall;
    wall.position = cell;
    _level.obstacles.push_back(wall);
    Take({cell});
  }
}

// Floods the floor from one free cell and then looks whether any other is left over. A tray
// without any floor fails as well.
bool Composer::FloorIsWhole() const {
  std::set<Cell> floor;
  for (int x = 1; x < _recipe.size.x - 1; ++x) {
    for (int y = 1; y < _recipe.size.y - 1; ++y) {
      if (IsFree({{x, y}})) floor.insert({x, y});
    }
  }
  if (floor.empty()) return false;
  std::vector<Cell> reached{*floor.begin()};
  floor.erase(floor.begin());
  for (std::size_t i = 0; i < reached.size(); ++i) {
    for (Cell side : Sides) {
      // Erasing succeeds only the first time a cell is met, so the set also serves as the record
      // of visited cells. The list grows during the loop, which is why it is walked by index.
      if (floor.erase(reached[i] + side)) reached.push_back(reached[i] + side);
    }
  }
  return floor.empty();
}

// A row of gates from wall to wall, in one colour or in two halves.
void Composer::DrawGates() {
  const bool isRow = _recipe.size.y >= _recipe.size.x || _dice.Chance(50);
  const int length = isRow ? _recipe.size.x : _recipe.size.y, depth = isRow ? _recipe.size.y : _recipe.size.x;
  const int line = depth / 2 + (depth % 2 ? 0 : -_dice(2)) + (_dice.Chance(40) ? _dice.Between(-1, 1) : 0);
  const ElementColor first = _colors[0], second = _dice.Chance(50) ? _colors[1] : _colors[0];
  for (int i = 1; i < length - 1; ++i) {
    InGameObstacleConfiguration gate;
    gate.position = isRow ? Cell{i, line} : Cell{line, i};
    // With a length of 8, i runs from 1 to 6: cells 1 to 3 get the first colour and 4 to 6 the
    // second.
    gate.color = 2 * i < length - 1 ? first : second;
    // Cells that are walls are left out, so the row follows the form of the tray.
    if (IsFree({gate.position})) _level.inGameObstacles.push_back(gate);
  }
  for (const auto& gate : _level.inGameObstacles)
    Take({gate.position});
}

// --- pieces ---

int Composer::CountNeighbours(const CellList& cells) const {
  // Counts touching sides rather than touching cells: a single cell in a corner of the tray scores
  // 2, one for each border it leans on.
  int count = 0;
  for (Cell cell : cells) {
    for (Cell side : Sides) {
      const bool isOwn = std::ranges::find(cells, cell + side) != cells.end();
      count += !isOwn && !IsFree({cell + side});
    }
  }
  return count;
}

// _pairs is indexed like the level's pieces, so pieces must be added through here to keep both
// lists in step.
void Composer::AddPiece(const Piece& piece, int pair) {
  _level.pieces.push_back(piece);
  _pairs.push_back(pair);
  Take(CellsOf(piece));
}

// Draws places and takes the one that fits most snugly, together with its mirror image.
bool Composer::PlaceBestOf(int tries) {
  Piece best;
  int most = -1;
  for (int i = 0; i < tries; ++i) {
    const Piece piece = Shapes::AnyPiece(_dice, _recipe.face, _recipe.size);
    const CellList cells = CellsOf(piece);
    if (!IsFree(cells)) continue;
    // A 2x2 square in a corner has 4 touching sides: 100 * 4 / 7 + 5 * 4 = 77. A single cell there
    // gets 100 * 2 / 4 + 5 = 55. The added 3 and the second term keep tiny pieces from winning
    // everywhere.
    const int fit = 100 * CountNeighbours(cells) / static_cast<int>(cells.size() + 3) +
                    5 * static_cast<int>(cells.size());
    if (fit > most) {
      most = fit;
      best = piece;
    }
  }
  if (most < 0) return false;
  const int pair = static_cast<int>(_level.pieces.size());
  AddPiece(best, pair);
  if (_symmetry != Symmetry::None) {
    // A turned board flips both axes, which amounts to half a turn.
    const bool isX = _symmetry != Symmetry::TopBottom, isY = _symmetry != Symmetry::LeftRight;
    const Piece image = best.Clone(isX, isY, _recipe.size);
    // The original is already taken at this point, so a piece lying on the axis overlaps its image
    // and stays single.
    if (IsFree(CellsOf(image))) AddPiece(image, pair);
  }
  return true;
}

// Carried pieces come on top later.
void Composer::PlacePieces() {
  const int wanted =
      _recipe.pieces - (Wants(Mechanic::Carried) ? 1 : 0) + (Wants(Mechanic::Blockers) ? 1 : 0);
  // A pair adds two pieces at once, so the count can end one above the wanted number. After eight
  // failed rounds the board simply keeps fewer pieces.
  for (int failures = 0; static_cast<int>(_level.pieces.size()) < wanted && failures < 8;) {
    failures += !PlaceBestOf(9);
  }
}

// A crate in the middle, packed with pieces that fill it.
bool Composer::PlaceCrate() {
  const int largest = _recipe.size.x * _recipe.size.y >= 72 ? 7 : 3;
  CrateConfiguration crate;
  std::tie(crate.shape, crate.rotation) = CrateShapes[_dice(largest)];
  const CellList structure = PieceStructures::GetStructure(crate.shape, crate.rotation, false);
  const CellRect area = Utilities::GetStructureRect(structure);
  // Subtracting area.x and area.y makes up for structures that don't begin at their origin: on a
  // board 8 wide, a crate 2 wide with area.x = -1 gets position 4 and covers columns 3 and 4.
  crate.position = {(_recipe.size.x - area.width) / 2 - area.x, (_recipe.size.y - area.height) / 2 - area.y};
  if (_dice.Chance(40)) crate.position.y += _dice.Between(-2, 2);
  const CellList cells = CellsOf(crate);
  if (!IsFree(cells)) return false;

  // Fills the crate exactly: each try lays some cell of a random piece on the first uncovered cell
  // and keeps the piece only if all of it falls on uncovered ones.
  std::set<Cell> left(cells.begin(), cells.end());
  for (int tries = 0; tries < 400 && !left.empty(); ++tries) {
    Piece piece;
    piece.shape = Shapes::Any(_dice, _recipe.face);
    // Single cells are held back for the first 200 tries, so that larger pieces come first and
    // single ones only close the gaps. Skipped draws use up tries too.
    if (piece.shape == PieceShape::Square_1 && tries < 200) continue;
    piece.rotation = static_cast<PieceRotation>(90 * _dice(4));
    const CellList offsets = PieceStructures::GetStructure(piece.shape, piece.rotation);
    piece.position = *left.begin() - _dice.Pick(offsets);
    const CellList own = CellsOf(piece);
    const bool fits =
        own.size() < cells.size() && std::ranges::all_of(own, [&](Cell cell) { return left.contains(cell); });
    if (!fits) continue;
    for (Cell cell : own)
      left.erase(cell);
    // The index of the new piece is a number no other pair has, so pieces in the crate are
    // coloured independently.
    AddPiece(piece, static_cast<int>(_level.pieces.size()));
  }
  crate.blockCount = _dice.Between(2, 3 + std::min(_recipe.number, Recipe::Grown) / 40);
  _level.crates.push_back(crate);
  // A gap would leave part of the crate without pieces, so the attempt fails instead.
  return left.empty();
}

void Composer::ColorPieces() {
  std::map<int, std::vector<std::size_t>> pairs;
  for (std::size_t i = 0; i < _pairs.size(); ++i)
    pairs[_pairs[i]].push_back(i);
  const bool pairsMatch = _dice.Chance(45);
  std::vector<ElementColor> left;
  // Deals colours like cards from a shuffled deck that is renewed when empty: each colour comes up
  // once before any repeats. With 4 colours, 10 draws give each of them 2 or 3 times.
  auto next = [&] {
    if (left.empty()) {
      left = _colors;
      _dice.Shuffle(left);
    }
    const ElementColor color = left.back();
    left.pop_back();
    return color;
  };
  for (const auto& [pair, members] : pairs) {
    const ElementColor color = next();
    for (std::size_t i = 0; i < members.size(); ++i) {
      // Whether partners share a colour is decided once for the whole board. If they don't, the
      // partner takes the next card, which can still happen to be the same colour.
      _level.pieces[members[i]].color = i == 0 || pairsMatch ? color : next();
    }
  }
}

}  // namespace LevelTools
