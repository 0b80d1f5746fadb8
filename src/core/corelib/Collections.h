#pragma once

#include <algorithm>
#include <iterator>
#include <utility>
#include <vector>

#include "engine/base/Random.h"

namespace Corvanto::Core {

class Collections {
 public:
  // Sorts by a random byte for each element, so long lists are mixed less evenly than a card player would
  // like. `nextByte` may replace the run's random source.
  template <class List, class NextByte>
  static void Shuffle(List& list, NextByte nextByte) {
    using Item = typename List::value_type;
    std::vector<std::pair<int, Item>> items;
    for (Item& item : list) {
      items.emplace_back(nextByte(), std::move(item));
    }
    std::sort(items.begin(), items.end(), [](const auto& a, const auto& b) { return a.first < b.first; });
    std::transform(std::make_move_iterator(items.begin()), std::make_move_iterator(items.end()), list.begin(),
                   [](auto&& entry) { return std::move(entry.second); });
  }
  template <class List>
  static void Shuffle(List& list) {
    Shuffle(list, [] { return Engine::Random::Range(0, 256); });
  }
};

}  // namespace Corvanto::Core
