/*
 * Narrows what parents hand down: alphas multiply, and a switch that is off stays off below unless
 * a group ignores its parents.
 */
#include "engine/ui/Group.h"

namespace Engine {

void Group::HandDown(Inherited& below) const {
  if (ignoresParents) {
    below.alpha = 1;
    below.interactable = below.looksInteractable = below.blocksTouches = true;
  }
  below.alpha *= Clamp01(alpha);
  below.interactable &= interactable;
  // Without greysControls they stop reacting but keep their look.
  below.looksInteractable &= interactable || !greysControls;
  below.blocksTouches &= blocksTouches;
}

}  // namespace Engine
