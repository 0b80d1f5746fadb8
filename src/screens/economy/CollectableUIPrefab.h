#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "screens/economy/ICollectableUI.h"

namespace Screens {

// A token's icon and how many were collected. Its template is "CollectableUI".
class CollectableUIPrefab : public Engine::Component, public ICollectableUI {
 public:
  Engine::Ref<Engine::Picture> collectableImage;
  Engine::Ref<Engine::Label> collectableAmount;

  void Setup(const Engine::Image& collectableIcon, int amountCollected, bool visible, bool preserveAspect);
  void Reveal() { SetVisible(true); }
  void UpdateAmount(int amount);  // 0 shows no number
  Engine::Ref<Engine::Picture> GetCollectableImage() const { return collectableImage; }

  Engine::SceneObject& Transform() const override { return Object(); }
  void OnShown() override {}
  void OnBeforeHide() override {}

 private:
  void SetVisible(bool visible);
};

}  // namespace Screens
