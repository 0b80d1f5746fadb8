#pragma once

#include "engine/base/Callback.h"
#include "engine/ui/Rectangle.h"

namespace Presentation {

// Slides panels in and out in half a second, also while the game is paused.
class UiAnimation {
 public:
  static void AnimateVerticalPanel(Engine::Rectangle& panel, bool appear, Engine::Callback<> onComplete = {});
  static void AnimateHorizontalPanel(Engine::Rectangle& panel, bool appear,
                                     Engine::Callback<> onComplete = {});
  // `side` below 0: comes from the left and leaves to the right; else the other way round.
  static void AnimateHorizontalPanel(Engine::Rectangle& panel, bool appear, int side,
                                     Engine::Callback<> onComplete = {});
  // The anchored y at which the panel lies just outside the container.
  static float GetPanelHiddenBottomPositionY(const Engine::Rectangle& container,
                                             const Engine::Rectangle& panel);
  static float GetPanelHiddenTopPositionY(const Engine::Rectangle& container, const Engine::Rectangle& panel);
};

}  // namespace Presentation
