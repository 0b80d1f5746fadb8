#pragma once

#include <utility>
#include <vector>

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
};

}  // namespace Presentation
