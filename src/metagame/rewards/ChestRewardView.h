#pragma once

#include "engine/ui/Picture.h"
#include "metagame/rewards/IRewardView.h"

namespace Metagame {

// A closed chest that stands for whatever is in it.
class ChestRewardView final : public Engine::Component, public IRewardView {
 public:
  Engine::Ref<Engine::Picture> chestImage;

  Engine::SceneObject& Transform() const override { return Object(); }
  void SetupView(const BaseReward&) override {}
  void UpdateChestImage(const Engine::Image& sprite) {
    if (sprite) chestImage->image = sprite;
  }
};

}  // namespace Metagame
