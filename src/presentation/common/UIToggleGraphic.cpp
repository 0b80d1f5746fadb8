/*
 * Enables one of a toggle's two graphics and disables the other, at the start and on each change.
 */
#include "presentation/common/UIToggleGraphic.h"

namespace Presentation {

void UIToggleGraphic::OnStart() {
  if (!toggle) {
    toggle = Need<Engine::Toggle>();
  }
  // Shows the state that the toggle starts with, before any change is reported.
  OnToggle(toggle->IsOn());
  toggle->onChange.Add(this, &UIToggleGraphic::OnToggle);
}

void UIToggleGraphic::OnToggle(bool on) {
  toggle->target->SetEnabled(!on);
  toggle->check->SetEnabled(on);
}

}  // namespace Presentation
