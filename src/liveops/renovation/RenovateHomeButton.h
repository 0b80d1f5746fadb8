#pragma once

#include "engine/base/OrderedMap.h"
#include "liveops/cycle/CycleShowButton.h"

namespace LiveOps {

class RenovateController;

// Shows the theme's icon. After a level, one stack of tokens a step flies in.
class RenovateHomeButton final : public CycleShowButton {
 public:
  Engine::Ref<Engine::SceneObject> claimIcon;
  float multipleTokensPadding = 10;

  void UpdateButtonImageBasedOnEvent();
  void CheckForAttentionIcon();

  void SetWillAnimateAndCollectablesAmount(int step, int amount);
  void ForgetTokens() { _itemNoWithAmount.clear(); }
  Engine::Task<void> AnimateSynchronous() override;

 private:
  RenovateController& Renovation() const;

  Engine::OrderedMap<int, int> _itemNoWithAmount;  // waiting to fly, by step type
};

}  // namespace LiveOps
