/*
 * Shows and hides the strip by scaling its content, and switches its touch blocking along with it.
 * The animated opening also pops the buttons in one after another and scrolls the strip from its
 * end to its start. The immediate variants set the final scale without a tween.
 */
#include "services/crosspromotion/strip/UiMoreGamesIconsPanelAnimations.h"

#include "engine/input/Pointer.h"
#include "services/crosspromotion/strip/UiMoreGamesIconsPanelFactory.h"

namespace Quillon::CrossPromotion {

void UiMoreGamesIconsPanelAnimations::Open(bool isIgnoreTimeScale) {
  const auto& buttons = Need<UiMoreGamesIconsPanelFactory>().Buttons();
  TakeTouches(true);
  // The scroll lasts as long as the row of delays: ten buttons at 0.1 seconds make one second. It
  // comes before PopIn because it sets the content's scale itself.
  if (shouldScrollBackAndforth) ScrollBack(delayBetweenIcons * static_cast<float>(buttons.size()));
  PopIn(*content, 0, isIgnoreTimeScale);
  float delay = delayOpen;
  // The last button starts after delayOpen, the one before it delayBetweenIcons later, and so on
  // to the first.
  for (auto button = buttons.rbegin(); button != buttons.rend(); ++button, delay += delayBetweenIcons)
    PopIn((*button)->Object(), delay, isIgnoreTimeScale);
}

void UiMoreGamesIconsPanelAnimations::Close(bool isIgnoreTimeScale) {
  TakeTouches(false);
  PopOut(*content, isIgnoreTimeScale);
}

void UiMoreGamesIconsPanelAnimations::OpenImmediately() {
  TakeTouches(true);
  SetScale(*content, 1);
}

void UiMoreGamesIconsPanelAnimations::CloseImmediately() {
  TakeTouches(false);
  SetScale(*content, 0);
}

void UiMoreGamesIconsPanelAnimations::TakeTouches(bool take) {
  for (const auto& image : toggleInteractionImages)
    image->blocksTouches = take;
}

void UiMoreGamesIconsPanelAnimations::ScrollBack(float seconds) {
  // A scroll left from an earlier opening would compete with the new one for the position.
  Engine::KillTweens(this);
  SetScale(*content, 1);  // the view measures its content as it is seen
  hScroll->SetHorizontalPosition(1);
  Engine::Animate(this, 1.f, 0.f, seconds, [this](float position) {
    // The tween runs on while the player holds the strip, so after the release it goes on from the
    // tween's present position, not from where it was held.
    if (!Engine::Pointer::Held()) hScroll->SetHorizontalPosition(position);
  }).Delay(delayOpen);
}

}  // namespace Quillon::CrossPromotion
