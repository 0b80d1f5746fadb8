#include "liveops/gems/GemChallengeRewardManager.h"

#include "liveops/common/NoneRewards.h"
#include "metagame/DataManager.h"
#include "metagame/home/LoomwickView.h"

namespace LiveOps {

Engine::Task<Metagame::Rewards> GemChallengeRewardManager::ShowVisualReward(Screens::AnimationOrigin origin,
                                                                            const GemChest& gemChest) {
  Metagame::Rewards rewards;
  for (const auto* list : {&gemChest.coins, &gemChest.powerUps, &gemChest.boosters}) {
    if (!list->empty()) rewards.push_back(WeightedPick(*list, &Metagame::ChestReward::weight));
  }
  RemoveNoneRewardsFromChest(rewards);
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(rewards, false);
  return Metagame::LoomwickView::Get()->ShowChestAnimation(origin, rewards, true);
}

}  // namespace LiveOps
