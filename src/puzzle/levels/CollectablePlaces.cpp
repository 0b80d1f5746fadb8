/*
 * Deals the wanted tokens at random over the pieces that still have room. One pass clears the old
 * tokens and gathers the eligible pieces; then each token draws a place, which leaves the list.
 */
#include "puzzle/levels/CollectablePlaces.h"

#include "engine/base/Random.h"
#include "metagame/collectables/CollectableData.h"

namespace Puzzle {

bool MayCarryCollectable(const PieceConfiguration& piece) {
  return piece.color != ElementColor::BlockedPiece && piece.hiddenColorCount <= 0 && piece.lockCount <= 0 &&
         piece.iceCount <= 0 && !piece.isCarrying && !piece.hasKeyForLock && !piece.hasScissor &&
         !piece.hasScrew && piece.movementConstraint == MovementConstraint::None && piece.ropes.empty();
}

void DealCollectables(std::vector<PieceConfiguration>& pieces,
                      const std::vector<std::shared_ptr<Metagame::CollectableData>>& wanted) {
  // Pointers into `pieces`, good only as long as that vector isn't resized.
  std::vector<PieceConfiguration*> places;
  for (PieceConfiguration& piece : pieces) {
    piece.collectable = nullptr;
    if (MayCarryCollectable(piece)) places.push_back(&piece);
  }
  for (const auto& collectable : wanted) {
    for (int i = 0; i < collectable->startingAmount && !places.empty(); ++i) {
      // The upper bound has to be exclusive: begin() + size names no place.
      const auto drawn = places.begin() + Engine::Random::Range(0, static_cast<int>(places.size()));
      (*drawn)->collectable = collectable;
      places.erase(drawn);
    }
  }
}

}  // namespace Puzzle
