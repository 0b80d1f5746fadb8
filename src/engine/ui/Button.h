#pragma once

#include "engine/base/Callback.h"
#include "engine/ui/Control.h"

namespace Engine {

class Button : public Control, public IPointerClick {
 public:
  CallbackList<> onClick;

  // As if the player had pressed it; nothing happens when it is not interactable.
  void Click();
  void OnPointerClick(const PointerEvent& event) override;
};

}  // namespace Engine
