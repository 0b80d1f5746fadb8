#pragma once

#include <vector>

#include "metagame/collectables/Collectable.h"

namespace Metagame {

// A designer record: the kinds of token that the game has.
struct CollectablesDatabase {
  Engine::Record<Collectable> lifeCollectable, starCollectable, gemCollectable, weeklyChallengeCollectable;
  Engine::Record<Collectable> renovateCollectable, jigsawCollectable;
  std::vector<Engine::Record<Collectable>> streakCollectables;

  std::vector<Engine::Record<Collectable>> AllCollectables() const;  // but the jigsaw's
};
BOOST_DESCRIBE_STRUCT(CollectablesDatabase, (),
                      (lifeCollectable, starCollectable, gemCollectable, weeklyChallengeCollectable,
                       renovateCollectable, jigsawCollectable, streakCollectables))

}  // namespace Metagame
