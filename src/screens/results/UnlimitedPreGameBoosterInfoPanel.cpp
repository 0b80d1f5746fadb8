/*
 * Slides a panel down from above the screen's top edge while the background dims, and keeps its
 * countdown in step with a timer. Initialize runs once before the first Show, because it records
 * the resting place and dimness that Show slides to. Show and CloseInfoPanel both go through
 * SlideTo, which replaces the running slide, and both let go of the old timer first.
 */
#include "screens/results/UnlimitedPreGameBoosterInfoPanel.h"

#include "engine/motion/Views.h"
#include "framework/screen/DeviceNotchUtility.h"
#include "metagame/time/BaseTimerController.h"
#include "presentation/localization/CountdownText.h"

namespace Screens {

using namespace Engine;

void UnlimitedPreGameBoosterInfoPanel::Initialize(const Canvas& parentCanvas) {
  // The alpha from the layout becomes the full dimness and the background starts clear. A second
  // call would record 0 and the background would never dim again.
  _backgroundAlpha = std::exchange(background->color.a, 0);
  // Dividing by the canvas scale turns the notch into canvas units: 90 at a scale of 1.5 gives 60.
  const float notch = Quillon::DeviceNotchUtility::TopNotchHeight() / parentCanvas.ScaleFactor();
  _anchoredPosition = panel->AnchoredPosition() - Vector2{0, notch};
  _anchoredOffscreenPosition = {_anchoredPosition.x, panel->Height() + notch};
  SetShown(false);
  closeButton->onClick.Add(this, &UnlimitedPreGameBoosterInfoPanel::CloseInfoPanel);
}

void UnlimitedPreGameBoosterInfoPanel::Show(const Texts& texts, const Image& icon,
                                            Metagame::BaseTimerController& timer) {
  // Without this, a second Show would leave the earlier timer writing into the same text.
  LetTimerGo();
  SetShown(true);
  title->SetLocalizationKey(texts.titleKey, texts.titleFallback);
  description->SetLocalizationKey(texts.descriptionKey, texts.descriptionFallback);
  preGameBoosterIcon->image = icon;
  _timer = timer;
  timer.onTimeRemainingUpdate.Add(this, &UnlimitedPreGameBoosterInfoPanel::UpdateRemainingTime);
  UpdateRemainingTime(timer.TimeRemaining());
  panel->SetAnchoredPosition(_anchoredOffscreenPosition);
  SlideTo(_anchoredPosition, _backgroundAlpha);
}

void UnlimitedPreGameBoosterInfoPanel::CloseInfoPanel() {
  LetTimerGo();
  SlideTo(_anchoredOffscreenPosition, 0);
  // Hooked on after SlideTo, since that has just put a new tween into `_slide`.
  _slide.OnComplete(this, [this] { SetShown(false); });
}

void UnlimitedPreGameBoosterInfoPanel::SlideTo(Vector2 position, float dimness) {
  constexpr float SlideSeconds = 0.2f;
  _slide.Kill();
  _slide = Sequence()
               .Append(Fade(*background, dimness, SlideSeconds))
               .Join(MoveAnchored(*panel, position, SlideSeconds));
}

void UnlimitedPreGameBoosterInfoPanel::SetShown(bool shown) {
  background->Object().SetActive(shown);
  panel->Object().SetActive(shown);
}

void UnlimitedPreGameBoosterInfoPanel::LetTimerGo() {
  if (_timer)
    _timer->onTimeRemainingUpdate.Remove(this, &UnlimitedPreGameBoosterInfoPanel::UpdateRemainingTime);
}

void UnlimitedPreGameBoosterInfoPanel::UpdateRemainingTime(TimeSpan timeRemaining) {
  using namespace Brisoka::Localization::Helpers;
  timerText->SetText(CountdownText::Of(timeRemaining, CountdownStyle::MinutesBegun));
}

}  // namespace Screens
