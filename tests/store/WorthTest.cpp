/*
 * Measures offers for money as coins of worth for a dollar and compares them with one another. The
 * fixture plays a whole game until its store is ready; from then on the tests read prices from the
 * market and goods from the packs, and buy nothing. Of joins the two into an Offer, and Shelf and
 * Sales arrange such offers in rows by price, which the tests walk from the cheapest up or hold
 * against InTheShop. The last tests turn from worth to the records themselves: plans, the removal
 * of ads, and the items that a product lists.
 */
#include <gmock/gmock.h>

#include "engine/storage/Records.h"
#include "framework/AppDeclinationManager.h"
#include "framework/storage/InventoryExtensions.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/SaleItems.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/PowerUpPriceSettings.h"
#include "metagame/rewards/RewardAmountString.h"
#include "metagame/tutorial/TutorialStep.h"
#include "platform/store/LocalStoreProducts.h"
#include "play/powerups/PowerUpReferences.h"
#include "screens/revive/RevivePrice.h"
#include "store/catalog/IStore.h"
#include "store/catalog/Packs.h"
#include "store/catalog/StoreUtility.h"
#include "store/market/MarketManager.h"
#include "store/shop/StoreOrder.h"
#include "store/vip/Vip.h"
#include "support/WholeGame.h"
#include "support/Worth.h"

// Whether offers for money are worth what they say.
namespace {

using Metagame::GameConfiguration;

struct Offer {
  std::string product;
  double price, worth;  // in dollars and in coins

  // The higher, the better for the buyer: goods worth 500 coins for $2 give 250. The price must be
  // above zero.
  double ForADollar() const { return worth / price; }
};

class Worth : public testing::Test {
 protected:
  Worth() { game.PlayUntil(Store::StoreUtility::IsStoreReady); }

  static Offer Of(const std::string& product) {
    const auto* sold = Store::MarketManager::ReadyMarket()->FindAvailableProduct(product);
    // An ASSERT needs a function that returns void, so a missing price is thrown instead, which
    // still fails the test and keeps the null from being read below.
    if (!sold) throw Engine::Error(product + " has no price");
    return {product, sold->LocalizedPrice.ToDouble(), WorthOf(Store::Packs::RewardsOf(product))};
  }
  // The cheapest first.
  template <class Products, class Name>
  static std::vector<Offer> Sorted(const Products& products, Name productOf) {
    std::vector<Offer> offers;
    for (const auto& product : products) {
      // A product with an empty id is left out. Shelf relies on this to filter by kind.
      if (const std::string id = productOf(product); !id.empty()) offers.push_back(Of(id));
    }
    // Offers of equal price may end up in either order, so a test must not depend on which of them
    // comes first.
    std::ranges::sort(offers, {}, &Offer::price);
    return offers;
  }
  static std::vector<Offer> Shelf(const std::string& kind) {
    return Sorted(Engine::Records::Get<Store::StoreOrder>()->rulesForStoreOrder.b_nothing_Full,
                  [&](const std::string& pack) {
                    // The store order holds names without the common prefix: with the kind
                    // "coins.", "coins.small" becomes "com.trayaway.game.coins.small", while
                    // "bundle.beginner" becomes empty and is dropped.
                    return pack.starts_with(kind) ? "com.trayaway.game." + pack : std::string();
                  });
  }
  static std::vector<std::vector<Offer>> Sales() {
    const auto productOf = [](const Metagame::SaleItem& item) { return item.productId; };
    const GameConfiguration& game = GameConfiguration::Get();
    // One row for each sale, as an offer is compared with its neighbours in the same sale and not
    // across sales.
    return {Sorted(game.PickOneSaleSaleItems->SaleItems, productOf),
            Sorted(game.EndlessSaleSaleItems->SaleItems, productOf),
            Sorted(game.PuzzleSaleSaleItems->SaleItems, productOf)};
  }
  // The most that a dollar buys in the shop for that price or less, and at least what the smallest bundle
  // gives.
  static double InTheShop(double price) {
    const std::vector<Offer> bundles = Shelf("bundle.");
    // Starting from the cheapest bundle gives an answer for prices below all bundles too. With
    // bundles of $2, $5 and $10 that give 250, 300 and 350 for a dollar, a price of $5 yields 300
    // and a price of $1 yields 250. The shelf must not be empty.
    double best = bundles.front().ForADollar();
    for (const Offer& bundle : bundles) {
      if (bundle.price <= price) best = std::max(best, bundle.ForADollar());
    }
    return best;
  }

  // Built before the body of the constructor runs, which already plays it.
  WholeGame game{{.level = 5, .asShipped = true}};
};

TEST_F(Worth, WhoBuysMoreGetsMoreForADollar) {
  std::vector<std::vector<Offer>> rows = Sales();
  rows.push_back(Shelf("bundle."));
  rows.push_back(Shelf("coins."));
  for (const std::vector<Offer>& row : rows) {
    // Without this a row that lost its offers would pass, having nothing to compare.
    ASSERT_GE(row.size(), 3u);
    for (std::size_t i = 1; i < row.size(); ++i) {
      // Two offers of the same price are not compared, since neither buyer pays more.
      if (row[i].price > row[i - 1].price)
        EXPECT_GT(row[i].ForADollar(), row[i - 1].ForADollar()) << row[i].product;
    }
  }
}

// Not everybody has a use for unlimited time.
TEST_F(Worth, ALargerBundleGivesMoreForADollarAlsoWithoutItsFreeTime) {
  // From zero, so that even the cheapest bundle must hold something besides unlimited time.
  double best = 0;
  for (const Offer& bundle : Shelf("bundle.")) {
    Metagame::Rewards goods = Store::Packs::RewardsOf(bundle.product);
    // Judges a part by its first content alone; at() throws if a part has none.
    std::erase_if(goods,
                  [](const auto& part) { return part.RewardContents.at(0).ItemIdToReward->IsUnlimited; });
    EXPECT_GT(WorthOf(goods) / bundle.price, best) << bundle.product;
    // Holds the value of the bundle just before, even if that one failed, so each is compared with
    // its next cheaper neighbour.
    best = WorthOf(goods) / bundle.price;
  }
}

TEST_F(Worth, ASaleBeatsTheShop) {
  for (const std::vector<Offer>& sale : Sales()) {
    for (const Offer& offer : sale)
      EXPECT_GT(offer.ForADollar(), InTheShop(offer.price)) << offer.product;
  }
}

TEST_F(Worth, ABadgeTellsTheTruth) {
  for (const auto& piece : GameConfiguration::Get().PuzzleSaleSaleItems->SaleItems) {
    if (!piece.isDiscounted) continue;
    const Offer offer = Of(piece.productId);
    // Without the advertised percentage the offer must still match the shop: at 1000 coins for a
    // dollar and a badge of 30, 1000 * 0.7 = 700 is the most the shop may give. Dividing by 100.0
    // keeps the fraction if the amount is a whole number.
    EXPECT_GE(offer.ForADollar() * (1 - piece.discountAmount / 100.0), InTheShop(offer.price))
        << piece.productId;
  }
  const auto& choice = GameConfiguration::Get().PickOneSaleSaleItems->SaleItems;
  for (const auto& best : choice) {
    if (!best.isBestValue) continue;
    // The best is also compared with itself, hence "at least" and not "more". Two items may both
    // carry the mark only if they are equal.
    for (const auto& other : choice)
      EXPECT_GE(Of(best.productId).ForADollar(), Of(other.productId).ForADollar()) << other.productId;
  }
}

// Else who needs one in a level would buy them there one by one.
TEST_F(Worth, APackIsCheaperThanItsPowerUpsInALevelAndNoReviveThanTheFirst) {
  const auto revive = Engine::Records::Get<Screens::RevivePrice>();
  EXPECT_GE(revive->highestCost, revive->coinsCost);
  for (const auto& single : Engine::Records::All<Play::PowerUpReferences>()) {
    const std::string& item = single->inventoryItemId->ItemId;
    const auto pack = Engine::Records::Get<Metagame::PowerUpPriceSettings>(item);
    // A power-up for 100 coins and a pack of three for 250 pass, as 300 is more than 250.
    EXPECT_GT(single->coinsPurchaseValue * pack->packAmount, pack->coinsCost) << item;
  }
}

TEST_F(Worth, WhoPaysForNoAdsSeesNoneAndPaysNoMoreForItsCoinsThanInTheShop) {
  const auto& offers = *GameConfiguration::Get().NoAdsSaleItems;
  for (const std::string& product :
       {offers.noAd.productId, Quillon::AppDeclinationManager::AppDeclination()->Ads.RemoveAdsProductId})
    EXPECT_EQ(Store::Store::Instance()->FindProduct(product)->Items.at(0).ItemId,
              Quillon::InventoryAdsExtension::ItemNoAds);
  const Offer alone = Of(offers.noAd.productId), withCoins = Of(offers.noAdWithCoins.productId);
  EXPECT_GT(withCoins.price, alone.price);
  // The goods are valued in dollars at the rate of the cheapest coins. If no ads costs $3 alone
  // and the coins are worth 1000 at 100 for a dollar, the pair must stay below 3 + 10 = $13.
  EXPECT_LT(withCoins.price, alone.price + withCoins.worth / Shelf("coins.").front().ForADollar());
}

TEST_F(Worth, EveryPlanMakesAVipAndALongerOneCostsMoreButLessADay) {
  const auto sold = Engine::Records::Get<Platform::LocalStoreProducts>();
  // The map sorts the plans by length, whatever order they are listed in. Plans of equal length
  // would share one entry.
  std::map<int, double> prices;  // by days
  for (const Store::Subscription& plan : Store::Vip::Instance()->GetAllSubscriptions()) {
    EXPECT_TRUE(plan.NoAds) << plan.SubscriptionId;
    const auto listing =
        std::ranges::find(sold->products, plan.SubscriptionId, &Platform::LocalStoreProducts::Listing::id);
    ASSERT_NE(listing, sold->products.end());
    prices[listing->days] = Of(plan.SubscriptionId).price;
  }
  ASSERT_GT(prices.size(), 1u);
  // The first key is the smallest, so this shows that no division below is by zero.
  ASSERT_GT(prices.begin()->first, 0);
  // The postfix step leaves plan on the entry that longer has just left, so the two move as
  // neighbours. A week for $7 and 30 days for $15 pass: more in all, but $0.50 a day instead of
  // $1.
  for (auto longer = prices.begin(), plan = longer++; longer != prices.end(); plan = longer++) {
    EXPECT_GT(longer->second, plan->second) << longer->first;
    EXPECT_LT(longer->second / longer->first, plan->second / plan->first) << longer->first;
  }
}

TEST_F(Worth, EveryProductIsFoundAndBringsWhatItLists) {
  const Store::IMarket& market = *Store::MarketManager::ReadyMarket();
  EXPECT_THAT(market.UnavailableProducts(), testing::IsEmpty());
  EXPECT_TRUE(Store::StoreUtility::IsRemoveAdsAvailable());
  const auto sold = Engine::Records::Get<Platform::LocalStoreProducts>();
  for (const auto& product : Store::Store::Instance()->Assortments()->at(0).Products) {
    SCOPED_TRACE(product.ProductId);
    const auto listing =
        std::ranges::find(sold->products, product.ProductId, &Platform::LocalStoreProducts::Listing::id);
    ASSERT_NE(listing, sold->products.end());
    EXPECT_EQ(listing->kind == Platform::ProductKind::Consumable, product.IsConsumable);
    const bool removesAds = Store::Packs::RemovesAds(product.ProductId);
    // Exactly one of the two must hold: what removes ads is bought once, and all else can be
    // bought again.
    EXPECT_NE(product.IsConsumable, removesAds);
    // The removal of ads is not among the rewards, so it is added as one: a product with no ads
    // and coins gives 1 + 1 and must list two items.
    const std::size_t given = Store::Packs::RewardsOf(product.ProductId).size() + removesAds;
    EXPECT_GT(given, 0u);
    if (product.Items.empty()) continue;  // a sale's record has them
    EXPECT_EQ(given, product.Items.size());
  }
}

}  // namespace
