/*
 * Flies the newly won stars into the chest as one item with their number on it, then fills the
 * bar.
 */
#include "liveops/chests/StarChestHomeButton.h"

#include <utility>

namespace LiveOps {

Engine::Task<void> StarChestHomeButton::AnimateSynchronous() {
  // With 12 shown and 15 counted, the item reads 3.
  const int won = CurrentValue() - CurrentAmount;
  // The flag is cleared first, so a call that finds nothing won uses up the pending animation as
  // well.
  if (!std::exchange(WillAnimate, false) || won <= 0) co_return;
  auto& item = Engine::Instantiate<CollectedItemAnimationHomeScreen>(collectedItemAnimationPrefab, &Object());
  item.Setup(collectableImage, {}, startTarget->Object().Position());
  item.UpdateText(std::to_string(won));
  const Engine::Tween sequence = item.Fly(*endTarget, timings);
  // The item is destroyed when the sequence is killed, so it stays alive through the bar's filling
  // and the short pause.
  sequence.Append(FillBar()).AppendInterval(0.1f).OnKill(&item, [&item] { Engine::Destroy(&item.Object()); });
  co_await sequence.Ended();
}

}  // namespace LiveOps
