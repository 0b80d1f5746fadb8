/*
 * Describes a random amount as a list of amounts with weights, from which one is picked or the
 * largest read.
 */
#pragma once

#include <algorithm>
#include <vector>

#include "engine/base/Describe.h"
#include "liveops/common/WeightedPick.h"

namespace LiveOps {

struct Probability {
  int amount = 0;
  // Relative to the other entries: chances of 1 and 3 make the second three times as likely.
  int chance = 0;  // a weight
};
BOOST_DESCRIBE_STRUCT(Probability, (), (amount, chance))

// How many tokens a level holds.
struct AmountProbability {
  std::vector<Probability> probabilities;

  // Ignores the chances, so an entry with chance 0 still counts; an empty list gives 0.
  int GetMaxAmount() const {
    return probabilities.empty() ? 0 : std::ranges::max(probabilities, {}, &Probability::amount).amount;
  }
  int GetRandomAmount() const { return WeightedPick(probabilities, &Probability::chance).amount; }
};
BOOST_DESCRIBE_STRUCT(AmountProbability, (), (probabilities))

}  // namespace LiveOps
