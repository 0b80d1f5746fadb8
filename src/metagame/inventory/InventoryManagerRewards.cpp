/*
 * Turns reward lists into changes to the player's items, and into the icons, prefabs and amount
 * texts that show them. Granting, totals and grouping first flatten the rewards into plain lines,
 * each with an item id and an amount, so it doesn't matter which reward a line came from. Granting
 * then runs in two passes: the items change silently first, and listeners hear of it afterwards.
 * Grouping goes the other way and builds rewards of one line each out of the flat lines.
 */
#include <algorithm>

#include "engine/motion/Tween.h"
#include "engine/values/Text.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/rewards/RewardViewDatabase.h"

namespace Metagame {
namespace {

using Lines = std::vector<RewardContents>;

// Appends to the list passed in, so a caller can chain two reward lists and keep the first one's
// lines in front.
Lines LinesOf(const Rewards& rewards, Lines lines = {}) {
  for (const BaseReward& reward : rewards) {
    lines.insert(lines.end(), reward.RewardContents.begin(), reward.RewardContents.end());
  }
  return lines;
}

// Keeps the lines whose id is in the list, in their old order. An empty id list leaves nothing.
Lines LinesWith(const std::vector<InventoryManager::ItemId>& ids, const Rewards& rewards) {
  Lines lines = LinesOf(rewards);
  std::erase_if(lines, [&](const RewardContents& line) {
    return std::find(ids.begin(), ids.end(), line.ItemIdToReward) == ids.end();
  });
  return lines;
}

// Sums lines with the same id, in the order in which the ids first appear: 2 of A, 1 of B and 3 of
// A become 5 of A and 1 of B. Every group is made with exactly one line, which is why index 0 can
// be read without a check.
Rewards Grouped(const Lines& lines) {
  Rewards groups;
  for (const RewardContents& line : lines) {
    const auto group = std::find_if(groups.begin(), groups.end(), [&](const BaseReward& one) {
      return one.RewardContents[0].ItemIdToReward == line.ItemIdToReward;
    });
    if (group == groups.end()) {
      groups.push_back({{line}});
    } else {
      group->RewardContents[0].RewardAmount += line.RewardAmount;
    }
  }
  // Judged on the sums and not line by line, so -2 and 3 of one item still leave a group of 1.
  std::erase_if(groups, [](const BaseReward& group) { return group.RewardContents[0].RewardAmount < 1; });
  return groups;
}

}  // namespace

void InventoryManager::Grant(const Rewards& rewards, bool updateCoinsAmountOnUI) {
  struct Change {
    GameInventoryItem& item;
    bool isUnlimited;
  };
  std::vector<Change> changes;
  for (const auto& [id, amount] : LinesOf(rewards)) {
    GameInventoryItem* item = TryGetItemById(id->ItemId);
    // Lines for unknown items are skipped, and so is the VIP promo item unless its line is an
    // unlimited one.
    if (!item || (!id->IsUnlimited && item->ItemKey == ConstantsLWK::VIP_PROMO_KEY)) continue;
    if (id->IsUnlimited) {
      // For an unlimited line the amount means minutes.
      item->ChangeUnlimitedItem(Engine::TimeSpan::FromMinutes(amount), false);
    } else {
      item->ChangeBy(amount, false);
      item->Save();
    }
    changes.push_back({*item, id->IsUnlimited});
  }
  // By now every item has its new state, so a listener that reads another item sees the whole
  // grant. With updateCoinsAmountOnUI off, coins skip the amount event but still reach
  // TellOfChange.
  for (const auto& [item, isUnlimited] : changes) {
    if (isUnlimited) {
      item.OnItemUnlimitedStateChanged.Invoke(item.IsOn(), &item);
    } else if (item.ItemKey != ConstantsLWK::COINS_KEY || updateCoinsAmountOnUI) {
      item.InvokeOnItemAmountChanged();
    }
    TellOfChange(item);
  }
}

const RewardAssetReferenceScriptable& InventoryManager::GetRewardReferenceFor(
    const BaseReward& reward) const {
  return _rewardViews.GetRewardPrefabFor(reward.RewardContents);
}

Engine::Image InventoryManager::GetRewardIconFor(const BaseReward& reward) const {
  return GetRewardReferenceFor(reward).Icon();
}

Engine::ObjectTemplate InventoryManager::GetRewardViewPrefabFor(const BaseReward& reward) const {
  return GetRewardReferenceFor(reward).rewardViewPrefab;
}

std::string InventoryManager::GetAmountForRewardFormattedText(const BaseReward& reward) const {
  std::vector<std::string> amounts;
  for (const auto& [id, amount] : reward.RewardContents)
    amounts.push_back(Item(id->ItemId).GetAmountForRewardFormatted(id->IsUnlimited, amount));
  return Engine::Text::Join(" + ", amounts);
}

Engine::Tween InventoryManager::GetAmountForRewardedFormattedAnimation(const BaseReward& reward,
                                                                       Engine::Label& target,
                                                                       int previousAmount,
                                                                       float duration) const {
  // Only the first line is animated, unlike the formatted text, which joins them all.
  const auto& [id, amount] = reward.RewardContents.at(0);
  return Item(id->ItemId)
      .GetAmountForRewardedFormattedAnimation(id->IsUnlimited, target, amount, previousAmount, duration);
}

int InventoryManager::GetTotalAmountOfItemsInABaseRewardsList(const ItemId& id, const Rewards& rewards) {
  int total = 0;
  for (const auto& [lineId, amount] : LinesOf(rewards)) {
    // The line's id is resolved to its constant key before comparing, so the id passed in must
    // already carry that key. The overload for several ids compares the ids directly.
    if (Current()->GetConstantItemKey(lineId->ItemId) == id->ItemId) total += amount;
  }
  return total;
}

int InventoryManager::GetTotalAmountOfItemsInABaseRewardsList(const std::vector<ItemId>& ids,
                                                              const Rewards& rewards) {
  int total = 0;
  for (const RewardContents& line : LinesWith(ids, rewards))
    total += line.RewardAmount;
  return total;
}

Rewards InventoryManager::GroupItemsInABaseRewardsList(const std::vector<ItemId>& idsToKeep,
                                                       const Rewards& rewards) {
  return Grouped(LinesWith(idsToKeep, rewards));
}

Rewards InventoryManager::GroupTwoBaseRewardsLists(const Rewards& a, const Rewards& b) {
  return Grouped(LinesOf(b, LinesOf(a)));
}

}  // namespace Metagame
