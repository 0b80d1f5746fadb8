#pragma once

#include <optional>

#include "engine/flow/Task.h"
#include "engine/objects/ObjectTemplate.h"
#include "liveops/ChallengeShowButton.h"
#include "liveops/views/CollectedItemAnimationHomeScreen.h"
#include "liveops/views/ProgressBar.h"
#include "presentation/shared/IHomeSynchronousAnimation.h"

namespace LiveOps {

// The button of an event that levels feed: when its screen comes up, what was won flies into it.
class CollectingShowButton : public ChallengeShowButton, public Presentation::IHomeSynchronousAnimation {
 public:
  Engine::Ref<Engine::Rectangle> startTarget, endTarget;
  Engine::ObjectTemplate collectedItemAnimationPrefab;
  Engine::Image collectableImage;
  Engine::Ref<ProgressBar> progressBar;  // round or straight; may be absent
  HomeButtonWithCircularBarAnimationTimings timings;

  void SetWillAnimate(int amount = 1) { _amountToShow += amount; }
  bool WillAnimate() const { return _amountToShow > 0; }
  void ForgetFlight() { _amountToShow = 0; }
  Engine::Task<void> AnimateSynchronous() override;

 protected:
  // What follows the flight, such as the filling of the bar, is appended here.
  virtual void AfterFlight(const Engine::Tween& /*sequence*/) {}
  // One item's flight, on the side that faces the middle of the screen; the item goes with its end.
  Engine::Tween FlyIn(const Engine::Image& picture, int amount, Engine::Vector2 offset = {});

 private:
  int _amountToShow = 0;
};

}  // namespace LiveOps
