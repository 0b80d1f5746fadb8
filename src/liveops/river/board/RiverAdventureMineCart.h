#pragma once

#include "engine/motion/Tween.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

class RiverAdventureController;

// Rolls out of its mine and back, and pays a little to whoever taps it, once an hour.
class RiverAdventureMineCart final : public Engine::Component {
 public:
  Engine::Ref<RiverAdventureController> controller;
  Engine::ObjectTemplate coinPrefab;
  Engine::Ref<Engine::SceneObject> mineCart, shownPosition, hidePosition;
  Engine::Ref<Engine::Button> myButton;
  Metagame::Rewards newListRewards;

  void OnCreate() override { myButton->onClick.Add(this, &RiverAdventureMineCart::GetCoin); }
  void OnEnable() override;
  void OnDisable() override { _rolling.Kill(); }

 private:
  Engine::Tween RollTo(const Engine::SceneObject& place) const;
  void RollOut(float delay);
  void RollInAfterDelay();
  void GetCoin();
  void TossCoin();

  Engine::Tween _rolling;
};

}  // namespace LiveOps
