#pragma once

#include <string>

#include "engine/motion/Tween.h"
#include "engine/ui/Group.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Rectangle.h"

namespace LiveOps {

// In seconds.
struct HomeButtonAnimationTimings {
  float fadeInDuration = 0.2f, moveToTargetPosition = 0.3f, stayInViewDuration = 0.5f;
};
struct HomeButtonWithCircularBarAnimationTimings : HomeButtonAnimationTimings {
  float fillProgressBarDuration = 0.5f;
};

// The "+3" that shows beside an event's button after a level and slips into it.
class CollectedItemAnimationHomeScreen : public Engine::Component {
 public:
  static constexpr const char* CollectedAmountString = "+{0}";

  Engine::Ref<Engine::Group> canvasGroup;
  Engine::Ref<Engine::Rectangle> rectTransform;
  Engine::Ref<Engine::Picture> image;
  Engine::Ref<Engine::Label> textTMP;

  Engine::Rectangle& ParentRect() const { return *rectTransform; }
  virtual void Setup(Engine::Image sprite, std::string text, Engine::Vector3 startPosition);  // in the world
  void UpdateText(const std::string& text);
  // Fades in where it stands, waits, moves over to the target, and is hidden and put back. A sequence, to
  // which more can be appended.
  Engine::Tween Fly(const Engine::Rectangle& endTarget, const HomeButtonAnimationTimings& timings);
};

}  // namespace LiveOps
