#pragma once

#include <string>
#include <vector>

#include "engine/draw/Image.h"
#include "metagame/rewards/AnimationOrigin.h"
#include "presentation/common/AConfigurationScriptable.h"

namespace Screens {

// How the chest of one origin looks and moves. Durations in seconds.
struct RewardAnimationProperties {
  Metagame::AnimationOrigin animationOrigin = Metagame::AnimationOrigin::GENERIC_CHEST;
  std::string appearAnimationName = "appear", idleAnimationName = "idle";
  std::string openAnimationName = "open", idleOpenedAnimationName = "opened";
  float appearAnimationDuration = 0.5f;
  float openAnimationBeforeOpenDuration = 0.4f;  // until the rewards jump out
  float openAnimationAfterOpenDuration = 0.6f;
  Engine::Image picture;  // closed; its groups are the parts that the armature moves
  Engine::Color glow;     // of the light behind it
};
BOOST_DESCRIBE_STRUCT(RewardAnimationProperties, (),
                      (animationOrigin, appearAnimationName, idleAnimationName, openAnimationName,
                       idleOpenedAnimationName, appearAnimationDuration, openAnimationBeforeOpenDuration,
                       openAnimationAfterOpenDuration, picture, glow))

struct AllChestsRewardAnimationProperties : Presentation::AConfigurationScriptable {
  std::vector<RewardAnimationProperties> rewardAnimationProperties;

  // The first for that origin; nullptr when there is none.
  const RewardAnimationProperties* Find(Metagame::AnimationOrigin origin) const {
    for (const auto& properties : rewardAnimationProperties) {
      if (properties.animationOrigin == origin) return &properties;
    }
    return nullptr;
  }
};
BOOST_DESCRIBE_STRUCT(AllChestsRewardAnimationProperties, (Presentation::AConfigurationScriptable),
                      (rewardAnimationProperties))

}  // namespace Screens
