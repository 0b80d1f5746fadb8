#pragma once

#include <utility>
#include <vector>

#include "core/singletons/SingletonMonoBehaviour.h"
#include "engine/draw/ParticleEmitter.h"
#include "metagame/rewards/BaseReward.h"
#include "screens/flights/RewardAnimationComponent.h"

namespace Screens {

class RewardsTargetAnimation;

// Lets rewards pop up above a play button and drop onto it. It only shows: they were granted before.
class RewardsAnimationController final
    : public QuillonCore::Utilities::Singletons::SingletonMonoBehaviour<RewardsAnimationController> {
 public:
  AnimationTimingProperties appearTimings{0.45f, Engine::Ease::OutBack};
  Engine::ObjectTemplate appearParticles;
  AnimationTimingProperties moveUpTimings{0.35f, Engine::Ease::InOutSine};
  float moveUpValue = 60;  // reference units
  AnimationTimingProperties moveDownTimings{0.28f, Engine::Ease::InQuad};
  int timeBetweenItems = 50, timeBetweenRows = 50;                   // milliseconds
  std::vector<Engine::Ref<Engine::ParticleEmitter>> finalParticles;  // for one, two, and more icons
  Metagame::Rewards debugRewards;

  // One target a destination; a second one is an ArgumentError.
  void AddAnimationTarget(Engine::SceneObject& destination, RewardsTargetAnimation& targetAnimation);

  // An icon a reward, so group them first. Reversed, they rise from the destination.
  Engine::Task<void> TravelRewardsToDestination(Engine::SceneObject& destination, Metagame::Rewards rewards,
                                                bool fadeOutRewards, bool reverseDestination);
  void TestRewardsOnHome();

 private:
  using Icons = std::vector<Engine::Ref<RewardAnimationComponent>>;

  RewardsTargetAnimation* TargetOf(Engine::SceneObject& destination) const;
  static Icons LineUp(const Metagame::Rewards& rewards, RewardsTargetAnimation& target);
  Engine::Task<void> PopUp(Icons icons);
  Engine::Task<void> Drop(Icons icons, RewardAnimationComponent::Way way);
  Engine::ParticleEmitter* GreetingFor(std::size_t iconCount) const;

  std::vector<std::pair<Engine::Ref<Engine::SceneObject>, Engine::Ref<RewardsTargetAnimation>>>
      _animationReferences;
};

}  // namespace Screens
