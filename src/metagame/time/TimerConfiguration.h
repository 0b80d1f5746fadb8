#pragma once

#include "engine/base/Describe.h"

namespace Metagame {

// A designer record: the level's timer.
struct TimerConfiguration {
  bool countdownTime = true;
  float increaseTimerMoveDuration = 0.75f;  // seconds of the animation of added time
  float increaseTimerScaleDuration = 0.5f;
};
BOOST_DESCRIBE_STRUCT(TimerConfiguration, (),
                      (countdownTime, increaseTimerMoveDuration, increaseTimerScaleDuration))

}  // namespace Metagame
