/*
 * Builds a crowded level by arithmetic alone, so equal arguments describe an equal board.
 */
#pragma once

#include "support/Levels.h"

// Rows of five bars, some of them frozen, between ten exits.
inline Puzzle::LevelDataScriptable FullBoard(Puzzle::Cell gridSize, int pieces) {
  using namespace Puzzle;
  LevelDataScriptable level;
  level.gridSize = gridSize;
  for (int i = 0; i < pieces; ++i) {
    // Columns are 1, 3, 5, 7 and 9: piece 7 goes to {5, 2}.
    auto piece = Levels::Piece({1 + i % 5 * 2, 1 + i / 5}, static_cast<ElementColor>(i % 10),
                               PieceShape::Bar_2, PieceRotation::Rotation_90);
    // Pieces 0, 7, 14 and so on get ice of 2.
    piece.iceCount = i % 7 ? 0 : 2;
    level.pieces.push_back(piece);
  }
  for (int i = 0; i < 10; ++i) {
    // Each even index and the odd one after it share a column: exits 2 and 3 lie at x = 3, bottom
    // and top.
    level.exits.push_back(Levels::Exit(i % 2 ? ExitTypes::Top : ExitTypes::Bottom,
                                       {1 + i / 2 * 2, i % 2 ? 0 : gridSize.y - 1}, 2,
                                       {static_cast<ElementColor>(i)}));
  }
  Levels::Fence(level);
  return level;
}
