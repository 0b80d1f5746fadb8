#pragma once

#include <vector>

#include "engine/base/Math.h"
#include "puzzle/levels/Vocabulary.h"

namespace Puzzle {

// One set of the game's colours.
struct GameColorCode {
  Engine::Color red = Engine::Color::Hex(0xd43457);
  Engine::Color green = Engine::Color::Hex(0x366e49);
  Engine::Color blue = Engine::Color::Hex(0x143bfd);
  Engine::Color yellow = Engine::Color::Hex(0xd5a400);
  Engine::Color pink = Engine::Color::Hex(0xab28ac);
  Engine::Color lightgreen = Engine::Color::Hex(0x2db439);
  Engine::Color teal = Engine::Color::Hex(0x12afb4);
  Engine::Color navy = Engine::Color::Hex(0x0080be);
  Engine::Color purple = Engine::Color::Hex(0x7843d8);
  Engine::Color orange = Engine::Color::Hex(0xcd7c1e);
  Engine::Color blockedPiece = Engine::Color::Hex(0x2b3f50);
};

// The colours of pieces, exits, gates and screws: a designer record with several sets to choose from.
struct VnqPiecesPalette {
  std::vector<GameColorCode> gameColorCodes = std::vector<GameColorCode>(2);
  int _currentPaletteIndex = 0;

  // White for a value that is no colour of the game.
  Engine::Color GetColor(ElementColor color) const;
};

}  // namespace Puzzle
