/*
 * Gathers the sale offers that have a product id and finds one by that id. The list is built anew
 * on each call and points into the configuration's own records, so it must not outlive them.
 */
#include "metagame/config/SaleItems.h"

#include <algorithm>

#include "metagame/config/GameConfiguration.h"

namespace Metagame {

std::vector<const SaleItem*> SoldSaleItems() {
  std::vector<const SaleItem*> sold;
  const auto add = [&](const SaleItem& offer) {
    if (!offer.productId.empty()) sold.push_back(&offer);  // else it is a gift
  };
  const auto addAll = [&](const auto& sale) {
    if (sale) std::ranges::for_each(sale->SaleItems, add);
  };
  const GameConfiguration& game = GameConfiguration::Get();
  // The order decides which offer FindSaleItem returns when two share a product id.
  addAll(game.PuzzleSaleSaleItems);
  addAll(game.PickOneSaleSaleItems);
  addAll(game.EndlessSaleSaleItems);
  if (game.NoAdsSaleItems) add(game.NoAdsSaleItems->noAdWithCoins);
  return sold;
}

const SaleItem* FindSaleItem(const std::string& productId) {
  const auto sold = SoldSaleItems();
  // An empty id finds nothing, since gifts never enter the list.
  const auto found = std::ranges::find(sold, productId, &SaleItem::productId);
  return found == sold.end() ? nullptr : *found;
}

}  // namespace Metagame
