/*
 * Runs a market against the local store, frame by frame, and checks what its listeners hear.
 * SmallMarket turns the market's events into short words in heard, so a test can compare outcomes
 * and their order at once. Start offers the products to the store, and Answer presses a button on
 * the payment panel and lets the result arrive. The store's seconds, fails and canRestore bring
 * about delays and failures. The tests at the end need no market and cover the catalogue's remote
 * values, the text of prices and the saving of a yearly plan.
 */
#include <gmock/gmock.h>

#include "engine/base/Device.h"
#include "engine/base/EnumName.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "framework/RemoteConfig.h"
#include "framework/storage/DataCache.h"
#include "framework/storage/Inventory.h"
#include "platform/popups/AlertPanel.h"
#include "platform/store/LocalStore.h"
#include "store/catalog/StoreModule.h"
#include "store/market/MarketMementoHolder.h"
#include "store/market/PlatformMarket.h"
#include "store/market/ProductConverter.h"
#include "store/vip/views/VipFullPopupView.h"
#include "support/RemoteValues.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

namespace {

using Platform::AlertPanel;
using Platform::LocalStore;
using Quillon::ModuleStatus;
using Store::ProductType;
using testing::ElementsAre;

class SmallMarket : public testing::Test {
 protected:
  static constexpr const char* Coins = "com.trayaway.game.coins.small";
  static constexpr const char* NoAds = "com.trayaway.game.noads";

  // The listeners are added here, before Initialize, so that errors during the start are heard as
  // well.
  explicit SmallMarket(Engine::RunOptions options = {}) : stage(std::move(options)) {
    market.OnPurchasedProductSuccess.Add([this](const Store::Purchase& purchase, bool isRestore) {
      // Keeps what follows the last dot, so Coins is heard as "small". A name without a dot stays
      // whole, because npos + 1 is 0.
      heard.push_back((isRestore ? "restored " : "bought ") +
                      purchase.ProductId.substr(purchase.ProductId.rfind('.') + 1));
    });
    market.OnPurchasedProductFailure.Add([this](auto reason) { heard.push_back(Engine::EnumName(reason)); });
    market.OnMarketError.Add([this](const std::string& why) { heard.push_back(why); });
    market.OnRestoreProductsFailure.Add([this](const std::string&) { heard.push_back("no restore"); });
  }

  void Start() {
    using Store::Core::Product;
    // The store does not sell "gone". The market knows it all the same, so asking for it is
    // accepted and fails later, unlike asking for an unknown name.
    market.Initialize(stage.Add<Engine::Component>(),
                      {std::make_shared<Product>(Coins, ProductType::Consumable),
                       std::make_shared<Product>(NoAds, ProductType::NonConsumable),
                       std::make_shared<Product>("gone", ProductType::Consumable)});
    stage.Frames(3);
  }

  // The frames before the press let the panel open, and those after it let the outcome reach the
  // listeners. Some requests end without a panel, so none is required.
  void Answer(AlertPanel::Button button = AlertPanel::Button::Positive) {
    stage.Frames(3);
    if (AlertPanel::Newest()) AlertPanel::Newest()->Press(button);
    stage.Frames(5);
  }

  // The order matters: the market is built with the store, so it comes after it, and the stage,
  // built first, outlives both.
  Stage stage;
  LocalStore& store = LocalStore::Instance();
  Store::PlatformMarket market{store};
  std::vector<std::string> heard;
};

TEST_F(SmallMarket, RefusesWhatItCannotAskFor) {
  EXPECT_FALSE(market.PurchaseProduct(Coins)) << "before the store has answered";
  Start();
  EXPECT_THAT(market.AvailableProductNames(), ElementsAre(Coins, NoAds));
  EXPECT_FALSE(market.PurchaseProduct(""));
  EXPECT_FALSE(market.PurchaseProduct("unknown"));
  // True means only that the request was taken; its failure comes as an event. The refusals around
  // it return false and leave nothing in heard.
  EXPECT_TRUE(market.PurchaseProduct("gone"));
  EXPECT_FALSE(market.PurchaseProduct(Coins)) << "one at a time";
  Answer();
  EXPECT_THAT(heard, ElementsAre("ProductUnavailable"));
}

TEST_F(SmallMarket, AStoreThatAnswersAfterTheTimeOutStillSells) {
  store.seconds = 12;
  Start();
  // The market has given up by now, though the store needs 12 seconds. The 3 seconds that follow
  // bring its late answer, which must still turn the error into readiness.
  stage.Frame(10);
  EXPECT_EQ(market.Status(), ModuleStatus::Error);
  EXPECT_THAT(heard, ElementsAre("Market failed to initialize in given time."));
  stage.Frame(3);
  EXPECT_EQ(market.Status(), ModuleStatus::Ready);
}

TEST_F(SmallMarket, OpensOnceThereIsANetwork) {
  Engine::Device::Current().network = Engine::Device::Network::None;
  Start();
  EXPECT_EQ(market.Status(), ModuleStatus::Error);
  Engine::Device::Current().network = Engine::Device::Network::Local;
  stage.Frames(3);
  EXPECT_EQ(market.Status(), ModuleStatus::Ready);
}

TEST_F(SmallMarket, AListenerCanTryAgainAtOnce) {
  Start();
  // Asks again from inside the failure event, so the market must have let go of the old purchase
  // before it tells its listeners. The fixture's listener was added first and has noted the
  // cancellation by then.
  market.OnPurchasedProductFailure.Add([this](auto) { EXPECT_TRUE(market.PurchaseProduct(Coins)); });
  market.PurchaseProduct(Coins);
  Answer(AlertPanel::Button::Negative);
  Answer();
  EXPECT_THAT(heard, ElementsAre("UserCancelled", "bought small"));
}

TEST_F(SmallMarket, WhatIsOwnedIsRestoredWithoutPaying) {
  Start();
  // The first round buys. The second finds the product owned, which is heard as a restore followed
  // by DuplicateTransaction.
  for (int i = 0; i < 2; ++i) {
    market.PurchaseProduct(NoAds);
    Answer();
  }
  // A restore that arrives in the middle of a purchase is not taken for it.
  market.PurchaseProduct(Coins);
  // NoAds is restored while the coins wait for their payment; the purchase must stay open and end
  // as "bought small".
  market.RestorePurchasedProducts();
  Answer();
  EXPECT_THAT(heard, ElementsAre("bought noads", "restored noads", "DuplicateTransaction", "restored noads",
                                 "bought small"));
  // One for NoAds and one for the coins: neither the second request nor the restore has made
  // another.
  EXPECT_EQ(store.Account().Transactions().size(), 2u);
}

TEST_F(SmallMarket, AStoreMayKnowOnlyThePriceOfWhatItDelivers) {
  Start();
  market.PurchaseProduct(Coins);
  // Hands over a delivery with no price or other details, which must complete the purchase all the
  // same.
  market.ProcessPurchase({.id = Coins, .transactionId = "paid", .unconfirmed = true});
  EXPECT_THAT(heard, ElementsAre("bought small"));
}

TEST_F(SmallMarket, AnAnswerCountsForItsOwnProductOnly) {
  using Reason = Platform::StoreFailureReason;
  // In both cases a failure for NoAds arrives while Coins is being bought. It is reported, and a
  // duplicate also counts as a restore, but the purchase of Coins goes on.
  const struct {
    Reason reason;
    std::vector<std::string> heard;
  } cases[] = {
      {Reason::DuplicateTransaction, {"restored noads", "DuplicateTransaction", "bought small"}},
      {Reason::UserCancelled, {"UserCancelled", "bought small"}},
  };
  Start();
  for (const auto& [reason, expected] : cases) {
    heard.clear();
    std::vector<std::string> answers;
    // The callback writes to a local of this round, so the purchase has to end before the round
    // does; Answer sees to that.
    market.PurchaseProduct(Coins,
                           [&](auto outcome, const auto&) { answers.push_back(Engine::EnumName(outcome)); });
    market.OnPurchaseFailed(*store.Find(NoAds), {reason});
    EXPECT_TRUE(market.IsPurchaseInProgress());
    Answer();
    EXPECT_EQ(heard, expected);
    EXPECT_THAT(answers, ElementsAre("Bought"));
  }
}

TEST_F(SmallMarket, CoinsWhoseConfirmationWasLostAreNotGrantedTwice) {
  Start();
  // The store starts to fail once the coins are granted, so the confirmation that follows is lost.
  market.OnPurchasedProductSuccess.Add([this](const auto&, bool) { store.fails = true; });
  market.PurchaseProduct(Coins);
  Answer();
  store.fails = false;
  // Asking again settles the open purchase rather than paying anew: it is confirmed, and no second
  // "bought small" is heard.
  market.PurchaseProduct(Coins);
  Answer();
  EXPECT_THAT(heard, ElementsAre("bought small", "ExistingPurchasePending"));
  EXPECT_TRUE(store.Account().LatestOf(Coins)->confirmed);
}

// The folder is the first base, so Path() works when the options are built, and the folder goes
// only after the stage has gone.
class MarketOnADisk : protected TemporaryFolder, public SmallMarket {
 protected:
  MarketOnADisk() : SmallMarket({.dataFolder = Path() + "/data"}) {}
};

TEST_F(MarketOnADisk, TheStoreKeepsAPurchaseUntilItsGoodsCanBeSaved) {
  Start();
  Engine::Preferences::Flush();  // or its thread may write into the folder that is being deleted
  Engine::Files::Delete(Path() + "/data");
  // A file now stands where the data folder was, so nothing can be saved there.
  Write("data", "in the way");
  stage.Allow("Could not");
  market.PurchaseProduct(Coins);
  Answer();
  // Left unconfirmed, the purchase can still be delivered after the goods failed to be saved.
  EXPECT_FALSE(store.Account().LatestOf(Coins)->confirmed);

  Engine::Files::Delete(Path() + "/data");
  // With the way free again a restore finishes the purchase, and the listeners are not told a
  // second time.
  market.RestorePurchasedProducts();
  stage.Frames(5);
  EXPECT_TRUE(store.Account().LatestOf(Coins)->confirmed);
  EXPECT_THAT(heard, ElementsAre("bought small"));
}

TEST_F(SmallMarket, ARestoreIsAlwaysAnswered) {
  // The first of four failures, each of which must be heard once: before the start, with a store
  // that cannot restore, with one that fails, and with one that takes too long.
  market.RestorePurchasedProducts();
  Start();
  store.canRestore = false;
  market.RestorePurchasedProducts();
  store.canRestore = store.fails = true;
  market.RestorePurchasedProducts();
  stage.Frames(3);
  // Cleared so that the last restore can fail only through time: the store needs 40 seconds and
  // the test plays 31.
  store.fails = false;
  store.seconds = 40;
  market.RestorePurchasedProducts();
  stage.Play(31);
  EXPECT_THAT(heard, ElementsAre("no restore", "no restore", "no restore", "no restore"));
}

TEST_F(SmallMarket, TheLogOfPurchasesOutlastsTheDeletionOfTheOldOne) {
  using Log = Store::MarketMementoHolder;
  Quillon::DataCache::SaveString(Log::LifetimePurchasesKeyV1, "[]", false);
  Quillon::DataCache::SaveString(Log::LifetimePurchasesKeyV2,
                                 R"([{"Item1":"old","Item2":"2025-01-01T10:00:00"}])", true);
  // The log has to exist before the purchase, since it learns of it from the market.
  const Log log(market);
  Start();
  market.PurchaseProduct(NoAds);
  Answer();
  // Restoring what is already in the log must not add it again.
  market.RestorePurchasedProducts();
  stage.Frames(3);
  EXPECT_FALSE(Quillon::DataCache::HasData(Log::LifetimePurchasesKeyV1));
  // A second log shows what was saved, not what the first one holds in memory: the old entry is
  // kept and the new one follows it.
  EXPECT_THAT(Log(market).LifetimePurchases(), ElementsAre(testing::Field(&Log::Memento::Item1, "old"),
                                                           testing::Field(&Log::Memento::Item1, NoAds)));
}

TEST(Catalogue, TakesTheValuesOfALateFetchOnlyWhileItHasNone) {
  for (const bool hasValues : {false, true}) {
    Stage stage;
    // Even an empty fetch counts as having values if it comes before Initialize, and the later one
    // is then ignored.
    if (hasValues) FetchRemoteValues({});
    auto& catalogue = stage.Add<Store::StoreModule>();
    catalogue.Initialize(stage.Add<Quillon::Inventory>(), Quillon::RemoteConfig::Instance(), false);
    FetchRemoteValues({{Store::StoreModule::RemoteConfigKey,
                        R"({"Assortments": [{"Products": [{"ProductId": "late"}]}]})"}});
    EXPECT_EQ(catalogue.FindProduct("late") != nullptr, !hasValues);
  }
}

TEST(Prices, AreTheStoresOwnTextAndWhatIsWorkedOutHasItsSigns) {
  // The doubled text keeps the sign, its side, the spacing and the decimal mark of the store's
  // text, even where the sign is not the usual one or is absent. For the unknown currency XYZ the
  // number loses its last zero.
  const struct {
    const char *currency, *storeText, *doubled;
  } cases[] = {
      {"USD", "$5.90", "$11.80"},     {"EUR", "5,90\u00a0€", "11,80\u00a0€"}, {"BRL", "R$ 5,90", "R$ 11,80"},
      {"USD", "US$5.90", "US$11.80"}, {"XYZ", "XYZ 5.90", "XYZ 11.8"},        {"USD", "5.90", "11.80"},
      {"NOK", "kr 5,90", "kr 11,80"}, {"JPY", "￥5.90", "￥11.80"},
  };
  for (const auto& c : cases) {
    const Store::ProductConverter converter(
        {std::make_shared<Store::Core::Product>("a", ProductType::Consumable)});
    const auto product = converter.PluginProductToQnProduct({.id = "a",
                                                             .available = true,
                                                             .price = Engine::Decimal::Parse("5.90"),
                                                             .currency = c.currency,
                                                             .priceText = c.storeText});
    EXPECT_EQ(product->Formatter.FormatPriceAsLocalizedString(), c.storeText);
    EXPECT_EQ(product->Formatter.FormatPriceAsLocalizedStringWithFactor(2), c.doubled);
  }
}

TEST(Prices, TheSavingOfAYearIsNeverRoundedUp) {
  using Engine::Decimal;
  // Twelve months at 4.99 cost 59.88, and 29.99 saves 49.9 percent of that, which is cut to 49.
  EXPECT_EQ(Store::VipFullPopupView::Saving(Decimal::Parse("4.99"), Decimal::Parse("29.99")), "49");
  // A year that costs more gives a negative saving: 126 against 120 is 5 percent more, written
  // with two digits.
  EXPECT_EQ(Store::VipFullPopupView::Saving(10, 126), "-05");
}

}  // namespace
