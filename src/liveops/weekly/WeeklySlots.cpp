/*
 * Puts pooled reward views into slots and takes them out again. The slot itself is the only record
 * of what it holds: RewardIn searches its children, and Release returns what that finds, so an
 * empty slot is left alone.
 */
#include "liveops/weekly/WeeklySlots.h"

#include "metagame/inventory/InventoryManager.h"
#include "presentation/common/PoolManager.h"

namespace LiveOps::WeeklySlots {

using Loomwick::LWKPoolManager::Scripts::PoolManager;
using Screens::RewardView;

RewardView& ShowReward(Engine::Rectangle& slot, const Metagame::BaseReward& reward) {
  // Keeps the slot at one view, which Release relies on, as it returns just the one that RewardIn
  // finds.
  Release(slot);
  auto& view = PoolManager::InstantiatePooledObject<RewardView>(
      Metagame::InventoryManager::Current()->GetRewardViewPrefabFor(reward), &slot.Object());
  view.RectTransform()->Put(Engine::Place::Center(slot.Size()));
  view.SetupView(reward);
  return view;
}

RewardView* RewardIn(const Engine::Rectangle& slot) {
  return slot.Object().GetInChildren<RewardView>(true);
}

void Release(const Engine::Rectangle& slot) {
  if (RewardView* view = RewardIn(slot)) PoolManager::Return(*view);
}

void ShowSprite(Engine::Picture& picture, const Engine::Image& sprite) {
  picture.image = sprite;
  picture.SetEnabled(bool(sprite));
}

}  // namespace LiveOps::WeeklySlots
