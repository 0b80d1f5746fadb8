/*
 * Lists the token kinds, the fixed ones first and the streak ones after them. Records left unset
 * are listed too, so callers must check each.
 */
#include "metagame/collectables/CollectablesDatabase.h"

namespace Metagame {

std::vector<Engine::Record<Collectable>> CollectablesDatabase::AllCollectables() const {
  std::vector all{lifeCollectable, starCollectable, gemCollectable, weeklyChallengeCollectable,
                  renovateCollectable};
  all.insert(all.end(), streakCollectables.begin(), streakCollectables.end());
  return all;
}

}  // namespace Metagame
