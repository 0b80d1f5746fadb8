#pragma once

#include <string>
#include <vector>

#include "metagame/rewards/BaseReward.h"

namespace Metagame {

struct SaleItem {
  static constexpr bool refusesFaults = true;  // else a slip in the product would make it a gift

  std::string productId;  // in the store
  Rewards items;
};
BOOST_DESCRIBE_STRUCT(SaleItem, (), (productId, items))

struct PuzzleSaleSaleItem : SaleItem {
  bool isDiscounted = false;
  int discountAmount = 0;  // percent; only shown, the price is the store's
};
BOOST_DESCRIBE_STRUCT(PuzzleSaleSaleItem, (SaleItem), (isDiscounted, discountAmount))

struct PickOneSaleSaleItem : SaleItem {
  bool isBestValue = false;
};
BOOST_DESCRIBE_STRUCT(PickOneSaleSaleItem, (SaleItem), (isBestValue))

// The sales' catalogues: designer records that the game configuration names.

struct SaleItemProperties {
  std::vector<SaleItem> SaleItems;
};
BOOST_DESCRIBE_STRUCT(SaleItemProperties, (), (SaleItems))

struct PuzzleSaleItemProperties {
  std::vector<PuzzleSaleSaleItem> SaleItems;
};
BOOST_DESCRIBE_STRUCT(PuzzleSaleItemProperties, (), (SaleItems))

struct PickOneSaleItemProperties {
  std::vector<PickOneSaleSaleItem> SaleItems;
};
BOOST_DESCRIBE_STRUCT(PickOneSaleItemProperties, (), (SaleItems))

struct NoAdsSaleItems {
  SaleItem noAdWithCoins, noAd;
  std::string noFullScreenAdsWithCoinsBundleId;

  bool IsFullscreenRemoveUser() const { return noAdWithCoins.productId == noFullScreenAdsWithCoinsBundleId; }
};
BOOST_DESCRIBE_STRUCT(NoAdsSaleItems, (), (noAdWithCoins, noAd, noFullScreenAdsWithCoinsBundleId))

// The offers of all sales that are no gifts.
std::vector<const SaleItem*> SoldSaleItems();
// The first of them that sells the product; nullptr when none does.
const SaleItem* FindSaleItem(const std::string& productId);

// The remote record of the offer without advertisements.
struct NoAdsProductIds {
  std::string NoAdsProductId, NoAdsWithCoinsProductId;
};
BOOST_DESCRIBE_STRUCT(NoAdsProductIds, (), (NoAdsProductId, NoAdsWithCoinsProductId))

}  // namespace Metagame
