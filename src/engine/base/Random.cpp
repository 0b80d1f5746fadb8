#include "engine/base/Random.h"

#include "engine/base/Run.h"

namespace Engine {

namespace {

std::mt19937_64& Source() {
  struct Seeded {
    std::mt19937_64 generator{std::random_device{}()};
  };
  static RunLocal<Seeded> source;
  return source->generator;
}

}  // namespace

int Random::Range(int from, int to) {
  return to <= from ? from : std::uniform_int_distribution<int>(from, to - 1)(Source());
}

float Random::Range(float from, float to) {
  constexpr std::uint32_t Steps = (1u << 24) - 1;
  const auto step = static_cast<std::uint32_t>(Source()() >> 40);
  return from + (to - from) * (static_cast<float>(step) / static_cast<float>(Steps));
}

void Random::Seed(std::uint64_t seed) {
  Source().seed(seed);
}

}  // namespace Engine
