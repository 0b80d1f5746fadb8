/*
 * Grows and shrinks the store's parts and staggers its buttons. The parts are animated together,
 * including those that the layout has switched off, so the layout can change panels while the
 * store is open.
 */
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelAnimations.h"

#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelFactory.h"

namespace Quillon::CrossPromotion {

void UiMiniStoreIconsPanelAnimations::Open(bool isIgnoreTimeScale) {
  for (Engine::SceneObject* part : Parts())
    PopIn(*part, 0, isIgnoreTimeScale);
  const auto& factory = Need<UiMiniStoreIconsPanelFactory>();
  // Button i starts delayOpen + i * delayBetweenIcons late, so the icons appear one after another.
  for (std::size_t i = 0; i < factory.Buttons().size(); ++i)
    PopIn(factory.Buttons()[i]->Object(), delayOpen + static_cast<float>(i) * delayBetweenIcons,
          isIgnoreTimeScale);
  // Must follow the loop, which has popped in the waiting buttons as well.
  if (factory.useExpandMethod) CloseButtonsFromXandAbove(factory.ButtonsInARow + 1);
  SetBackground(true);
}

void UiMiniStoreIconsPanelAnimations::Close(bool isIgnoreTimeScale) {
  Engine::Tween last;
  for (Engine::SceneObject* part : Parts())
    last = PopOut(*part, isIgnoreTimeScale);
  // The parts start together, so one of them can report the end for the four.
  last.OnComplete(this, [this] { OnCloseAnimationFinish(); });
  SetBackground(false);
}

void UiMiniStoreIconsPanelAnimations::Jump(bool open) {
  for (Engine::SceneObject* part : Parts())
    SetScale(*part, open ? 1 : 0);
  SetBackground(open);
}

void UiMiniStoreIconsPanelAnimations::OpenButtonsFromXandAbove(std::size_t x) {
  const auto& buttons = Need<UiMiniStoreIconsPanelFactory>().Buttons();
  float delay = 0;
  // x counts from 1, so 10 starts at index 9. Zero wraps round to the largest index, and nothing
  // happens.
  for (std::size_t i = x - 1; i < buttons.size(); ++i, delay += delayBetweenIcons)
    PopIn(buttons[i]->Object(), delay, true);
}

void UiMiniStoreIconsPanelAnimations::CloseButtonsFromXandAbove(std::size_t x) {
  const auto& buttons = Need<UiMiniStoreIconsPanelFactory>().Buttons();
  for (std::size_t i = x - 1; i < buttons.size(); ++i)
    SetScale(buttons[i]->Object(), 0);
}

}  // namespace Quillon::CrossPromotion
