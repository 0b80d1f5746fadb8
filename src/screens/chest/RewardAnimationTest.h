#pragma once

#include "core/singletons/SingletonMonoBehaviour.h"
#include "metagame/rewards/AnimationOrigin.h"
#include "metagame/rewards/BaseReward.h"

namespace Screens {

class RewardAnimationCanvas;

// For testers: plays the presentations with rewards that are only shown.
class RewardAnimationTest final
    : public QuillonCore::Utilities::Singletons::SingletonMonoBehaviour<RewardAnimationTest> {
 public:
  Engine::Ref<RewardAnimationCanvas> rewardAnimationCanvas;
  Metagame::Rewards rewards;
  Metagame::BaseReward WeeklyChallengeReward;

  void TestChest(Metagame::AnimationOrigin origin);
  void TestWeeklyReward();  // needs the weekly challenge's banner
};

}  // namespace Screens
