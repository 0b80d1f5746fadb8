#pragma once

#include "engine/objects/Ref.h"
#include "engine/ui/Group.h"

namespace LiveOps {

// Begins unseen and lets touches through.
class MiniGameGiftPopup : public Engine::Component {
 public:
  Engine::Ref<Engine::Group> canvasGroup;

  void OnCreate() override {
    canvasGroup->alpha = 0;
    canvasGroup->interactable = canvasGroup->blocksTouches = false;
  }
};

}  // namespace LiveOps
