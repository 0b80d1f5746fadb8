/*
 * Repaints the face, side and label of a button when its colour has to change. BeforeDraw compares
 * the wanted colour with the one last shown, so a new `color` or control state needs no call to
 * Show, but a new radius or rim does.
 */
#include "kit/ButtonPaint.h"

#include "kit/Basics.h"

namespace Kit {

using namespace Engine;

Color ButtonPaint::Wanted() const {
  auto* control = Get<Control>();
  return greys && control->State() == ControlState::Disabled ? Sleeping : color;
}

void ButtonPaint::Show() {
  _shown = Wanted();
  Color dark = Mix(_shown, Night, 0.5f);
  if (face) {
    face->SetArt({.color = _shown, .radius = radius, .side = 0, .rim = rim});
  }
  if (side) {
    side->SetArt({.color = dark, .radius = radius, .side = 0, .rim = 0});
  }
  if (label) {
    WriteOn(*label, _shown);
    // WriteOn keeps the alpha it finds, so it is set anew after it.
    label->color.a = _shown == color ? 1 : 0.6f;
  }
}

void ButtonPaint::BeforeDraw(bool) {
  if (_shown != Wanted()) {
    Show();
  }
}

}  // namespace Kit
