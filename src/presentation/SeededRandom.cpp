#include "presentation/SeededRandom.h"

#include <cstdlib>
#include <limits>

namespace Presentation {
namespace {

// 2^31 - 1, the number that negative differences are raised by.
constexpr std::int32_t Modulus = std::numeric_limits<std::int32_t>::max();

// Differences may leave the 32 bits while the state is made; they wrap.
std::int32_t Subtract(std::int32_t a, std::int32_t b) {
  // Unsigned subtraction wraps by definition, where signed overflow would be undefined.
  const auto difference =
      static_cast<std::int32_t>(static_cast<std::uint32_t>(a) - static_cast<std::uint32_t>(b));
  return difference < 0 ? difference + Modulus : difference;
}

}  // namespace

SeededRandom::SeededRandom(std::int32_t seed) {
  // The smallest int has no positive counterpart, so abs would overflow. The sign is lost: 5 and
  // -5 give the same sequence.
  const std::int32_t start = seed == std::numeric_limits<std::int32_t>::min() ? Modulus : std::abs(seed);
  std::int32_t last = 161803398 - start;
  std::int32_t next = 1;
  _state[55] = last;
  for (int i = 1; i < 55; ++i) {
    // 21 and 55 share no factor, so the steps 21, 42, 8 and so on fill places 1 to 54 once each.
    const int index = 21 * i % 55;
    _state[index] = next;
    next = Subtract(last, next);
    last = _state[index];
  }
  for (int round = 0; round < 4; ++round) {
    for (int i = 1; i < 56; ++i) {
      // The partner lies 31 places ahead and wraps within 1 to 55: for 1 it is 32, for 25 it is 1.
      _state[i] = Subtract(_state[i], _state[1 + (i + 30) % 55]);
    }
  }
}

std::int32_t SeededRandom::Draw() {
  _first = _first == 55 ? 1 : _first + 1;
  _second = _second == 55 ? 1 : _second + 1;
  std::int32_t drawn = _state[_first] - _state[_second];
  // Keeps the result below Modulus, so that Next can't reach count.
  if (drawn == Modulus) {
    --drawn;
  }
  if (drawn < 0) {
    drawn += Modulus;
  }
  return _state[_first] = drawn;
}

std::int32_t SeededRandom::Next(std::int32_t count) {
  return static_cast<std::int32_t>(Draw() * (1.0 / Modulus) * count);
}

}  // namespace Presentation
