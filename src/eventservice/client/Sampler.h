#pragma once

#include <random>

#include "engine/base/Time.h"

namespace EventService {

// Lets a share of the calls pass, without drawing from the game's random source.
class Sampler {
 public:
  bool Passes(unsigned percentage) { return std::uniform_int_distribution(0u, 99u)(_generator) < percentage; }

 private:
  std::mt19937_64 _generator{static_cast<std::uint64_t>(Engine::Clock::Current().UtcTicks())};
};

}  // namespace EventService
