/*
 * Covers the offer that removes ads for good: when it speaks up, what it pays, and what happens if
 * its product is owned already, missing from the catalogue or named too late. The tests start
 * either as a new player or with OfferMet, and then go through the button, the price and the local
 * store's own dialogs. Remote values choose the product, the store decides whether it can be sold,
 * and the saved record remembers that it is done.
 */
#include "SaleGame.h"
#include "liveops/noads/NoAdsController.h"
#include "platform/firebase/LocalRemoteConfigService.h"
#include "platform/store/LocalStore.h"
#include "support/InSettings.h"

namespace {

using LiveOps::NoAdsController;
using LiveOps::NoAdsDataManager;
using namespace SaleGame;

NoAdsDataManager& Offer() {
  return NoAdsController::Get()->Data();
}

// The saved record has the buttons switched on already, so no interstitial has to come first.
EventGame::Options OfferMet() {
  return Met("NoAds", "2026-03-02T12:00", NoAdsDataManager::KEY_FOR_SAVE, R"({"ButtonsAreOn":true})");
}

TEST(NoAds, SpeaksUpRightAfterAnInterstitialAndThenWaitsTwentyLevels) {
  WholeGame game({.level = 17, .events = {"NoAds"}, .interstitials = true});
  ASSERT_TRUE(game.PlayUntil(Store::StoreUtility::IsStoreReady));
  EXPECT_FALSE(game.finger.CanTap("NoAdsButton/Open"));
  // Lets enough time pass for an interstitial to be due after the next win.
  game.PassTime(300);
  game.WinLevel();
  game.WatchAd();
  game.Tap("ContinueWithAds", 20);
  // The win leads from level 17 to 18, and the offer then keeps quiet for 20 levels.
  EXPECT_EQ(Offer().GetNextShowLevel(), 38);
  // Even another interstitial doesn't bring it forward before level 38.
  Offer().SetInterstitialShown(true);
  EXPECT_FALSE(NoAdsController::Get()->CanActivatorBeShown());

  game.Tap("NoAdsImmediateButton/Open");
  game.Tap("Buy");
  EXPECT_TRUE(game.PlayUntil([] { return Offer().isCompleted; }));
  EXPECT_TRUE(NoAdsController::AreAdsBought());
  EXPECT_FALSE(game.finger.CanTap("NoAdsImmediateButton/Open"));
}

TEST(NoAds, IsPaidOnceAndThenOver) {
  const auto play = [](EventGame& game) {
    WaitForTheStore(game);
    for (const char* tap : {"NoAdsButton/Open", "Price", "Buy"})
      game.TapIfOffered(tap, 1);
    Wait(game, 2);
    EXPECT_TRUE(NoAdsController::AreAdsBought());
    EXPECT_TRUE(Offer().isCompleted);
    EXPECT_FALSE(NoAdsController::Get()->IsVisible() || game.finger.CanTap("NoAdsButton/Open"));
  };
  EXPECT_THAT(ExpectPaidOnce({.game = OfferMet(), .play = play, .patience = 0.2}),
              testing::ElementsAre(testing::Pair("coins", 2000)));
}

TEST(NoAds, ASlowPaymentShowsItsCoinsAfterThePanelHasClosed) {
  EventGame game(OfferMet());
  WaitForTheStore(game);
  for (const char* tap : {"NoAdsButton/Open", "Price"})
    game.Tap(tap);
  // Set after the price was tapped, so it slows down the payment that Buy starts.
  Platform::LocalStore::Instance().seconds = 100;
  game.Tap("Buy");
  Wait(game, 65);  // the store's overlay has gone
  game.Back();
  Wait(game, 40);
  // 65 and 40 seconds together outlast the payment's 100. The 2000 coins join the 400 the player
  // began with.
  EXPECT_TRUE(game.Sees("2400")) << game.Texts();
}

TEST(NoAds, EndsWithoutItsCoinsForAnAccountThatOwnsItOrTheOtherRemoval) {
  for (const char* owned : {"noadscoins", "noads"}) {
    SCOPED_TRACE(owned);
    EventGame game(OfferMet());
    WaitForTheStore(game);
    const auto before = EventGame::Owned();
    Platform::LocalStoreAccount account;
    // Buys the product on the same account but outside the running game. Confirming it leaves a
    // finished purchase, so the next start finds it owned and has nothing to deliver.
    account.Open(Platform::LocalStore::Instance().accountPath);
    account.Pay(std::string("com.trayaway.game.") + owned, 0, 0);
    account.Confirm(account.Transactions().back().id);
    game.Restart();
    WaitForTheStore(game);
    // The store answers the price with a restored purchase and asks for no payment.
    for (const char* tap : {"NoAdsButton/Open", "Price", "PurchaseRestoredOk"})
      game.Tap(tap);
    EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("PlayButton"); }));
    EXPECT_TRUE(NoAdsController::AreAdsBought());
    EXPECT_TRUE(Offer().isCompleted);
    // Ads are gone and the offer is complete, but the coins belong to a new purchase.
    EXPECT_THAT(EventGame::GainedSince(before), testing::IsEmpty());

    ScrollInSettings(game, "RemoveAds");
    EXPECT_TRUE(game.Sees("Become a VIP") && !game.Sees("Ad-free with VIP")) << game.Texts();
  }
}

TEST(NoAds, RemoteIdsChooseTheOfferWithoutFullScreenAds) {
  // The record's own product is emptied, so the one on sale can come from the remote value alone.
  EventGame::Options options = OfferMet();
  options.profiles = {
      R"({"remote": {"LWK_no_ads_products": {"NoAdsWithCoinsProductId": "com.trayaway.game.nofullscreenadscoins"}}})",
      R"({"records": {"NoAdsSaleItems": {"noAdWithCoins": {"productId": ""}}}})"};
  EventGame game(options);
  game.Tap("NoAdsButton/Open");
  Wait(game, 1);
  EXPECT_TRUE(game.Sees("Play without full-screen ads for good!")) << game.Texts();
  EXPECT_TRUE(game.Sees(PriceOf("nofullscreenadscoins")));
}

TEST(NoAds, IsNotShownWhileNobodySellsItsProduct) {
  EventGame::Options options = OfferMet();
  options.profiles = {
      R"({"remote": {"LWK_no_ads_products": {"NoAdsWithCoinsProductId": "com.trayaway.game.mistyped"}}})"};
  EventGame game(options);
  WaitForTheStore(game);
  Wait(game, 1);
  EXPECT_TRUE(game.Logged("The catalogue lacks com.trayaway.game.mistyped"));
  EXPECT_FALSE(game.finger.CanTap("NoAdsButton/Open"));
  // With an interstitial reported, the missing product is what still holds the offer back.
  Offer().SetInterstitialShown(true);
  EXPECT_FALSE(NoAdsController::Get()->CanActivatorBeShown());
}

TEST(NoAds, AnOfferWhoseProductComesTooLateForTheStoreIsNotGivenAway) {
  using Platform::LocalRemoteConfigService;
  EventGame::Options options = OfferMet();
  options.prepare = [] {
    auto& remote = LocalRemoteConfigService::Instance();
    remote.Serve({{"LWK_no_ads_products", R"({"NoAdsWithCoinsProductId": "com.trayaway.game.brandnew"})"}});
    // The values are there but their fetch gets no answer until Speak. By then the store is ready
    // and has loaded its products without this one.
    remote.FallSilent("Fetch");
  };
  EventGame game(options);
  ASSERT_TRUE(game.PlayUntil(Store::StoreUtility::IsStoreReady, 30));
  LocalRemoteConfigService::Instance().Speak();
  Wait(game, 1);
  const auto before = EventGame::Owned();
  game.Tap("NoAdsButton/Open");
  Wait(game, 1);
  // The price must lead to a payment that can be cancelled. An offer without a known product would
  // otherwise count as a gift.
  for (const char* tap : {"Price", "Cancel", "PurchaseFailedOk"})
    game.Tap(tap);
  EXPECT_THAT(EventGame::GainedSince(before), testing::IsEmpty());
  EXPECT_FALSE(Offer().isCompleted);
}

}  // namespace
