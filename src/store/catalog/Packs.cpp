/*
 * Translates a product's contents from the catalogue's item ids into the meta-game's rewards. A
 * sale's own record comes first; otherwise the product is looked up in the store and each of its
 * items goes through a fixed table. Before the store exists, a product counts as unlisted, which
 * gives no rewards and no removal of advertisements.
 */
#include "store/catalog/Packs.h"

#include <algorithm>

#include "framework/storage/InventoryExtensions.h"
#include "metagame/config/SaleItems.h"
#include "store/catalog/IStore.h"

namespace Store {

namespace {

struct PackItem {
  std::string_view catalogId;
  const char* rewardId;
  // Multiplies the catalogue's count: 2 of "lives" become 2 * 60 = 120 of "lives_unlimited".
  int factor = 1;
};

constexpr PackItem packItems[]{
    {"coins", "coins"},
    {"powerup1", "powerup1"},
    {"powerup2", "powerup2"},
    {"powerup3", "powerup3"},
    {"powerup4", "freeze"},
    {"booster1", "booster1"},
    {"booster2", "extra_time_booster"},
    {"unlimitedBooster1", "booster1_unlimited"},
    {"unlimitedBooster2", "extra_time_booster_unlimited"},
    {"lives", "lives_unlimited", 60},
};

}  // namespace

Metagame::Rewards Packs::RewardsOf(const std::string& productId) {
  if (const Metagame::SaleItem* offer = Metagame::FindSaleItem(productId)) return offer->items;
  Metagame::Rewards rewards;
  const auto* product = Store::Instance() ? Store::Instance()->FindProduct(productId) : nullptr;
  if (!product) return rewards;
  for (const auto& [id, count] : product->Items) {
    const auto* item = std::ranges::find(packItems, id, &PackItem::catalogId);
    // An id that the table lacks is passed over, and so is a count of 0, with which a remote
    // catalogue takes an item out.
    if (item != std::end(packItems) && count > 0)
      rewards.push_back(Metagame::BaseReward::Of(item->rewardId, count * item->factor));
  }
  return rewards;
}

bool Packs::RemovesAds(const std::string& productId) {
  const auto* product = Store::Instance() ? Store::Instance()->FindProduct(productId) : nullptr;
  return product && std::ranges::any_of(product->Items, [](const Quillon::ItemConfig& item) {
           return item.Count > 0 && Quillon::InventoryAdsExtension::IsAnyNoAdsItem(item.ItemId);
         });
}

}  // namespace Store
