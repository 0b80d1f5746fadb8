#pragma once

#include <optional>

#include "engine/motion/Tween.h"
#include "engine/ui/Rectangle.h"

namespace Screens {

// The advertisement below a popup. The popup steps up as far as it must, so that none of its buttons is
// covered.
class BottomMrec final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> panel;  // in the middle of the screen

  void Show();
  void Hide();
  void LateUpdate() override;

 private:
  std::optional<float> _step;  // none while the popup is closed
  Engine::Tween _stepping;
};

}  // namespace Screens
