#pragma once

#include "puzzle/LevelController.h"
#include "puzzle/themes/VNTheme.h"
#include "support/Stage.h"

// A level on a board, played by a finger on the screen. Cells are those of the level record.
class PlayedBoard {
 public:
  explicit PlayedBoard(Puzzle::LevelDataScriptable level, Engine::RunOptions options = {});

  // One gesture: from the middle of a cell to the middle of another one, through the cells in between.
  void Drag(Puzzle::Cell from, Puzzle::Cell to);
  void Drag(Puzzle::Cell from, const std::vector<Puzzle::Cell>& through);
  void Tap(Puzzle::Cell cell);
  // The parts of a gesture; points in cells, (0.5, 0.5) is the middle of the first one.
  void Press(Engine::Vector2 point);
  void MoveTo(Engine::Vector2 point, double seconds);
  void Release();
  static Engine::Vector2 MiddleOf(Puzzle::Cell cell);

  // The piece that covers a cell, a lifted one included; nullptr when there is none.
  RUV::Core::GridElements::Piece* PieceAt(Puzzle::Cell cell) const;
  RUV::Core::GridElements::Piece& NeedPiece(Puzzle::Cell cell) const;  // fails the test when absent
  RUV::Core::GridElements::Exit& Exit(int index) const;
  Puzzle::GridObjectType TypeAt(Puzzle::Cell cell) const;
  // Plays until every piece that is leaving has gone.
  void Settle() { stage.Play(1.5); }

  // The first fault in how the pieces stand: one on another, on a wall or off the board; empty when all is
  // well.
  std::string FindFault() const;

  Stage stage;
  Engine::Ref<Engine::Camera> camera;
  Engine::Ref<RUV::Core::LevelController> controller;
  std::shared_ptr<Puzzle::LevelDataScriptable> level;
  Puzzle::VNTheme theme;
  int wins = 0;

 private:
  Engine::Vector2 ToScreen(Engine::Vector2 point) const;
  Engine::Vector2 _finger;
};
