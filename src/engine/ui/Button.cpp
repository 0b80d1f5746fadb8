/*
 * Clicks from the pointer and from code go through one interactable check before onClick is
 * raised.
 */
#include "engine/ui/Button.h"

namespace Engine {

void Button::Click() {
  if (IsInteractable()) {
    onClick();
  }
}

void Button::OnPointerClick(const PointerEvent&) {
  Click();
}

}  // namespace Engine
