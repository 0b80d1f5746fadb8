/*
 * Formats a one-line description of a collectable for people to read. The starting amount is
 * printed as a plain count of tokens.
 */
#include "metagame/collectables/CollectableData.h"

#include <fmt/format.h>

namespace Metagame {

std::string CollectableData::ToString() const {
  // The collected figure is already multiplied: 3 tokens at multiplier 2 print as amountCollected
  // 6.
  return fmt::format("Name: {}, startingAmount: {}, amountCollected: {}, losableItem: {}, multiplier: {}",
                     Name(), startingAmount, AmountCollected(), losableItem ? "True" : "False", _multiplier);
}

}  // namespace Metagame
