/*
 * Fades the footer in and out; it takes input only when fully in.
 */
#pragma once

#include "engine/motion/Views.h"
#include "engine/ui/Group.h"

namespace LiveOps {

// Holds what stands below the board.
class JigsawFooter final : public Engine::Component {
 public:
  Engine::Ref<Engine::Group> canvasGroup;

  void FadeOut() {
    // Ends a fade-in still running, so that two fades don't pull at the same group.
    Engine::KillTweens(canvasGroup);
    canvasGroup->interactable = false;
    Engine::Fade(*canvasGroup, 0, 0.2f);
  }
  void FadeIn() {
    Engine::KillTweens(canvasGroup);
    Engine::Fade(*canvasGroup, 1, 0.2f).OnComplete(this, [this] { canvasGroup->interactable = true; });
  }
};

}  // namespace LiveOps
