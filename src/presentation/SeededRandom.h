#pragma once

#include <array>
#include <cstdint>

namespace Presentation {

// A generator whose sequence belongs to the game's data: the same seed gives the same colours and orders on
// every machine and in every version. Knuth's subtractive generator.
class SeededRandom {
 public:
  explicit SeededRandom(std::int32_t seed);

  std::int32_t Draw();                    // from 0 to 2^31 - 2
  std::int32_t Next(std::int32_t count);  // from 0 to count - 1

 private:
  std::array<std::int32_t, 56> _state{};  // index 0 isn't used
  int _first = 0, _second = 21;
};

}  // namespace Presentation
