#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/objects/SceneObject.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

// Rewards side by side, as children of its object, whose layout places them.
class RewardList final : public Engine::Component {
 public:
  Engine::Vector2 rewardSize{140, 140};

  void Show(const Metagame::Rewards& rewards) { Fill(Object(), rewards, rewardSize); }
  // In place of the children that the parent has.
  static void Fill(Engine::SceneObject& parent, const Metagame::Rewards& rewards, Engine::Vector2 size);
};

}  // namespace LiveOps
