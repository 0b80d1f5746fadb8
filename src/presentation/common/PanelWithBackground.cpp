/*
 * Shows and hides a background along with what BasePanel does, depending on the animation type.
 * For Fade the background keeps its full colour and the canvas group starts transparent; for None
 * it changes at once; for the other types its own alpha is faded beside the panel's motion.
 * Without a background, all is left to BasePanel.
 */
#include "presentation/common/PanelWithBackground.h"

#include "engine/motion/Views.h"

namespace LoomwickCommon::Panels {

void PanelWithBackground::OnCreate() {
  BasePanel::OnCreate();
  if (!background) {
    return;
  }
  // Read before the colour is made transparent below, or the original alpha would be lost.
  _defaultBackgroundColor = background->color;
  if (openAnimation != AnimationType::Fade) {
    const Engine::Color color = DefaultBackgroundColor();
    background->color = startDisabled ? color.WithAlpha(0) : color;
  } else if (startDisabled) {
    canvasGroup->alpha = 0;
  }
  background->Object().SetActive(!startDisabled);
}

void PanelWithBackground::ShowPanel(float duration, bool showBackground, Engine::Callback<> callback) {
  // Comes before the background is switched on, because the fade of an earlier HidePanel switches
  // it off when complete.
  EndMotions();
  if (openAnimation == AnimationType::Fade && background) {
    background->color = DefaultBackgroundColor();
    background->Object().SetActive(showBackground);
  }
  BasePanel::ShowPanel(duration, showBackground, std::move(callback));
  if (!background) {
    return;
  }
  if (openAnimation == AnimationType::None) {
    background->color = DefaultBackgroundColor();
    background->Object().SetActive(true);
  } else if (openAnimation != AnimationType::Fade && showBackground) {
    // Fades to the alpha of the chosen colour, not to 1: a background set to 0.6 stops at 0.6.
    Run(Engine::Fade(*background, DefaultBackgroundColor().a, MoveSeconds(duration)));
    background->Object().SetActive(true);
  }
}

void PanelWithBackground::HidePanel(Engine::Callback<> callback, float duration) {
  BasePanel::HidePanel(std::move(callback), duration);
  if (!background) {
    return;
  }
  if (closeAnimation == AnimationType::Fade) {
    background->Object().SetActive(false);
  } else if (closeAnimation == AnimationType::None) {
    background->color = DefaultBackgroundColor().WithAlpha(0);
    background->Object().SetActive(false);
  } else {
    const Engine::Tween fade = Engine::Fade(*background, 0, MoveSeconds(duration));
    // Switched off only once the fade is done, or it would vanish at the start.
    fade.OnComplete(this, [this] { background->Object().SetActive(false); });
    Run(fade);
  }
}

}  // namespace LoomwickCommon::Panels
