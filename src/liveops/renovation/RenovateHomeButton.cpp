/*
 * Gathers token amounts by step and flies them into the button together, then brings the claim
 * icon up to date.
 */
#include "liveops/renovation/RenovateHomeButton.h"

#include "liveops/renovation/RenovateController.h"

namespace LiveOps {

RenovateController& RenovateHomeButton::Renovation() const {
  return Controller<RenovateController>();
}

void RenovateHomeButton::UpdateButtonImageBasedOnEvent() {
  buttonIcon->image = Renovation().Content().EventIcon();
}

void RenovateHomeButton::CheckForAttentionIcon() {
  claimIcon->SetActive(
      std::ranges::any_of(Renovation().StepsOfTier(), &RenovateTierStepSaveData::IsClaimable));
}

void RenovateHomeButton::SetWillAnimateAndCollectablesAmount(int step, int amount) {
  if (amount > 0) _itemNoWithAmount[step] += amount;
}

Engine::Task<void> RenovateHomeButton::AnimateSynchronous() {
  if (_itemNoWithAmount.empty()) co_return;
  const float apart = collectedItemAnimationPrefab.Get<Engine::Rectangle>()->Height() + multipleTokensPadding;
  // Centres the column around height 0: three stacks that are 50 apart get 50, 0 and -50.
  float height = apart * static_cast<float>(_itemNoWithAmount.size() - 1) / 2;
  const Engine::Tween flights = Engine::Sequence();
  for (const auto& [step, amount] : _itemNoWithAmount) {
    flights.Insert(0, FlyIn(Renovation().Content().GetSprite(step), amount, {0, height}));
    height -= apart;
  }
  // The flights already have their amounts, so a second call during the wait finds nothing to fly
  // again.
  ForgetTokens();
  if (!Object().IsActive()) flights.Complete();  // its column has no room for it: nobody need wait
  co_await flights.Ended();
  // The button may have been destroyed during the wait.
  if (!IsDestroyed()) CheckForAttentionIcon();
}

}  // namespace LiveOps
