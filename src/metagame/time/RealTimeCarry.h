#pragma once

#include <cmath>

#include "engine/base/Time.h"

namespace Metagame {

// Hands out the real time that passes in whole seconds; the fraction is kept for the next time.
class RealTimeCarry {
 public:
  void Restart() { _takenUpTo = Engine::Clock::Current().SteadySeconds(); }
  double TakeSeconds() {
    const double seconds = std::floor(Engine::Clock::Current().SteadySeconds() - _takenUpTo);
    _takenUpTo += seconds;
    return seconds;
  }

 private:
  double _takenUpTo = 0;
};

}  // namespace Metagame
