/*
 * Slides panels between anchored position 0, where they are shown, and a place one panel height or
 * width away. The public methods work out the hidden place and leave easing, timing and the
 * callback to Run. Tweens already running on the panel are ended first, so that two never pull at
 * the same position.
 */
#include "presentation/common/UiAnimation.h"

#include "engine/motion/Views.h"

namespace Presentation {

namespace {

constexpr float Seconds = 0.5f;

// The slide starts at `from`, not where the panel happens to be, so one that interrupts another
// begins at its own starting place.
void Run(const Engine::Tween& slide, bool appear, float from, Engine::Callback<> onComplete) {
  slide.Ease(appear ? Engine::Ease::OutCubic : Engine::Ease::OutQuart)
      .Unscaled()
      .From(from)
      .OnComplete(std::move(onComplete));
}

}  // namespace

void UiAnimation::AnimateVerticalPanel(Engine::Rectangle& panel, bool appear, Engine::Callback<> onComplete) {
  Engine::KillTweens(panel);
  const float hidden = -panel.Height();
  Run(Engine::MoveAnchoredY(panel, appear ? 0 : hidden, Seconds), appear, appear ? hidden : 0,
      std::move(onComplete));
}

void UiAnimation::AnimateHorizontalPanel(Engine::Rectangle& panel, bool appear,
                                         Engine::Callback<> onComplete) {
  // The side flips with the direction, so the panel comes from the left and also leaves to the
  // left.
  AnimateHorizontalPanel(panel, appear, appear ? -1 : 1, std::move(onComplete));
}

void UiAnimation::AnimateHorizontalPanel(Engine::Rectangle& panel, bool appear, int side,
                                         Engine::Callback<> onComplete) {
  Engine::KillTweens(panel);
  // With side -1 and a width of 300, a panel appears from -300 and leaves to 300.
  const float outside = (side < 0) == appear ? -panel.Width() : panel.Width();
  Run(Engine::MoveAnchoredX(panel, appear ? 0 : outside, Seconds), appear, appear ? outside : 0,
      std::move(onComplete));
}

float UiAnimation::GetPanelHiddenBottomPositionY(const Engine::Rectangle& container,
                                                 const Engine::Rectangle& panel) {
  // Holds for a panel whose anchor lies at the same share of the container as its pivot. Container
  // 1000, panel 200, pivot 0.5: -(500 + 100) = -600, which puts the panel's top at -500, the
  // container's lower edge.
  return -(container.Height() * panel.Pivot().y + panel.Height() * (1 - panel.Pivot().y));
}

float UiAnimation::GetPanelHiddenTopPositionY(const Engine::Rectangle& container,
                                              const Engine::Rectangle& panel) {
  // The mirror image of the method above: the same numbers give 500 + 100 = 600.
  return container.Height() * (1 - panel.Pivot().y) + panel.Height() * panel.Pivot().y;
}

}  // namespace Presentation
