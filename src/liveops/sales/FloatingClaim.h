#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

// The rewards of an offer that was taken: they pop up side by side around its object, and float away. Only
// show; they are granted before.
class FloatingClaim final : public Engine::Component {
 public:
  float rewardSize = 130;
  float peakScale = 1.1f, restScale = 1;

  Engine::Tween PopUp(const Metagame::Rewards& rewards);  // a sequence, one after the other
  // They move over to `parent`, so that they outlive the offer.
  void FloatAway(Engine::SceneObject& parent);
  float SecondsUntilAllFloat() const;

 private:
  std::vector<Engine::Ref<Engine::SceneObject>> _floatingRewards;
};

}  // namespace LiveOps
