#include "metagame/config/SaleItems.h"

#include <algorithm>

#include "metagame/config/GameConfiguration.h"

namespace Metagame {

const SaleItem* FindSaleItem(const std::string& productId) {
  if (productId.empty()) return nullptr;  // that of the gifts
  const auto findIn = [&](const auto& sale) -> const SaleItem* {
    if (!sale) return nullptr;
    const auto found = std::ranges::find(sale->SaleItems, productId, &SaleItem::productId);
    return found == sale->SaleItems.end() ? nullptr : &*found;
  };
  const GameConfiguration& game = GameConfiguration::Get();
  if (const SaleItem* offer = findIn(game.PuzzleSaleSaleItems)) return offer;
  if (const SaleItem* offer = findIn(game.PickOneSaleSaleItems)) return offer;
  if (const SaleItem* offer = findIn(game.EndlessSaleSaleItems)) return offer;
  const auto& noAds = game.NoAdsSaleItems;
  return noAds && noAds->noAdWithCoins.productId == productId ? &noAds->noAdWithCoins : nullptr;
}

}  // namespace Metagame
