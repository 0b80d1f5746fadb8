/*
 * Picks the reward for a tournament rank and turns a list of rewards into the flags and amounts
 * that a tooltip shows. Both work only on what they are given, apart from the inventory manager,
 * which supplies the item behind each reward line.
 */
#include "liveops/common/MiniGameRewardCalculator.h"

#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"

namespace LiveOps {

using Metagame::Rewards;

// Rank 2 is still third place, 3 to 9 share the top ten reward, and from 10 on it is
// participation. The result refers into `rewards`, so that must outlive it.
const Rewards& MiniGameRewardCalculator::CalculateTournamentReward(int rank,
                                                                   const TournamentRewards& rewards) {
  if (rank == 0) return rewards.tournamentRewardInfoFirstPlace;
  if (rank == 1) return rewards.tournamentRewardInfoSecondPlace;
  if (rank == 2) return rewards.tournamentRewardInfoThirdPlace;
  return rank < 10 ? rewards.tournamentRewardInfoTopTen : rewards.tournamentRewardInfoParticipation;
}

TooltipDescriptions MiniGameRewardCalculator::CalculateDescription(const Rewards& rewards) {
  using Keys = Metagame::ConstantsLWK;
  TooltipDescriptions tooltip;
  for (const Metagame::BaseReward& reward : rewards) {
    // front() on an empty list would be undefined.
    if (reward.RewardContents.empty()) continue;
    const Metagame::RewardContents& line = reward.RewardContents.front();
    const auto* item = Metagame::InventoryManager::Current()->TryGetItemById(line.ItemIdToReward->ItemId);
    // Fills one place of the tooltip if the item has this key; an unknown item matches none.
    // Amounts aren't added up: of two coin rewards of 50 and 100, the tooltip says 100.
    const auto note = [&](const char* key, bool& has, std::string& amount, bool* isUnlimited = nullptr) {
      if (!item || item->ItemKey != key) return;
      has = true;
      amount = std::to_string(line.RewardAmount);
      if (isUnlimited) *isUnlimited = line.ItemIdToReward->IsUnlimited;
    };
    note(Keys::COINS_KEY, tooltip.HasCoins, tooltip.CoinsAmount);
    note(Keys::POWERUP1_KEY, tooltip.HasPowerUp1, tooltip.PowerUp1Amount);
    note(Keys::LIVES_KEY, tooltip.HasUnlimitedLives, tooltip.UnlimitedLivesAmount);
    note(Keys::POWERUP3_KEY, tooltip.HasPowerUp3, tooltip.PowerUp3Amount);
    note(Keys::POWERUP2_KEY, tooltip.HasPowerUp2, tooltip.PowerUp2Amount);
    note(Keys::FREEZE_KEY, tooltip.HasFreeze, tooltip.Freeze2Amount);
    note(Keys::BOOSTER1_KEY, tooltip.HasBooster1, tooltip.Booster1Amount, &tooltip.IsBooster1Unlimited);
    note(Keys::BOOSTER2_KEY, tooltip.HasExtraTime, tooltip.ExtraTimeAmount, &tooltip.IsExtraTimeUnlimited);
  }
  return tooltip;
}

}  // namespace LiveOps
