#pragma once

#include "engine/base/Callback.h"
#include "engine/ui/Button.h"
#include "presentation/common/DraggableElement.h"

namespace Presentation {

// A button that can be pushed aside but never off the screen.
class DraggableButton final : public DraggableElement {
 public:
  Engine::Ref<Engine::Button> button;

  Engine::Ref<Engine::Button> Button() const { return button; }
  void SetOnClick(Engine::Callback<> action);  // in place of the last one
  Engine::Vector3 RestrictPositionToScreen(Engine::Vector3 position) const override;
  void OnStart() override;

 private:
  void Click();
  void StayOnScreen();

  Engine::Callback<> _onClick;
};

}  // namespace Presentation
