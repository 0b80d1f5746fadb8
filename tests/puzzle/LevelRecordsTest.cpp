/*
 * Checks level records as plain data, without a running board: counting pieces, laying elements
 * out on a grid, making mirrored or recoloured variants, naming mechanics, wrapping the level
 * number and finding faults. Most of the tests start from Levels::Rich(), a record that is meant
 * to use each cell type and each mechanic, and two tests here enforce that. The variant tests go
 * through one helper that fills an empty record from a stored one.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/base/EnumName.h"
#include "engine/base/Errors.h"
#include "puzzle/Utilities.h"
#include "puzzle/grid/GridManager.h"
#include "puzzle/levels/LevelCheck.h"
#include "puzzle/levels/LevelsLibrary.h"
#include "puzzle/levels/VocabularyNames.h"
#include "support/Levels.h"

using namespace Puzzle;
using RUV::Core::Utilities;
using enum ElementColor;
using enum PieceRotation;

namespace {

// Leaving the seed at -1 keeps the colours as they are, which the plain copy test relies on when
// it compares the whole record.
LevelDataScriptable Variant(const LevelDataScriptable& level, bool horizontal, bool vertical, int seed = -1) {
  LevelDataScriptable clone;
  Utilities::CreateLevelVariant(level, clone, horizontal, vertical, seed);
  return clone;
}

}  // namespace

TEST(LevelRecord, CountsThePiecesThatHaveToLeave) {
  LevelDataScriptable level;
  level.pieces = {Levels::Piece({1, 1}, Red), Levels::Piece({2, 1}, Red), Levels::Piece({3, 1}, Blue),
                  Levels::Piece({4, 1}, BlockedPiece)};
  // The three coloured pieces and the load of the first make 4. A load in BlockedPiece adds
  // nothing, and neither does the blocked piece in the last place, although it carries something
  // too.
  level.pieces[0].isCarrying = level.pieces[1].isCarrying = level.pieces[3].isCarrying = true;
  level.pieces[1].carryingPieceColor = BlockedPiece;
  EXPECT_EQ(level.TotalNumberOfPieces(), 4);
  // The first call has stored its result, so emptying the list doesn't change the total, while the
  // count of potential pieces follows the list and drops to 0.
  level.pieces.clear();
  EXPECT_EQ(level.TotalNumberOfPieces(), 4);  // the stored target holds
  EXPECT_EQ(level.GetTotalNumberOfPotentialPieces(), 0);
}

TEST(LevelRecord, GridTellsWhatStandsWhere) {
  const LevelDataScriptable level = Levels::Rich();
  const auto grid = level.GetLevelGrid();
  const std::pair<Cell, GridObjectType> cases[] = {
      {{2, 1}, GridObjectType::Piece},    {{0, 4}, GridObjectType::Exit},
      {{0, 5}, GridObjectType::Obstacle}, {{3, 3}, GridObjectType::InGameObstacle},
      {{2, 8}, GridObjectType::Obstacle}, {{1, 6}, GridObjectType::Crate},
      {{3, 4}, GridObjectType::Empty},    {{5, 7}, GridObjectType::None},  // a hole
  };
  for (auto [cell, type] : cases) {
    EXPECT_EQ(grid.GetCell(cell)->PieceType, type) << cell.x << ", " << cell.y;
  }
  // A cell also leads back to the record of the element that stands on it.
  EXPECT_EQ(grid.GetCell({3, 3})->OwnerConfiguration->position, (Cell{3, 3}));
  // Guards the sample level itself: a new cell type has to be added to Levels::Rich() too, or the
  // tests that walk over its grid would pass without touching that type.
  for (GridObjectType type : Engine::EnumValues<GridObjectType>()) {
    EXPECT_GT(std::ranges::count(grid.GetCells(), type, &RUV::Core::Grid::GridCell::PieceType), 0)
        << "Levels::Rich() has no " << NameOf(type);
  }

  // The outermost ring of cells isn't free even when the record lists no walls, so 5 x 4 leaves 3
  // * 2 = 6 free cells and 2 x 9 leaves none. Zero and negative sizes have to give a grid without
  // free cells instead of failing.
  for (Cell size : {Cell{5, 4}, Cell{2, 9}, Cell{0, 0}, Cell{-3, 5}}) {
    LevelDataScriptable bare;
    bare.gridSize = size;
    const auto bareGrid = bare.GetLevelGrid();
    int free = 0;
    for (const auto& cell : bareGrid.GetCells())
      free += cell.PieceType == GridObjectType::Empty;
    EXPECT_EQ(free, (size == Cell{5, 4} ? 6 : 0));
  }
}

TEST(LevelVariant, PlainCopyIsEqualAndApart) {
  LevelDataScriptable level = Levels::Rich();
  // A variant doesn't take these fields over from its source, so they are set to the values a
  // fresh copy has. Otherwise the comparison of the two records below would fail.
  auto& carried = level.pieces[4];  // these fields stay with the stored level
  carried.dymamiteCount = 0;
  carried.lockedJoinedGroup = -1;
  carried.hasBlockingLoop = carried.isBlockingLoopOn = false;
  level.exits[0].hasSizeChanger = false;

  LevelDataScriptable clone = Variant(level, false, false);
  EXPECT_EQ(clone, level);
  // Changing the copy must not reach the source, so the lists inside a piece have to be copied as
  // well.
  clone.pieces[0].ropes.clear();
  EXPECT_EQ(level.pieces[0].ropes.size(), 2u);
}

TEST(LevelVariant, MirrorsEveryElementOntoTheMirroredCells) {
  const LevelDataScriptable level = Levels::Rich();
  const auto before = level.GetLevelGrid();
  for (auto [horizontal, vertical] : {std::pair{true, false}, {false, true}, {true, true}}) {
    const LevelDataScriptable clone = Variant(level, horizontal, vertical);
    const auto after = clone.GetLevelGrid();
    // Comparing cell by cell also covers elements of several cells, whose stored position moves to
    // another of their cells when they are mirrored.
    for (const auto& cell : before.GetCells()) {
      const Cell mirrored = Utilities::InvertPosition(cell.position, horizontal, vertical, level.gridSize);
      EXPECT_EQ(after.GetCell(mirrored)->PieceType, cell.PieceType) << mirrored.x << ", " << mirrored.y;
    }
    // Mirroring twice along the same axes leads back to the start.
    EXPECT_EQ(Variant(clone, horizontal, vertical).exits[0].position, level.exits[0].position);
  }
}

TEST(LevelVariant, MirroredShapesTakeTheFirstTurnThatFits) {
  // A single cell looks the same in each turn, so the first one, Rotation_0, is chosen in place of
  // Rotation_90. Its column becomes 7 - 1 - 2 = 4.
  const auto square =
      Levels::Piece({2, 3}, Red, PieceShape::Square_1, Rotation_90).Clone(true, false, {7, 9});
  EXPECT_EQ(square.rotation, Rotation_0);
  EXPECT_EQ(square.position, (Cell{4, 3}));
  // The bar covers rows 1 and 2, which become 4 and 3 on a board of 6 rows. Rotation_0 covers the
  // same two cells when it is anchored at the upper one, hence row 3.
  const auto bar = Levels::Piece({1, 1}, Red, PieceShape::Bar_2, Rotation_180).Clone(false, true, {5, 6});
  EXPECT_EQ(bar.rotation, Rotation_0);
  EXPECT_EQ(bar.position, (Cell{1, 3}));
  // An exit changes its side along with its row, 9 - 1 - 0 = 8, but keeps its column because only
  // the vertical axis is mirrored.
  const auto exit = Levels::Exit(ExitTypes::Top, {1, 0}, 3, {Red}).Clone(false, true, {7, 9});
  EXPECT_EQ(exit.exitType, ExitTypes::Bottom);
  EXPECT_EQ(exit.position, (Cell{1, 8}));
}

TEST(LevelVariant, ASeedExchangesColoursOneToOne) {
  LevelDataScriptable level;
  // Gives each colour value from 0 to 10 one piece, one exit and one gate, and repeats it in the
  // piece's load, scissors and rope. After the exchange they must still agree, or a piece would no
  // longer match its exit.
  for (int color = 0; color <= 10; ++color) {
    auto piece = Levels::Piece({color + 1, 1}, static_cast<ElementColor>(color));
    piece.carryingPieceColor = piece.scissorColor = piece.color;
    piece.ropes = {{0, piece.color}};
    level.pieces.push_back(piece);
    level.exits.push_back(Levels::Exit(ExitTypes::Top, {color + 1, 0}, 1, {piece.color}));
    level.inGameObstacles.push_back(Levels::Gate({color + 1, 2}, piece.color));
  }
  const LevelDataScriptable clone = Variant(level, false, false, 42);
  std::set<ElementColor> colors;
  for (std::size_t i = 0; i < clone.pieces.size(); ++i) {
    const auto& piece = clone.pieces[i];
    colors.insert(piece.color);
    for (ElementColor twin : {piece.carryingPieceColor, piece.scissorColor, piece.ropes[0].color,
                              clone.exits[i].colorsList[0], clone.inGameObstacles[i].color}) {
      EXPECT_EQ(twin, piece.color);
    }
  }
  // Eleven different results from eleven colours mean that no two colours were merged.
  EXPECT_EQ(colors.size(), 11u);
  EXPECT_EQ(clone.pieces[1].color, Orange);  // part of the game's data
  EXPECT_EQ(clone.pieces[10].color, BlockedPiece);

  // The value 11 lies just past the last colour and has to be refused, not looked up.
  level.pieces[0].color = static_cast<ElementColor>(11);
  EXPECT_THROW(Variant(level, false, false, 42), Engine::OutOfRangeError);
}

TEST(LevelMechanics, AreNamedByWhatALevelUses) {
  LevelDataScriptable level;
  level.exits = {Levels::Exit(ExitTypes::Left, {0, 1}, 1, {Red})};
  level.exits[0].iceCount = 1;
  level.crates = {Levels::Crate({1, 1}, PieceShape::Square_1, Rotation_0, 1)};
  EXPECT_EQ(Utilities::GetLevelMechanics(level), GameMechanicType::IceOnExit | GameMechanicType::Crate);
  EXPECT_EQ(NameOf(Utilities::GetLevelMechanics(level)), "IceOnExit, Crate");
  // The value None passes trivially, as nothing masked with None is None. Each of the others needs
  // an element in Levels::Rich() that uses it.
  for (GameMechanicType mechanic : Engine::EnumValues<GameMechanicType>()) {
    EXPECT_EQ(Utilities::GetLevelMechanics(Levels::Rich()) & mechanic, mechanic)
        << "Levels::Rich() has no " << NameOf(mechanic);
  }
  EXPECT_EQ(Utilities::GetLevelMechanics({}), GameMechanicType::None);
}

TEST(Progression, RepeatsItsEnd) {
  struct Case {
    int level, wrapStart, count, index;
  };
  // Levels count from 1 and indices from 0. Past the end, the stretch from wrapStart to the last
  // level repeats: with 150 levels, 201 gives 100 + (201 - 150 - 1) % 50 = 100. If wrapStart isn't
  // below the count, the whole list repeats, so level 12 of 5 gives (12 - 5 - 1) % 5 = 1.
  const Case cases[] = {{1, 100, 150, 0},     {150, 100, 150, 149}, {151, 100, 150, 100},
                        {200, 100, 150, 149}, {201, 100, 150, 100}, {6, 100, 5, 0},
                        {12, 100, 5, 1},      {101, 100, 100, 0}};
  for (const Case& one : cases) {
    EXPECT_EQ(Utilities::GetWrappedLevelIndex(one.level, one.wrapStart, one.count), one.index) << one.level;
  }
  EXPECT_THROW(Utilities::GetWrappedLevelIndex(0, 100, 150), Engine::OutOfRangeError);
  EXPECT_THROW(Utilities::GetWrappedLevelIndex(1, 100, 0), Engine::OutOfRangeError);
}

TEST(LevelCheck, FindsWhatWouldBreakTheBoard) {
  using Edit = void (*)(LevelDataScriptable&);
  // Each entry pairs the beginning of the expected message with one edit to a sound 7 x 9 level.
  // The lists blown up to 4000 entries hold far more than the 63 cells of that board.
  const std::pair<const char*, Edit> cases[] = {
      {"a grid of 1000000 x 9", [](auto& level) { level.gridSize.x = 1000000; }},
      {"a grid of 7 x 21", [](auto& level) { level.gridSize.y = 21; }},
      {"a grid of -7 x 9", [](auto& level) { level.gridSize.x = -7; }},
      {"an exit without a colour at (0, 2)", [](auto& level) { level.exits[0].colorsList.clear(); }},
      {"an exit of an unknown colour", [](auto& level) { level.exits[0].colorsList[1] = ElementColor{11}; }},
      {"an exit of an impossible length", [](auto& level) { level.exits[0].length = 5; }},
      {"an exit off the board",
       [](auto& level) {
         level.exits[0].position = {0, 7};
       }},
      {"a piece of an unknown shape", [](auto& level) { level.pieces[0].shape = PieceShape::Box_4x3; }},
      {"a piece of an unknown shape", [](auto& level) { level.pieces[0].rotation = PieceRotation{45}; }},
      {"a piece of an unknown colour", [](auto& level) { level.pieces[0].ropes[0].color = BlockedPiece; }},
      {"a piece that reaches off the board",
       [](auto& level) {
         level.pieces[0].position = {6, 1};
       }},
      {"a piece that reaches off the board",
       [](auto& level) {
         // The largest int: adding a cell offset to it can overflow, yet the answer must be the
         // same as for a piece that sticks out by a little.
         level.pieces[0].position = {0x7fffffff, 1};
       }},
      {"a piece on a taken cell",
       [](auto& level) {
         level.pieces[0].position = {0, 1};
       }},
      {"a piece with too many screws", [](auto& level) { level.pieces[0].ropes.resize(9); }},
      {"an exit with too many colours", [](auto& level) { level.exits[0].colorsList.resize(65, Red); }},
      {"an exit over another", [](auto& level) { level.exits.resize(4000, level.exits[0]); }},
      {"a second gate",
       [](auto& level) {
         level.inGameObstacles.resize(4000, Levels::Gate({3, 3}, Red));
       }},
      {"a crate over another", [](auto& level) { level.crates.resize(4000, level.crates[0]); }},
      {"more walls or gaps than cells",
       [](auto& level) {
         level.emptyCellsBlackList.resize(4000, {3, 3});
       }},
      {"a crate of an unknown shape", [](auto& level) { level.crates[0].shape = PieceShape{24}; }},
      {"no piece that can leave", [](auto& level) { level.pieces.clear(); }},
  };
  // The unedited level has to be free of faults, otherwise a message below could stem from the
  // sample and not from the edit.
  EXPECT_EQ(LevelCheck::FindFault(Levels::Rich()), "");
  for (auto [fault, edit] : cases) {
    LevelDataScriptable level = Levels::Rich();
    edit(level);
    EXPECT_TRUE(LevelCheck::FindFault(level).starts_with(fault))
        << fault << ": " << LevelCheck::FindFault(level);
  }
}
