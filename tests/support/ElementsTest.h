/*
 * Stands pieces and exits on a 9 by 9 grid with the game's own looks, and leaves it to the test to
 * announce departures. Both kinds are initialized with the same board, grid and theme. The board
 * is their level controller: it notes what they report and passes removals on through
 * OnPieceRemovedFromBoard.
 */
#pragma once

#include <gtest/gtest.h>

#include "puzzle/elements/Exit.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/grid/GridUtility.h"
#include "puzzle/look/ExitTemplates.h"
#include "puzzle/look/PieceTemplates.h"
#include "puzzle/look/Screws.h"
#include "puzzle/look/Themes.h"
#include "support/Levels.h"
#include "support/Stage.h"

// A board without rules: elements stand on it, and a test says what leaves.
class ElementsTest : public testing::Test {
 protected:
  using Exit = RUV::Core::GridElements::Exit;
  using Piece = RUV::Core::GridElements::Piece;

  class Board : public Engine::Component, public RUV::Core::ILevelController {
   public:
    int destroyed = 0;
    // In the order in which power-ups took them. The board doesn't own them, so a pointer is good
    // only while its piece lives.
    std::vector<Piece*> taken;

    void OnPieceDestroyed(Piece&) override { ++destroyed; }
    // The callback goes unused: what a caller passes there isn't run.
    void RemovePieceThroughExit(Piece& piece, Exit& exit, Engine::Callback<>) override {
      OnPieceRemovedFromBoard(piece, &exit);
    }
    void RemovePieceFromPowerUp(Piece& piece, Puzzle::PowerUpType) override {
      taken.push_back(&piece);
      OnPieceRemovedFromBoard(piece, nullptr);
    }
  };

  Piece& Put(const Puzzle::PieceConfiguration& record) {
    const auto what = Puzzle::Look::Pieces()->GetPiecePrefab(record.shape, record.rotation, false);
    auto& piece = Instantiate(what, PlaceOf(record), &board.Object()).Need<Piece>();
    piece.Initialize(board, grid, {}, record, 10, theme, *Puzzle::Look::Screws());
    return piece;
  }
  Exit& Put(const Puzzle::ExitConfiguration& record) {
    const auto what = Puzzle::Look::Exits()->GetExitPrefab(record.length, record.exitType);
    auto& exit = Instantiate(what, PlaceOf(record), &board.Object()).Need<Exit>();
    exit.Initialize(board, grid, {}, record, theme);
    return exit;
  }
  // Another piece leaves somewhere else.
  void Leave(Piece& piece, int times = 1) {
    // Leave(piece, 3) announces the same piece three times, each time without an exit.
    for (int i = 0; i < times; ++i) {
      board.OnPieceRemovedFromBoard(piece, nullptr);
    }
  }

  Stage stage;
  // Needs the stage, which therefore has to be declared above it.
  Board& board = stage.Add<Board>("Board");
  std::shared_ptr<RUV::Core::Grid::GridManager> grid =
      std::make_shared<RUV::Core::Grid::GridManager>(Puzzle::Cell{9, 9});
  Puzzle::VNTheme theme = Puzzle::Look::Dusk();

 private:
  static Engine::Vector3 PlaceOf(const Puzzle::BaseElementConfiguration& record) {
    return RUV::Core::Grid::GridUtility::GridToWorld(record.position, {});
  }
};
