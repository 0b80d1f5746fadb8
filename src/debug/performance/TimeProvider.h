#pragma once

#include <utility>

#include "engine/base/Time.h"
#include "engine/objects/Component.h"
#include "engine/values/DateTime.h"

namespace Quillon {

// When the session began, and for how long of it the player has seen the game.
class TimeProvider final : public Engine::Component {
 public:
  Engine::DateTime SessionStartTimeStampUtc() const { return _start; }
  float TotalForegroundTime() const { return float(_foreground); }  // seconds

  void OnCreate() override { _start = Engine::DateTime::UtcNow(); }
  void Update() override {
    if (_unfocused || _isPaused || std::exchange(_skipFrame, false)) return;
    _foreground += Engine::Time::UnscaledDelta();
  }
  void OnApplicationFocus(bool focus) override { _skipFrame |= _unfocused = !focus; }
  void OnApplicationPause(bool paused) override { _skipFrame |= _isPaused = paused; }

 private:
  Engine::DateTime _start;
  double _foreground = 0;
  bool _unfocused = false, _isPaused = false;
  bool _skipFrame = false;  // the first one after a return spans the time away
};

}  // namespace Quillon
