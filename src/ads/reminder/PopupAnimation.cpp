/*
 * Moves the popup in and out with two tween sequences that drive the same objects. OnCreate sets
 * the hidden state, the intro leads from there to the visible one and ends by turning the toggle
 * on, and the outro leads back. Each sequence reports its end through its callback list.
 */
#include "ads/reminder/PopupAnimation.h"

#include "engine/motion/Views.h"

namespace Ads::Reminder {

using Engine::Fade;
using Engine::MoveAnchored;

// The intro names only target values, so what is set here is where it starts from.
void PopupAnimation::OnCreate() {
  background->SetAlpha(0);
  popupCanvasGroup->alpha = 0;
  popup->SetAnchoredPosition(backgroundPosition1);
  exitButton->SetAnchoredPosition(exitButtonPosition1);
  toggleAnimation.toggleDot->Box().SetAnchoredPosition(toggleAnimation.dotPosition1);
  toggleAnimation.toggleBackground->color = toggleAnimation.backgroundDisableColor;
}

// With the default times the backdrop takes 0.5 s, the popup and exit button 1 s together with the
// popup's fade, the dot 0.3 s and the toggle's tint 0.2 s: 2 s in all.
void PopupAnimation::PlayIntroAnimation() {
  const ToggleAnimation& toggle = toggleAnimation;
  _intro =
      Engine::Sequence()
          .Append(Fade(*background, 0.6f, fadeAnimationTime))
          .Append(Fade(*popupCanvasGroup, 1, fadeAnimationTime))
          .Join(MoveAnchored(*popup, backgroundPosition2, moveAnimationTime))
          .Join(MoveAnchored(*exitButton, exitButtonPosition2, moveAnimationTime))
          .Append(MoveAnchored(toggle.toggleDot->Box(), toggle.dotPosition2, toggle.movementDotAnimationTime))
          .Append(Engine::Tint(*toggle.toggleBackground, toggle.backgroundEnableColor,
                               toggle.fadeToggleAnimationTime))
          .Unscaled()
          .Target(this)
          .OnComplete(this, [this] { OnIntroCompleted(); });
}

void PopupAnimation::PlayOutroAnimation() {
  // A second press while the popup is leaving must not start the outro again.
  if (_outro.IsActive()) return;
  // The exit button can be pressed during the intro; both sequences would then pull at the same
  // positions and alphas.
  _intro.Kill();
  _outro = Engine::Sequence()
               .Append(Fade(*popupCanvasGroup, 0, fadeAnimationTime))
               .Join(MoveAnchored(*popup, backgroundPosition1, moveAnimationTime))
               .Join(MoveAnchored(*exitButton, exitButtonPosition1, moveAnimationTime))
               .Append(Fade(*background, 0, fadeAnimationTime))
               .Unscaled()
               .Target(this)
               .OnComplete(this, [this] { OnOutroCompleted(); });
}

}  // namespace Ads::Reminder
