#pragma once

#include <optional>
#include <utility>
#include <vector>

#include "core/utilities/CollectionExtensions.h"
#include "engine/base/Random.h"
#include "presentation/SeededRandom.h"

namespace Presentation {

class ListExtensions {
 public:
  // The order for a seed is part of the game's data. The first two places are never exchanged with each other
  // alone, so a list of two stays as it is.
  template <class T>
  static void ShuffleWithSeed(std::vector<T>& list, int seed) {
    SeededRandom random(seed);
    for (int i = static_cast<int>(list.size()) - 1; i > 1; --i) {
      std::swap(list[random.Next(i + 1)], list[i]);
    }
  }

  template <class T>
  static void Shuffle(std::vector<T>& list, int shuffleTimes = 1) {
    for (; shuffleTimes > 0; --shuffleTimes) {
      QuillonCore::Utilities::Extensions::CollectionExtensions::Shuffle(list);
    }
  }

  // The same seed gives the same element. Of an empty list: a default value.
  template <class T>
  static T RandomElement(const std::vector<T>& list, std::optional<int> seed = {}) {
    if (list.empty()) return T{};
    const int count = static_cast<int>(list.size());
    return list[seed ? SeededRandom(*seed).Next(count) : Engine::Random::Range(0, count)];
  }

  template <class T>
  static bool IsDifferent(const std::vector<T>& list, const std::vector<T>& otherList) {
    return list != otherList;
  }
};

}  // namespace Presentation
