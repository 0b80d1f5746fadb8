#pragma once

#include "engine/ui/Rectangle.h"

namespace Screens {

// The advertisement below a popup. The popup steps up as far as it must, so that none of its buttons is
// covered.
class BottomMrec final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> panel;  // in the middle of the screen

  void Show();
  void Hide();
};

}  // namespace Screens
