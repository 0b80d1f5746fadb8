/*
 * Sails a checkpoint's boat away with its passengers, then pools their tokens and moors it,
 * hidden, for the next use.
 */
#include "liveops/river/board/RiverAdventureMovingBoat.h"

#include "engine/motion/Moves.h"

namespace LiveOps {

void RiverAdventureMovingBoat::Moor(bool shown) {
  // A sailing still under way would pull the boat off its mooring again.
  Engine::KillTweens(*boatToMove);
  boatToMove->SetLocalPosition({});
  Object().SetActive(shown);
}

Engine::Tween RiverAdventureMovingBoat::MoveBoat(RiverTokens bots) {
  return Engine::Move(*boatToMove, boatEndPoint->Position(), 2.5f)
      .Delay(0.2f)
      .Ease(Engine::Ease::InSine)
      .Unscaled()
      .OnComplete(this, [this, bots] {
        for (const auto& token : bots)
          token->PoolThis();
        Moor(false);
      });
}

}  // namespace LiveOps
