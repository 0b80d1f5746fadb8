/*
 * Holds the scene references, end points and durations for a popup with an animated toggle, and
 * the two sequences that use them. The intro and the outro share the positions, so one pair of
 * values describes both ways.
 */
#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Group.h"
#include "engine/ui/Picture.h"

namespace Ads::Reminder {

// In real time. Positions are anchored ones: 1 is away, 2 is in place.
class PopupAnimation final : public Engine::Component {
 public:
  struct ToggleAnimation {
    Engine::Ref<Engine::Picture> toggleBackground, toggleDot;
    Engine::Color backgroundEnableColor, backgroundDisableColor;
    Engine::Vector2 dotPosition1, dotPosition2;
    // Seconds; the dot moves first and the background is tinted afterwards.
    float movementDotAnimationTime = 0.3f, fadeToggleAnimationTime = 0.2f;
  };

  Engine::Ref<Engine::Picture> background;
  Engine::Ref<Engine::Rectangle> popup, exitButton;
  Engine::Ref<Engine::Group> popupCanvasGroup;
  Engine::Vector2 backgroundPosition1, backgroundPosition2, exitButtonPosition1, exitButtonPosition2;
  ToggleAnimation toggleAnimation;
  float fadeAnimationTime = 0.5f, moveAnimationTime = 1;

  Engine::CallbackList<> OnIntroCompleted, OnOutroCompleted;

  void OnCreate() override;
  void PlayIntroAnimation();
  void PlayOutroAnimation();

 private:
  // Kept so that the outro can stop a running intro and notice that it is itself under way.
  Engine::Tween _intro, _outro;
};

}  // namespace Ads::Reminder
