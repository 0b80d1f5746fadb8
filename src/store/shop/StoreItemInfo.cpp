/*
 * Translates between the catalogue's strings and a pack's fields: a product id is cut to its short
 * name, and an item id finds the number it stands for.
 */
#include "store/shop/StoreItemInfo.h"

#include <string_view>
#include <utility>

namespace Store {

std::string StoreItemInfo::NameOf(const std::string& productId) {
  // "game.coins.small" gives "small". An id without a dot is returned whole, and one that ends in
  // a dot gives an empty name.
  const std::size_t dot = productId.rfind('.');
  return dot == std::string::npos ? productId : productId.substr(dot + 1);
}

void StoreItemInfo::SetCount(const std::string& catalogItemId, int count) {
  // The pairs hold references, so writing to number below changes the field itself.
  const std::pair<std::string_view, int&> numbers[] = {{"coins", coins},
                                                       {"powerup1", powerup1},
                                                       {"powerup2", powerup2},
                                                       {"powerup3", powerup3},
                                                       {"powerup4", powerup4},
                                                       {"booster1", booster1},
                                                       {"booster2", booster2},
                                                       {"unlimitedBooster1", unlimitedBooster1},
                                                       {"unlimitedBooster2", unlimitedBooster2},
                                                       {"lives", lives}};
  for (const auto& [id, number] : numbers) {
    // The id must match exactly. The count replaces the old one and is not added, so of two
    // entries for one item the last stands.
    if (id == catalogItemId) number = count;
  }
}

}  // namespace Store
