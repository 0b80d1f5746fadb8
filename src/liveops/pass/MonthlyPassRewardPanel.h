#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Group.h"
#include "metagame/rewards/IRewardView.h"

namespace LiveOps {

// Dims the ladder for a moment, while a claimed reward rises from its card.
class MonthlyPassRewardPanel final : public Engine::Component {
 public:
  static constexpr float AnimationTiming = 0.2f;

  Engine::Ref<Engine::SceneObject> rewardPanel;
  Engine::Ref<Engine::Group> canvasGroup;

  void OnCreate() override;
  void Present(const Metagame::IRewardView& view);  // which leaves its card
  void Animate();

 private:
  Engine::Tween _sequence;
};

}  // namespace LiveOps
