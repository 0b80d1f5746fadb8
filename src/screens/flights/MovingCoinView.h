#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/ui/Group.h"

namespace Screens {

// One coin on its way to a counter.
class MovingCoinView final : public Engine::Component {
 public:
  static constexpr int NoSound = -1;

  Engine::Ref<Engine::Group> canvasGroup;
  Engine::Easing moveEase = Engine::Ease::OutCubic;
  float duration = 1.5f;
  float fadeOutOnPercentage = 0.8f;  // from this share of the flight on it has arrived
  float fadeOutDuration = 0.3f;

  // Paused. `onComplete` runs at the arrival; at the end the coin destroys itself.
  Engine::Tween SetupSequence(Engine::Vector3 startingPosition, std::vector<Engine::Vector3> path,
                              Engine::Callback<> onComplete, int playSoundOnArrivalIndex);

 private:
  void Arrive(const Engine::Callback<>& onComplete, int soundIndex);
};

}  // namespace Screens
