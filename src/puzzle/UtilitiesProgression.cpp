/*
 * Gathers the mechanics that a level uses into one set of flags, and maps level numbers, which may
 * run past the last level, to an index.
 */
#include "engine/base/Errors.h"
#include "puzzle/Utilities.h"

namespace RUV::Core {

GameMechanicType Utilities::GetLevelMechanics(const LevelDataScriptable& levelScriptable) {
  GameMechanicType mechanics = GameMechanicType::None;
  // The flags are joined with |, so a mechanic found on several elements is entered just once.
  auto addWhen = [&mechanics](bool used, GameMechanicType mechanic) {
    if (used) AddMechanic(mechanics, mechanic);
  };
  for (const auto& piece : levelScriptable.pieces) {
    addWhen(piece.movementConstraint != MovementConstraint::None, GameMechanicType::MovementConstraint);
    addWhen(piece.isCarrying, GameMechanicType::CarryingPiece);
    addWhen(piece.iceCount > 0, GameMechanicType::IceOnPiece);
    addWhen(piece.hasStar, GameMechanicType::Stars);
    addWhen(piece.lockCount > 0, GameMechanicType::LockOnPiece);
    addWhen(piece.color == ElementColor::BlockedPiece, GameMechanicType::BlockerPieces);
    addWhen(!piece.ropes.empty(), GameMechanicType::Screws);
    addWhen(piece.hiddenColorCount > 0, GameMechanicType::MysteryPiece);
  }
  for (const auto& exit : levelScriptable.exits) {
    addWhen(exit.iceCount > 0, GameMechanicType::IceOnExit);
    addWhen(exit.lockCount > 0, GameMechanicType::LockOnExit);
    addWhen(exit.exitHasBlockingLoop, GameMechanicType::BlockingLoop);
    // A single colour is a plain exit; from two on the exit has colours to go through.
    addWhen(exit.colorsList.size() > 1, GameMechanicType::ExitsInColorLoop);
  }
  addWhen(!levelScriptable.crates.empty(), GameMechanicType::Crate);
  addWhen(!levelScriptable.inGameObstacles.empty(), GameMechanicType::ColoredInGameObstacles);
  return mechanics;
}

int Utilities::GetWrappedLevelIndex(int lvlNumber, int wrapStart, int levelsCount) {
  if (lvlNumber < 1) {
    throw Engine::OutOfRangeError("lvlNumber", "Index must be 1 or greater");
  }
  // Also keeps the remainder below from dividing by zero.
  if (levelsCount < 1) {
    throw Engine::OutOfRangeError("levelsCount", "There are no levels");
  }
  if (lvlNumber <= levelsCount) {
    return lvlNumber - 1;
  }
  const int first = wrapStart < levelsCount ? wrapStart : 0;  // a short progression repeats as a whole
  // With 10 levels and a wrapStart of 4, level 11 gives index 4, level 16 gives 9 and level 17
  // gives 4 again. A wrapStart of 10 would start over from 0.
  return first + (lvlNumber - levelsCount - 1) % (levelsCount - first);
}

}  // namespace RUV::Core
