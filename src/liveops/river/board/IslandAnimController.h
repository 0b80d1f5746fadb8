/*
 * Sinks or raises an island through two opposite animator triggers and remembers which was asked
 * for last.
 */
#pragma once

#include "engine/motion/Animator.h"
#include "engine/objects/Ref.h"

namespace LiveOps {

class IslandAnimController final : public Engine::Component {
 public:
  Engine::Ref<Engine::Animator> anim;
  Engine::Ref<Engine::SceneObject> chest;  // may be absent
  bool isSinked = false;

  void Sink() { Trigger(true); }
  void Surface() { Trigger(false); }
  void Toggle() { Trigger(!isSinked); }
  void ToggleChest(bool shown) {
    if (chest) chest->SetActive(shown);
  }

 private:
  void Trigger(bool sink) {
    isSinked = sink;
    // A trigger stays set until it is used, so a leftover opposite one could undo this move.
    anim->ResetTrigger(sink ? "Surface" : "Sink");
    anim->SetTrigger(sink ? "Sink" : "Surface");
  }
};

}  // namespace LiveOps
