#pragma once

#include <optional>

#include "Dice.h"
#include "Recipe.h"
#include "puzzle/levels/LevelDataScriptable.h"

namespace LevelTools {

// Turns a board into a similar one: a piece stands elsewhere, two trade colours, an exit moves.
class Refiner {
 public:
  Refiner(const Recipe& recipe, std::uint64_t seed) : _recipe(recipe), _dice(seed) {}

  // None when the change that was thrown isn't possible.
  std::optional<Puzzle::LevelDataScriptable> Change(const Puzzle::LevelDataScriptable& level);

 private:
  using Piece = Puzzle::PieceConfiguration;

  bool IsOpen(const Piece& piece) const;  // neither a blocker nor below a crate
  Piece* AnyPiece();
  bool Fits(const Piece& piece) const;
  bool Replace(Piece& piece, const Piece& by);

  bool SwapColors();
  bool SwapPlaces();
  bool ShiftPiece();
  bool ReshapePiece();
  bool AddPiece();
  bool RemovePiece();
  bool MoveExit();
  bool ChangeCount();

  const Recipe& _recipe;
  Dice _dice;
  Puzzle::LevelDataScriptable _level;
};

}  // namespace LevelTools
