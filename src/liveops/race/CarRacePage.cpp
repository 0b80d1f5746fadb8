#include "liveops/race/CarRacePage.h"

#include "engine/ui/Widget.h"
#include "liveops/race/CarRaceController.h"
#include "metagame/rewards/RewardView.h"

namespace LiveOps {

bool CarRacePage::CanBeShown() const {
  const auto race = CarRaceController::Get();
  return race && race->RaceStarted() && race->GetCastProperties().resetOnLoss;
}

void CarRacePage::Setup(const Collectables&) {
  const Metagame::Rewards& rewards = CarRaceController::Get()->GetNextRewards();
  const bool many = rewards.size() > 3;
  lessThanThreeRewardsVisuals->SetActive(!many);
  moreThanThreeRewardsVisuals->SetActive(many);

  Engine::SceneObject& holder = many ? *moreThanThreeRewardsParent : *lessThanThreeRewardsParent;
  for (Engine::SceneObject* old : std::vector(holder.Children()))
    Engine::DestroyNow(old);
  for (const Metagame::BaseReward& reward : rewards) {
    auto& slot = Engine::AddWidget<Engine::Rectangle>(holder, "Reward", Engine::Place::Center(rewardSize));
    Metagame::RewardView::Show(reward, slot.Object());
  }
}

}  // namespace LiveOps
