/*
 * Plays the chest and weekly presentations on demand, without waiting for their end. The weekly
 * one takes the view that the banner shows now and names a next reward, so that a new view flies
 * back into its place.
 */
#include "screens/chest/RewardAnimationTest.h"

#include "engine/base/Log.h"
#include "engine/objects/Scenes.h"
#include "screens/chest/RewardAnimationCanvas.h"
#include "screens/chest/WeeklyRewardAnimationCanvas.h"
#include "screens/economy/RewardView.h"
#include "screens/home/IWeeklyAnimation.h"

namespace Screens {

void RewardAnimationTest::TestChest(Metagame::AnimationOrigin origin) {
  rewardAnimationCanvas->ShowChestAnimation(origin, rewards).Detach();
}

void RewardAnimationTest::TestWeeklyReward() {
  const auto* banner = dynamic_cast<Engine::Component*>(Engine::Scenes::Find<IWeeklyAnimation>());
  auto* view = banner ? banner->Object().GetInChildren<Screens::RewardView>() : nullptr;
  // Null without a banner as well as when the banner holds no view.
  if (!view) {
    Engine::Log::Warning("No weekly banner shows a reward.", "RewardAnimationTest");
    return;
  }
  Engine::Scenes::Find<WeeklyRewardAnimationCanvas>()
      ->ShowAnimation(view, view->Object().Parent(), {false, WeeklyChallengeReward})
      .Detach();
}

}  // namespace Screens
