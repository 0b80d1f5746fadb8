/*
 * Adds the record's rewards to the user's inventory and returns a finished task, without using the
 * callback.
 */
#include "liveops/common/RenovateRewardItem.h"

#include "metagame/DataManager.h"

namespace LiveOps {

Engine::Task<void> RenovateJigsawRewardLwk::OnReward(Engine::Callback<>) {
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(rewards);
  return Engine::Task<void>::Finished();
}

}  // namespace LiveOps
