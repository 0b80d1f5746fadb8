#pragma once

#include <functional>
#include <vector>

#include "engine/base/Random.h"

namespace LiveOps {

// An entry by the share of its weight: WeightedPick(rewards, &ChestReward::weight). The first one when none
// has a weight; throws for an empty list.
template <class T, class WeightOf>
const T& WeightedPick(const std::vector<T>& entries, WeightOf weightOf) {
  int total = 0;
  for (const T& entry : entries)
    total += std::invoke(weightOf, entry);
  int drawn = Engine::Random::Range(1, total + 1);
  for (const T& entry : entries) {
    drawn -= std::invoke(weightOf, entry);
    if (drawn <= 0) return entry;
  }
  return entries.at(0);
}

}  // namespace LiveOps
