/*
 * Compares what is drawn on single cells, so that a player can tell colors and states apart and
 * nothing gives away what should be hidden. TwoRows sets up the level, a PlayedBoard draws it and
 * PixelsOfCell reads one cell back from the screen. The pixel tests only ask whether such readings
 * are equal, so a new look needs no new expected values as long as the differences stay visible.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "puzzle/Utilities.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/look/Shades.h"
#include "support/Levels.h"
#include "support/PlayedBoard.h"

using namespace Puzzle;
using enum ElementColor;

namespace {

// A red piece stands before its exit in the first row; the second row and the exit below it are the test's.
LevelDataScriptable TwoRows(PieceConfiguration piece, ExitConfiguration exit) {
  LevelDataScriptable level;
  level.gridSize = {5, 4};
  level.pieces = {Levels::Piece({1, 1}, Red), piece};
  level.exits = {Levels::Exit(ExitTypes::Left, {0, 1}, 1, {Red}), exit};
  Levels::Fence(level);
  return level;
}

// The pixels of a cell, without those at its very edge.
std::vector<std::uint32_t> PixelsOfCell(PlayedBoard& board, Cell cell) {
  // A frame has to be drawn first, or the pixels could show the board before its last change.
  board.stage.Frame();
  const Engine::Pixels all = Engine::Screen::Read();
  // Rows of the grid count downwards while y in the world points up, hence the minus.
  auto onScreen = [&](int x, int y) { return board.camera->WorldToScreen({float(x), -float(y), 0}); };
  const Engine::Vector3 from = onScreen(cell.x, cell.y), to = onScreen(cell.x + 1, cell.y + 1);
  std::vector<std::uint32_t> pixels;
  // Screen heights count from the bottom and pixel rows from the top. With a height of 100 and a
  // cell between 60 and 40, the rows read are 42 to 57.
  for (int y = all.height - int(from.y) + 2; y < all.height - int(to.y) - 2; ++y) {
    for (int x = int(from.x) + 2; x < int(to.x) - 2; ++x) {
      pixels.push_back(all.rgba[std::size_t(y * all.width + x)]);
    }
  }
  return pixels;
}

const ExitConfiguration BlueBelow = Levels::Exit(ExitTypes::Bottom, {2, 3}, 1, {Blue});

}  // namespace

TEST(ReadableBoard, EveryColorHasASymbolOfItsOwn) {
  Stage stage;
  std::set<std::string> symbols;
  for (int i = 0; i < int(BlockedPiece); ++i) {
    // The set drops duplicates, so two colors with one symbol make it smaller.
    symbols.insert(Look::Shades::Of(RUV::Core::Utilities::GetGridElementColor(ElementColor(i), 1)).symbol);
  }
  EXPECT_EQ(symbols.size(), std::size_t(BlockedPiece));
}

TEST(ReadableBoard, AHiddenColorIsNotBetrayedUntilItIsShown) {
  auto beforeAndAfter = [](ElementColor color) {
    auto piece = Levels::Piece({2, 2}, color);
    piece.hiddenColorCount = 1;
    PlayedBoard board(TwoRows(piece, BlueBelow));
    const auto before = PixelsOfCell(board, {2, 2});
    // The red piece leaves, and this one departure uncovers the color.
    board.Tap({1, 1});
    board.Settle();
    return std::pair(before, PixelsOfCell(board, {2, 2}));
  };
  const auto green = beforeAndAfter(Green), pink = beforeAndAfter(Pink);
  EXPECT_TRUE(green.first == pink.first);
  EXPECT_FALSE(green.second == pink.second);
}

TEST(ReadableBoard, APieceDoesNotCoverTheExitBelowIt) {
  auto exitWithAPieceAt = [](Cell place) {
    PlayedBoard board(TwoRows(Levels::Piece(place, Green), BlueBelow));
    return PixelsOfCell(board, {2, 3});
  };
  EXPECT_TRUE(exitWithAPieceAt({2, 2}) == exitWithAPieceAt({3, 1}));
}

TEST(ReadableBoard, EveryStateOfAnExitHasALookOfItsOwn) {
  void (*const states[])(ExitConfiguration&) = {
      [](ExitConfiguration&) {},
      [](ExitConfiguration& exit) { exit.hasStar = true; },
      [](ExitConfiguration& exit) { exit.iceCount = 1; },
      [](ExitConfiguration& exit) { exit.lockCount = 1; },
      [](ExitConfiguration& exit) {
        exit.colorsList = {Blue, Green};
      },
      [](ExitConfiguration& exit) {
        // Differs from the state before only in the second color, which therefore has to be
        // visible too.
        exit.colorsList = {Blue, Pink};
      },
      [](ExitConfiguration& exit) { exit.exitHasBlockingLoop = true; },
      [](ExitConfiguration& exit) { exit.exitHasBlockingLoop = exit.IsBlockingLoopOn = true; },
  };
  std::set<std::vector<std::uint32_t>> looks;
  for (auto state : states) {
    ExitConfiguration exit = BlueBelow;
    state(exit);
    PlayedBoard board(TwoRows(Levels::Piece({3, 1}, Blue), exit));
    looks.insert(PixelsOfCell(board, {2, 3}));
  }
  EXPECT_EQ(looks.size(), std::size(states));
}

TEST(ReadableBoard, IceGlowsUntilItBreaksAndLeavesNoTrace) {
  auto piece = Levels::Piece({2, 2}, Green);
  ExitConfiguration exit = BlueBelow;
  auto afterADeparture = [&] {
    PlayedBoard board(TwoRows(piece, exit));
    EXPECT_EQ(board.NeedPiece({2, 2}).iceHighlight->IsActive(), piece.iceCount > 0);
    board.Tap({1, 1});
    board.Settle();
    return std::pair(PixelsOfCell(board, {2, 2}), PixelsOfCell(board, {2, 3}));
  };
  const auto neverFrozen = afterADeparture();
  // The lambda holds both by reference, so its next call builds frozen ones. The one departure
  // breaks the single layer on each, and not a pixel may differ afterwards.
  piece.iceCount = exit.iceCount = 1;
  EXPECT_TRUE(afterADeparture() == neverFrozen);
}
