#include "liveops/renovation/RenovateHomeButton.h"

#include "engine/values/Format.h"
#include "liveops/renovation/RenovateController.h"
#include "metagame/time/AppTime.h"
#include "presentation/localization/LocalizationController.h"

namespace LiveOps {

RenovateController& RenovateHomeButton::Renovation() const {
  return Controller<RenovateController>();
}

void RenovateHomeButton::HasInternetConnection(bool isConnected) {
  CollectingShowButton::HasInternetConnection(isConnected);
  SetWaitingStart(Renovation().Data().waitingStart);
}

// A locked event has no period that could have ended.
void RenovateHomeButton::UpdateTimeRemaining(const std::string& text) {
  if (!Renovation().IsLocked()) return CollectingShowButton::UpdateTimeRemaining(text);
  const std::string level =
      Brisoka::Localization::Core::LocalizationController::Get("lwk_renovate_locked", "Level {0}");
  CollectingShowButton::UpdateTimeRemaining(
      Engine::Text::Format(level, Renovation().Properties().minimumLevel));
}

void RenovateHomeButton::SetWaitingStart(bool show) {
  attentionIcon->SetActive(show && Metagame::AppTime::Get().OnlineTimeConnected() &&
                           !Renovation().IsLocked());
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
  float height = apart * static_cast<float>(_itemNoWithAmount.size() - 1) / 2;
  const Engine::Tween flights = Engine::Sequence();
  for (const auto& [step, amount] : _itemNoWithAmount) {
    flights.Insert(0, FlyIn(Renovation().Content().GetSprite(step), amount, {0, height}));
    height -= apart;
  }
  ForgetTokens();
  if (!Object().IsActive()) flights.Complete();  // its column has no room for it: nobody need wait
  co_await flights.Ended();
  if (!IsDestroyed()) CheckForAttentionIcon();
}

}  // namespace LiveOps
