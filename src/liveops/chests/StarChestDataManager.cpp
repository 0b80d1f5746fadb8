/*
 * Names the one field of the star chest's record, its star count, for saving and loading.
 */
#include "liveops/chests/StarChestDataManager.h"

#include "liveops/SavedFields.h"

namespace LiveOps {

void StarChestDataManager::Describe(SavedFields& fields) {
  fields.AddCount("currentChestStars", _starChestData.currentChestStars);
}

}  // namespace LiveOps
