#pragma once

#include "engine/ui/Picture.h"
#include "metagame/rewards/IRewardView.h"

namespace Screens {

// A closed chest that stands for whatever is in it.
class ChestRewardView final : public Engine::Component, public Metagame::IRewardView {
 public:
  Engine::Ref<Engine::Picture> chestImage;

  Engine::SceneObject& Transform() const override { return Object(); }
  void SetupView(const Metagame::BaseReward&) override {}
  void UpdateChestImage(const Engine::Image& sprite) {
    if (sprite) chestImage->image = sprite;
  }
};

}  // namespace Screens
