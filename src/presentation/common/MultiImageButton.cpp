/*
 * Fades the graphics listed in MultiImageTargetGraphics to the tint of the button's state; without
 * that component nothing is tinted.
 */
#include "presentation/common/MultiImageButton.h"

namespace Presentation {

void MultiImageButton::ShowState(Engine::ControlState state, bool instant) {
  // Looked up until found, then kept.
  if (!_graphics) {
    _graphics = Get<MultiImageTargetGraphics>();
  }
  if (!_graphics) {
    return;
  }
  for (const auto& graphic : _graphics->GetTargetGraphics()) {
    if (graphic) {
      graphic->FadeTint(colors.Of(state), instant ? 0 : colors.fadeDuration);
    }
  }
}

}  // namespace Presentation
