/*
 * Serves screw and screwdriver pictures by colour through one shared lookup.
 */
#include "puzzle/themes/ScrewSpriteLibrary.h"

#include "engine/base/Errors.h"
#include "puzzle/themes/ColorField.h"

namespace Puzzle {
namespace {

Engine::Image Pick(const GameColoredSprites& sprites, ElementColor color) {
  // FieldOf gives nullptr for BlockedPiece, which therefore ends in the exception.
  if (const Engine::Image* sprite = FieldOf(sprites, color)) {
    return *sprite;
  }
  throw Engine::OutOfRangeError("color");
}

}  // namespace

Engine::Image ScrewSpriteLibrary::GetScrew(ElementColor color) const {
  return Pick(coloredScrews, color);
}

Engine::Image ScrewSpriteLibrary::GetScrewdriver(ElementColor color) const {
  return Pick(coloredScrewdrivers, color);
}

}  // namespace Puzzle
