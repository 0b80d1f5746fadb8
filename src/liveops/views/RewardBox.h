#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Rectangle.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

// A bubble that shows what a gift holds, until the player presses somewhere else.
class RewardBox final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> box;     // its pivot is the tip of the pointer
  Engine::Ref<Engine::Rectangle> bubble;  // slides sideways to stay on the screen
  Engine::Ref<Engine::SceneObject> rewardsParent;
  Engine::Vector2 rewardSize{150, 150};
  float padding = 30;
  float closingSeconds = 0.2f;

  // Pointing at the target's upper or lower edge, whichever faces the bubble.
  void Show(const Metagame::Rewards& rewards, const Engine::Rectangle& target);
  void ShowAsFilled(const Engine::Rectangle& target);  // with what its owner shows below `rewardsParent`
  void Hide();
  bool IsOpen() const { return _isOpen; }

  void Update() override;
  void OnDisable() override;

 private:
  void PointAt(const Engine::Rectangle& target);

  Engine::Tween _motion;
  bool _isOpen = false;
};

}  // namespace LiveOps
