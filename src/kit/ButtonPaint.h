#pragma once

#include "engine/ui/Control.h"
#include "engine/ui/Label.h"
#include "kit/Colors.h"
#include "kit/Solid.h"

namespace Kit {

// Paints what can be pressed: in its colour, and grey while it can't be.
class ButtonPaint final : public Engine::Widget {
 public:
  Color color = Go;
  bool greys = true;  // off for a button that is only ever locked for a moment
  float radius = 48, rim = 8;
  Engine::Ref<Solid> face, side;
  Engine::Ref<Engine::Label> label;

  void Show();
  void BeforeDraw(bool interactable) override;

 private:
  Color Wanted() const;

  Color _shown{0, 0, 0, 0};
};

}  // namespace Kit
