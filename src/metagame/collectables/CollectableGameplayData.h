#pragma once

#include "engine/storage/Record.h"

namespace Metagame {

struct Collectable;

// Tokens that somebody wants placed in the next level.
struct CollectableGameplayData {
  Engine::Record<Metagame::Collectable> Collectable;
  int AmountToInstantiate = 0;
  int AmountMultiplier = 1;  // what each is worth
  int IconVariationIndex = 0;
};

}  // namespace Metagame
