/*
 * Draws a chest's rewards, adds them to the inventory and starts the show. It is a plain function,
 * not a coroutine, so the grant is done even if the returned task is not awaited.
 */
#include "liveops/gems/GemChallengeRewardManager.h"

#include "liveops/common/NoneRewards.h"
#include "metagame/DataManager.h"
#include "screens/LoomwickView.h"

namespace LiveOps {

Engine::Task<Metagame::Rewards> GemChallengeRewardManager::ShowVisualReward(Metagame::AnimationOrigin origin,
                                                                            const GemChest& gemChest) {
  Metagame::Rewards rewards;
  // One weighted pick per list that has entries, hence three rewards at most.
  for (const auto* list : {&gemChest.coins, &gemChest.powerUps, &gemChest.boosters}) {
    if (!list->empty()) rewards.push_back(WeightedPick(*list, &Metagame::ChestReward::weight));
  }
  RemoveNoneRewardsFromChest(rewards);
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(rewards, false);
  return Screens::LoomwickView::Get()->ShowChestAnimation(origin, rewards, true);
}

}  // namespace LiveOps
