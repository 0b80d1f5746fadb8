#pragma once

#include <algorithm>

#include "engine/base/Application.h"
#include "engine/base/Time.h"

namespace Analytics {

// Counts the real time in which the game is in front, in steps of five seconds.
class FocusedTime {
 public:
  static constexpr int PlaytimeSendIntervalInSeconds = 5;
  static constexpr float LimitDeltaTime = 1;  // a stall is no play

  // Once a frame: the seconds to credit, mostly 0.
  int Step() {
    if (!Engine::Application::Current().HasFocus()) return 0;
    _playtimeInSeconds += std::min(Engine::Time::UnscaledDelta(), LimitDeltaTime);
    if (_playtimeInSeconds < PlaytimeSendIntervalInSeconds) return 0;
    _playtimeInSeconds -= PlaytimeSendIntervalInSeconds;
    return PlaytimeSendIntervalInSeconds;
  }

 private:
  float _playtimeInSeconds = 0;
};

}  // namespace Analytics
