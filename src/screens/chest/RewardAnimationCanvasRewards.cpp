/*
 * Lays out a chest's rewards, pays out their doubling and prepares the jumps of their views into
 * two rows of slots. PrepareJumps chooses the places, builds one paused tween for each reward that
 * gets a slot, and only then grants and doubles the amount. A reward is doubled when
 * _giveDoubleRewards is set and the configuration allows its first item. Without a configured
 * offer nothing is doubled and no coins are added.
 */
#include <algorithm>

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/rewards/DoubleRewardsConfiguration.h"
#include "presentation/common/TransformExtensions.h"
#include "screens/chest/RewardAnimationCanvas.h"
#include "screens/economy/RewardView.h"

namespace Screens {

using namespace Engine;
using Metagame::BaseReward;
using Metagame::InventoryManager;
using Metagame::Rewards;

namespace {

constexpr int CoinsToDouble = 5;
constexpr std::size_t SlotsInRow = 4;

Record<Metagame::InventoryItemId> ItemToDouble(const std::string& itemKey) {
  const auto& offer = Metagame::GameConfiguration::Get().DoubleRewardsConfiguration;
  return offer ? offer->AllowedItem(itemKey) : Record<Metagame::InventoryItemId>();
}

void ShowSlot(const Rectangle& slot, bool shown) {
  slot.Object().SetActive(shown);
  slot.Object().Parent()->SetActive(shown);
}

}  // namespace

// While coins can be doubled every chest holds a few, so that the video is never for nothing.
void RewardAnimationCanvas::AddCoinsToRewards(Rewards& lines) const {
  const auto coins = ItemToDouble(Metagame::ConstantsLWK::COINS_KEY);
  if (!coins || InventoryManager::GetTotalAmountOfItemsInABaseRewardsList(coins, lines) > 0) return;
  // These 5 coins are granted at once. If the line is then doubled, PrepareJumps grants another 5
  // and the line reads 10.
  lines.push_back({{{coins, CoinsToDouble}}});
  InventoryManager::Current()->Grant(lines.back());
}

bool RewardAnimationCanvas::IsDoubled(const BaseReward& reward) const {
  return _giveDoubleRewards && ItemToDouble(reward.RewardContents.front().ItemIdToReward->ItemId);
}

// Each jump is built before its amount changes, since its view starts from the single amount and
// multiplies it itself. For 3 of an item, 3 more are granted and the line then says 6. Lines
// beyond the slots get no jump but are doubled all the same.
std::vector<Tween> RewardAnimationCanvas::PrepareJumps(Rewards& lines) {
  const std::vector<Box> slots = AdjustHorizontalLayoutGroup(std::min(lines.size(), targetPositions.size()));
  std::vector<Tween> jumps;
  for (std::size_t i = 0; i < lines.size(); ++i) {
    if (i < slots.size()) jumps.push_back(CreateRewardSequence(slots[i], lines[i]));
    if (!IsDoubled(lines[i])) continue;
    // Now and not after the count: the video has been watched, whatever becomes of the animation.
    InventoryManager::Current()->Grant(lines[i]);
    lines[i].RewardContents.front().RewardAmount *= 2;
  }
  return jumps;
}

std::vector<RewardAnimationCanvas::Box> RewardAnimationCanvas::AdjustHorizontalLayoutGroup(
    std::size_t count) {
  HideSlots();
  horizontalLayoutGroupAbove->Object().SetActive(count > SlotsInRow);
  horizontalLayoutGroupAbove->spacing = count < 2 * SlotsInRow ? NormalSpacing : FourRewardsSpacing;
  horizontalLayoutGroupBelow->spacing = count < SlotsInRow ? NormalSpacing : FourRewardsSpacing;

  // Five and six rewards are split 3 + 2 and 3 + 3. With 5, i = 3 gives slot 4 + 3 - 3 = 4, the
  // first of the row above, and slot 3 stays hidden.
  const std::size_t below = count == 5 || count == 6 ? 3 : SlotsInRow;
  std::vector<Box> slots;
  for (std::size_t i = 0; i < count; ++i) {
    slots.push_back(targetPositions.at(i < below ? i : SlotsInRow + i - below));
    slots.back()->Object().Parent()->SetActive(true);
  }
  // The places must be settled before CreateRewardSequence moves the slots, whose offsets are
  // measured from them.
  RebuildLayoutNow(verticalLayoutGroupParent->Box());
  return slots;
}

Tween RewardAnimationCanvas::CreateRewardSequence(Box slot, const BaseReward& reward) {
  LoomwickCommon::Extensions::TransformExtensions::DestroyChildren(slot->Object());
  auto& view = Screens::RewardView::Show(reward, slot->Object());
  view.Object().SetLocalScale(0.4f);
  // A world position, while the moves below end at anchored 0, the slot's rest in its own place.
  slot->Object().SetPosition(rewardStartPosition->Object().Position());

  const Tween jump = Sequence()
                         .AppendInterval(0.1f)
                         .AppendCallback(this, [slot] { ShowSlot(*slot, true); })
                         .Append(MoveAnchoredX(*slot, 0, jumpDuration).Ease(xCurve))
                         .Join(MoveAnchoredY(*slot, 0, jumpDuration).Ease(yCurve))
                         .Join(Scale(view.Object(), 1.5f, jumpDuration).Ease(Ease::OutBack));
  if (IsDoubled(reward)) jump.Append(view.MultiplyAmountWithAnimation(reward, 2, 0.5f, true));
  return jump.Pause();
}

void RewardAnimationCanvas::HideSlots() {
  for (const Box& slot : targetPositions)
    ShowSlot(*slot, false);
}

}  // namespace Screens
