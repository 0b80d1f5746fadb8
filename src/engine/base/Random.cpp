/*
 * Both kinds of range scale one draw between 0 and 1 from a source that belongs to the run, either
 * its generator or a replacement function.
 */
#include "engine/base/Random.h"

#include <algorithm>
#include <cmath>
#include <random>

#include "engine/base/Run.h"

namespace Engine {

namespace {

struct Source {
  std::mt19937_64 generator{std::random_device{}()};
  std::function<double()> replacement;

  // From 0 to 1, both included.
  double Next() {
    constexpr auto Steps = static_cast<double>((1ull << 53) - 1);
    // 53 bits fit a double exactly, and dividing by their largest value lets 1 itself come up.
    return replacement ? std::clamp(replacement(), 0.0, 1.0) : static_cast<double>(generator() >> 11) / Steps;
  }
};
RunLocal<Source> source;

}  // namespace

int Random::Range(int from, int to) {
  if (to <= from) {
    return from;
  }
  // In 64 bits, since the distance between two ints can exceed an int.
  const std::int64_t count = std::int64_t{to} - from;
  const auto step = static_cast<std::int64_t>(source->Next() * static_cast<double>(count));
  // A draw of 1 in Range(0, 3) gives step 3, which is cut to 2.
  return static_cast<int>(from + std::min(step, count - 1));
}

float Random::Range(float from, float to) {
  return std::lerp(from, to, static_cast<float>(source->Next()));
}

void Random::Seed(std::uint64_t seed) {
  source->generator.seed(seed);
}

void Random::Replace(std::function<double()> next) {
  source->replacement = std::move(next);
}

}  // namespace Engine
