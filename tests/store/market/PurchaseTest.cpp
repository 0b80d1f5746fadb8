/*
 * Buys products in a whole running game, from an offer's request through the payment panel to the
 * goods in the inventory. Buyer starts with 100 coins, and Ask notes a success as "+" and a
 * failure as "-" in answers, so one string shows how many answers came and in which order. The
 * tests set how the store pays, how long it is silent and whether there is a network, then tap
 * buttons and let time pass. Much of this is about the overlay that covers the game during a
 * purchase and has to go away however it ends. The last test spends coins instead of money.
 */
#include <gmock/gmock.h>

#include "engine/base/Device.h"
#include "framework/storage/Inventory.h"
#include "framework/storage/InventoryExtensions.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "platform/firebase/LocalAnalyticsService.h"
#include "platform/popups/AlertPanel.h"
#include "platform/store/LocalStore.h"
#include "store/catalog/IStore.h"
#include "store/catalog/Packs.h"
#include "store/catalog/StoreUtility.h"
#include "store/market/MarketManager.h"
#include "store/panels/StoreLoadingScreenController.h"
#include "store/vip/Vip.h"
#include "support/Observed.h"
#include "support/Photograph.h"
#include "support/WholeGame.h"

namespace {

using Metagame::DataManager;
using Platform::LocalStore;

constexpr const char* StarterBundle = "com.trayaway.game.bundle.beginner";
constexpr const char* NoAdsWithCoins = "com.trayaway.game.noadscoins";

class Buyer : public testing::Test {
 protected:
  Buyer() { WaitForTheStore(); }

  void WaitForTheStore() {
    game.PlayUntil(Store::StoreUtility::IsStoreReady);
    game.Frames(5);
  }

  // As an offer does it.
  bool Ask(const std::string& product) {
    // The result says only whether the request was taken. A refused one returns false and is also
    // answered with "-".
    return DataManager::Get()->PurchaseProduct(
        product, "Menu", "full", [this](const std::string&) { answers += "+"; },
        [this](const std::string&) { answers += "-"; });
  }

  static int Coins() { return DataManager::Get()->GetInventoryAmountOf("coins"); }
  static bool IsCovered() { return Store::StoreLoadingScreenController::Get()->loadingScreen->ActiveSelf(); }

  WholeGame game{{.level = 5, .items = {{"coins", 100}}}};
  std::string answers;
};

TEST_F(Buyer, GetsABundleAndCountsAsAPayer) {
  EXPECT_TRUE(Ask(StarterBundle));
  EXPECT_FALSE(Ask(NoAdsWithCoins)) << "and the first one still gets its answer";
  game.PlayUntil([&] { return game.Sees("No money is taken"); });
  EXPECT_TRUE(game.Sees("$1.99"));
  EXPECT_TRUE(IsCovered());
  game.Tap("Buy");
  game.Play(0.5);
  // The minus belongs to the refused second request, which is answered before the first one is
  // paid.
  EXPECT_EQ(answers, "-+");
  // The 100 coins from the start and 500 from the bundle.
  EXPECT_EQ(Coins(), 600);
  EXPECT_EQ(DataManager::Get()->GetInventoryAmountOf("freeze"), 4);
  EXPECT_TRUE(DataManager::Get()->HasUnlimitedLives());
  EXPECT_FALSE(IsCovered());
  EXPECT_EQ(Platform::LocalAnalyticsService::Instance().userProperties["iap_cat"], "before_limit");
  EXPECT_EQ(TimesReported("qz_iap_purchased"), 1);
  // Goes straight to the market, past the data manager and its callbacks, and must be reported all
  // the same.
  Store::MarketManager::Instance()->Market().PurchaseProduct(StarterBundle);  // as a tester
  game.Tap("Buy");
  game.Play(0.5);
  EXPECT_EQ(TimesReported("qz_iap_purchased"), 2);
}

TEST_F(Buyer, IsNeverLeftBehindTheOverlay) {
  using Payments = LocalStore::Payments;
  using Network = Engine::Device::Network;
  // The button is null where no payment panel is expected, because the request fails before one
  // opens.
  const struct {
    const char *name, *product, *button;
    Payments payments;
    Network network;
    const char* answer;
  } cases[] = {
      {"cancelled", StarterBundle, "Cancel", Payments::Succeed, Engine::Device::Current().network, "-"},
      {"declined", StarterBundle, "Buy", Payments::Decline, Engine::Device::Current().network, "-"},
      {"refused", "unknown", nullptr, Payments::Succeed, Engine::Device::Current().network, "-"},
      {"duplicate", StarterBundle, "Buy", Payments::Duplicate, Engine::Device::Current().network, "+"},
      {"offline", StarterBundle, nullptr, Payments::Succeed, Network::None, "-"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    LocalStore::Instance().payments = c.payments;
    // The table read the usual network before any case changed it, so each case sets its own
    // again.
    Engine::Device::Current().network = c.network;
    Ask(c.product);
    if (c.button) game.Tap(c.button);
    game.Play(0.3);
    // Empties answers as it reads them, so each case must bring exactly one answer of its own.
    EXPECT_EQ(std::exchange(answers, ""), c.answer);
    EXPECT_FALSE(IsCovered());
  }
  // Of all the cases only the duplicate one has delivered the bundle, and only once.
  EXPECT_EQ(Coins(), 600);
}

TEST_F(Buyer, PlaysOnWhileTheStoreKeepsSilentAndStillGetsTheGoods) {
  LocalStore::Instance().seconds = 80;
  Ask(StarterBundle);
  // The overlay holds for about a minute and then gives way, though the store needs 80 seconds.
  game.Play(59);
  EXPECT_TRUE(IsCovered());
  game.Play(2);
  EXPECT_FALSE(IsCovered());
  // The first purchase is still open, so this one is refused. It accounts for the minus at the
  // end, and the late delivery for the plus.
  EXPECT_FALSE(Ask(StarterBundle));
  game.Play(0.5);
  Photograph(game, "purchase-pending");
  game.Tap("PurchasePendingOk");
  // The panel comes only once the store's 80 seconds are over, about 20 from here.
  game.Tap("Buy", 30);
  game.PlayUntil([&] { return Coins() == 600; }, 90);
  EXPECT_EQ(answers, "-+");
}

TEST_F(Buyer, ReadsHowAPaymentWentAboveWhateverIsOpen) {
  LocalStore::Instance().seconds = 80;
  Ask(StarterBundle);
  // Past the overlay's minute but short of the store's 80 seconds, so choosing a plan below meets
  // a purchase that is still open.
  game.Play(61);
  Store::Vip::Instance()->TryShowFullVipPopup("test", true);
  game.Tap("VipPlan1");
  game.Tap("PurchasePendingOk");
  game.Play(1);
  game.Tap("Panel/Close");
  game.Play(1);
  game.Tap("SettingsButton");
  game.Play(1);
  // Raises the result directly while the settings are open; its button must be within reach above
  // them.
  Metagame::LoomwickEventsManager::Get()->OnProductPurchaseSucceedOrFailedPopup(true,
                                                                                &*Store::Vip::Instance());
  game.Tap("PurchaseOk");
}

TEST_F(Buyer, CanTryARestoreAgainWhenTheStoreHasNotAnswered) {
  game.Play(3);
  Store::Vip::Instance()->ForceShowVipPromoIfVipAvailable("test");
  // Far longer than the test plays, so the restore can end only by giving up.
  LocalStore::Instance().seconds = 10'000;
  game.Tap("Restore");
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("couldn’t be restored"); }, 31));
  game.Tap("OK");
  // The store now answers without delay, and the second try must not be held up by the first.
  LocalStore::Instance().seconds = 0;
  game.Tap("Restore");
  game.Play(0.5);
  EXPECT_TRUE(game.Sees("Nothing to restore"));
}

TEST_F(Buyer, PaysAPriceListsOfferOnlyWithEnoughCoins) {
  auto& inventory = *Quillon::Inventory::Instance();
  Quillon::InventoryCoinsExtension::AddCoins(inventory, 150);
  const Store::PriceEntry offer{"hint", 5, 100};
  EXPECT_TRUE(Store::Store::Instance()->Purchase(offer));
  // After the first purchase 150 - 100 = 50 coins are left, too few for another. The refusal must
  // change neither the hints nor the coins.
  EXPECT_FALSE(Store::Store::Instance()->Purchase(offer));
  EXPECT_EQ(inventory.GetItemsCount("hint"), 5);
  EXPECT_EQ(Quillon::InventoryCoinsExtension::GetCoins(inventory), 50);
}

}  // namespace
