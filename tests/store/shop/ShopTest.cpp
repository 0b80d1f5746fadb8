/*
 * Plays the shop in a whole running game: packs are bought, refused, restored, paid late or paid
 * while the game is killed, and the tests check that the player gets each thing exactly once. A
 * test opens a store through the game's own buttons, picks a card with TapPrice and answers the
 * local store's sheet with Buy or Cancel. It then closes the message that follows and compares the
 * shelf, the amounts owned and the counters. How the local store answers is set on its running
 * instance, often only after the shelf is open, so that just the payment is affected. The last
 * tests walk through the same screens in several shapes and languages to photograph them.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdlib>

#include "Shelf.h"
#include "ads/AdUnitAvailabilityController.h"
#include "ads/AdVisibilityBanManager.h"
#include "engine/base/Device.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "metagame/DataManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/progress/UserData.h"
#include "metagame/time/GameplayTimer.h"
#include "platform/store/LocalStore.h"
#include "screens/LoomwickView.h"
#include "store/panels/CoinVideoAllowance.h"
#include "store/panels/StoreLoadingScreenController.h"
#include "store/shop/UserProfile.h"
#include "support/EventGame.h"
#include "support/FakeAds.h"
#include "support/InSettings.h"
#include "support/Observed.h"
#include "support/Photograph.h"
#include "support/WholeGame.h"

using Metagame::DataManager;
using Platform::LocalStore;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

namespace {

std::vector<std::string> CardsOnShelf(bool compact = false) {
  std::vector<std::string> names;
  // The children come in the order in which they are shown, so tests can check the order of the
  // cards too. The VIP entry is left out here and has a test of its own.
  for (const auto* card : OpenStore(compact).productsContent->Object().Children()) {
    if (card->IsActive() && card->Name() != "Vip") names.push_back(card->Name());
  }
  return names;
}

void ExpectNoOverlay(WholeGame& game) {
  EXPECT_FALSE(game.Sees("One moment"));
}

TEST(Shop, SellsTheShippedPacksWhenTheRemoteOnesCannotBeRead) {
  WholeGame game({.profiles = {R"({"remote": {"StoreConfig": "garbage"}})"}, .level = 4});
  game.Play(1);
  game.Tap("StoreTab");
  // The card without ads is sold only while the NoAds event runs, and this setup has no events.
  EXPECT_THAT(CardsOnShelf(), Not(Contains("NoAds"))) << "without its event";
  TapPrice(game, "beginner");
  game.Tap("Buy");
  // Proves that the remote settings did arrive and were turned down, so the pack just bought can
  // only be a shipped one.
  EXPECT_TRUE(game.Logged("Error deserializing json"));
}

TEST(Shop, APackFromTheFootersStoreIsGrantedAndFliesHome) {
  WholeGame game({.level = 4, .items = {{"coins", 40}, {"freeze", 0}}, .events = {"NoAds"}});
  game.Play(1);
  game.Tap("StoreTab");
  EXPECT_THAT(CardsOnShelf(), ElementsAre("beginner", "mini", "find", "extra", "pro", "ultra", "legendary",
                                          "NoAds", "small", "medium", "large", "extralarge", "huge", "mega"));
  TapPrice(game, "beginner");
  game.Tap("Buy");
  game.Tap("PurchaseOk");
  // The pack brings 500 coins on top of the 40.
  EXPECT_EQ(AmountOwned("coins"), 540);
  EXPECT_EQ(AmountOwned("freeze"), 1);
  EXPECT_TRUE(DataManager::Get()->HasUnlimitedLives());
  EXPECT_EQ(Store::UserProfile::GetUserCategory(), Store::UserCategory::LowSpender);
  // The coins count as owned at once, but the counter at home reaches 540 only when they have
  // arrived there.
  game.PlayUntil([&] { return game.Sees("540") && game.finger.CanTap("PlayButton"); }, 15);

  game.Tap("StoreTab");
  EXPECT_THAT(CardsOnShelf(), Not(Contains("beginner")));
  for (const char* pack : {"mega", "small"}) {  // a small one after a large one lowers nothing
    TapPrice(game, pack);
    game.Tap("Buy");
    game.Tap("PurchaseOk");
    game.Play(1);
    // A purchase takes the player home, so the store is opened again for the next round, with more
    // patience while things still fly.
    game.Tap("StoreTab", 15);
  }
  // For someone who has spent, the bundles run in the opposite order, from legendary down to mini,
  // and the beginner pack, sold once, is gone. The coin packs keep their order.
  EXPECT_THAT(CardsOnShelf(), ElementsAre("legendary", "ultra", "pro", "extra", "find", "mini", "NoAds",
                                          "small", "medium", "large", "extralarge", "huge", "mega"));
}

TEST(Shop, EndlessLivesBoughtWithoutALifeLetTheLevelBeTriedAgain) {
  WholeGame game({.level = 4, .items = {{"coins", 0}, {"lives", 1}}});
  game.OpenLevel();
  // Giving up the level costs the only life, so trying again leads to the refill and from there to
  // the compact store.
  for (const char* button : {"PauseButton", "Quit", "QuitLevel", "TryAgain", "RefillLives"}) {
    game.Tap(button);
    game.Play(0.5);
  }
  TapPrice(game, "beginner", true);
  game.Tap("Buy");
  game.Tap("PurchaseOk");
  game.Play(0.5);
  EXPECT_FALSE(game.Sees("Out of lives"));
  game.Tap("TryAgain");
  ASSERT_TRUE(ComesTo(game, Metagame::GameFlowState::LevelTimerRunning));
  // Endless lives open the level without a life being handed out, so the count is still 0.
  EXPECT_EQ(AmountOwned("lives"), 0);
}

TEST(Shop, ASlowPaymentThatComesThroughInALevelLeavesItPlayable) {
  WholeGame game({.level = 30, .items = {{"coins", 40}}});
  game.Play(1);
  game.Tap("StoreTab");
  TapPrice(game, "mini");
  // Set only now, after the store has opened, so that its products are there and just the payment
  // is slow.
  LocalStore::Instance().seconds = 100;
  game.Tap("Buy");
  for (int second = 0; second < 90; ++second)  // the overlay goes after a minute
    game.Frame(1);
  game.Tap("HomeTab");
  game.OpenLevel();
  // The payment is due after 100 seconds and 90 have passed, so the thanks appear over the level
  // soon after it opens.
  game.Tap("PurchaseOk", 20);
  // 40 coins and the 1250 of the pack. The level must still be winnable after the message is
  // closed.
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("1290"); }, 2)) << game.Texts();
  game.WinLevel();
}

TEST(Shop, APurchaseThatFailsSaysSoAndLeavesTheStoreOpen) {
  WholeGame game({.level = 7, .items = {{"coins", 40}}});
  game.Play(1);
  game.Tap("StoreTab");
  TapPrice(game, "mini");
  game.Tap("Cancel");
  Photograph(game, "banner", 0.7);
  game.Tap("PurchaseFailedOk");
  ExpectNoOverlay(game);

  LocalStore::Instance().payments = LocalStore::Payments::Decline;
  TapPrice(game, "mini");
  game.Tap("Buy");
  game.Tap("PurchaseFailedOk");

  Engine::Device::Current().network = Engine::Device::Network::None;
  // No sheet comes without a network: the tap on the price fails straight away.
  TapPrice(game, "mini");
  game.Tap("PurchaseFailedOk");
  ExpectNoOverlay(game);
  // Three attempts have failed in three ways, and none may have given or taken anything.
  EXPECT_EQ(AmountOwned("coins"), 40);
  game.Tap("HomeTab");
  game.Tap("StoreTab");
  game.Play(0.5);
  EXPECT_TRUE(game.Sees("The store is closed"));
  Photograph(game, "closed", 0.7);

  Engine::Device::Current().network = Engine::Device::Network::Local;
  // The store has to notice the network by itself, while the player stays on the page.
  EXPECT_TRUE(game.PlayUntil([&] { return !game.Sees("The store is closed"); }, 1));
  LocalStore::Instance().payments = LocalStore::Payments::Duplicate;
  game.Tap("HomeTab");
  game.Tap("StoreTab");
  TapPrice(game, "mini");
  game.Tap("Buy");
  game.Tap("PurchaseOk");
  ExpectNoOverlay(game);
  // However often the payment is reported, the pack counts once: 40 + 1250, not 2540.
  EXPECT_EQ(AmountOwned("coins"), 1290);
}

TEST(Shop, APowerUpIsBoughtInsideALevelWhoseClockStands) {
  WholeGame game({.profiles = {R"({"records": {"powerup1.PowerUpPriceSettings": {"coinsCost": 250}}})"},
                  .level = 5,
                  .items = {{"coins", 249}, {"powerup1", 0}}});
  game.OpenLevel();
  game.Play(3);
  const auto& clock = DataManager::Get()->CurrentLevelRuntimeData()->GameplayTimer();
  // None are owned, so using one opens the panel that sells them, and the clock of the level
  // stops.
  DataManager::Get()->UsePowerUp("powerup1");
  const float elapsed = clock.TotalTimeElapsed();

  game.Tap("BuyForCoins");  // one coin short
  game.Play(0.5);
  // The compact shelf shows a choice of packs, and More brings out the rest, such as the small
  // one.
  EXPECT_THAT(CardsOnShelf(true), ElementsAre("beginner", "mini", "medium", "large", "More"));
  game.Tap("More");
  TapPrice(game, "small", true);
  game.Tap("Buy");
  game.Tap("PurchaseOk");
  // Whatever the small pack brought, this sets the coins to exactly 250, so the difference may
  // well be negative. The price of 250 must then be payable down to the last coin.
  DataManager::Get()->BuyItemFromStore("coins", 250 - AmountOwned("coins"));  // just enough
  game.Tap("BuyForCoins");
  // The clock was read when the panel opened. It may not have moved through two stores, a payment
  // and its thanks.
  EXPECT_EQ(clock.TotalTimeElapsed(), elapsed);
  game.Play(0.5);
  EXPECT_EQ(AmountOwned("coins"), 0);
  EXPECT_EQ(AmountOwned("powerup1"), 3);
  EXPECT_EQ(FlowState(), Metagame::GameFlowState::LevelTimerRunning);
  // A reason left behind would keep banners away for the rest of the level, so each screen that
  // was opened must have taken back its own.
  EXPECT_THAT(Ads::AdVisibilityBanManager::BanReasons(Quillon::QZAdType::MediumRect),
              Not(testing::AnyOf(Contains("Consumables Store"), Contains("Compact Store View On Screen"),
                                 Contains("Popup on screen"))));

  // Without that panel the level goes on as the store closes, but not behind the thanks.
  DataManager::Get()->OpenCompactStore(Store::StoreOpenOrigin::PowerUp1, false, true);
  const float paused = clock.TotalTimeElapsed();
  TapPrice(game, "medium", true);
  game.Tap("Buy");
  game.Play(4);
  // Four seconds are played, but the thanks are still up, so the clock may move by no more than a
  // trace. After they are closed, two more seconds must show on it.
  EXPECT_NEAR(clock.TotalTimeElapsed(), paused, 0.1);
  game.Tap("PurchaseOk");
  game.Play(2);
  EXPECT_GT(clock.TotalTimeElapsed(), paused + 1);
}

TEST(Shop, NoAdsIsSoldOnceAndComesBackOnANewInstallationWithoutItsCoins) {
  const auto hasNoAds = Ads::AdUnitAvailabilityController::IsNoAdsItemPurchased;
  WholeGame game({.profiles = {"ads"}, .level = 4, .items = {{"coins", 40}}, .events = {"NoAds"}});
  // Deletes the game's own files and keeps the rest of the disk, with the store's account on it.
  // The game then starts as if newly installed for a player who has already paid. Returns the
  // coins of the fresh start, to compare with after the restore.
  const auto installAnew = [&] {
    WholeGame::Disk disk = WholeGame::ReadDisk();
    std::erase_if(disk, [data = Engine::Files::PersistentFolder() + "/"](const auto& file) {
      return file.first.starts_with(data);
    });
    game.KillLeaving(disk);
    game.setup.prepare = [] { Engine::Preferences::SetInt(Metagame::UserData::Data::GameDataCacheKey, 4); };
    game.Start();
    game.Play(1);
    EXPECT_FALSE(hasNoAds());
    return AmountOwned("coins");
  };
  game.Play(1);
  game.Tap("CoinsButton");
  TapPrice(game, "NoAdsWithCoins");
  game.Tap("Buy");
  game.Tap("PurchaseOk");
  game.Play(1);
  // 40 coins and the 2000 that come with this pack.
  EXPECT_EQ(AmountOwned("coins"), 2040);
  EXPECT_TRUE(game.Sees("2040"));
  // The plain card must go too, though it was the other pack without ads that was bought.
  EXPECT_THAT(CardsOnShelf(), Not(Contains("NoAds")));

  int coins = installAnew();
  game.Tap("CoinsButton");
  TapPrice(game, "NoAdsWithCoins");
  Photograph(game, "owned", 0.7);
  // What is already owned isn't paid for again: no Buy comes up, and the restore gives back the
  // missing ads but not the 2000 coins.
  game.Tap("PurchaseRestoredOk");
  EXPECT_TRUE(hasNoAds());
  EXPECT_EQ(AmountOwned("coins"), coins);
  EXPECT_THAT(CardsOnShelf(), Not(Contains("NoAds")));

  coins = installAnew();
  // The answer takes a second, long enough for the second tap on Restore to fall into the wait.
  LocalStore::Instance().seconds = 1;
  TapInSettings(game, "RemoveAds");
  for (const char* tap : {"Restore", "Restore", "OK"})  // the second comes while the first waits
    game.Tap(tap);
  // The tap during the wait must not have reached the store. Once the answer is there, Restore
  // works again, as the last two taps show.
  EXPECT_EQ(LocalStore::Instance().CountRequests("Restore"), 1);
  EXPECT_TRUE(hasNoAds());
  EXPECT_EQ(AmountOwned("coins"), coins);
  game.Tap("Restore");
  game.Tap("OK");
}

TEST(Shop, OnceAdsAreRemovedTheCardsThatAreStillInSightSellNothing) {
  WholeGame game({.level = 4, .events = {"NoAds"}});
  game.Play(1);
  Platform::LocalStoreAccount account;
  account.Open(LocalStore::Instance().accountPath);
  // Paid but never confirmed, so the store still has to deliver it to the game.
  account.Pay("com.trayaway.game.noads", 0, 0);  // and the game was ended
  // Holds the delivery back until Speak, so that the shelf is laid out with the cards before the
  // game learns that they are owned.
  game.setup.prepare = [] { LocalStore::Instance().FallSilent("Deliver"); };
  game.Restart();
  game.Play(1);
  game.Tap("StoreTab");
  game.Play(1);
  LocalStore::Instance().Speak();
  game.Play(1);
  EXPECT_TRUE(Ads::AdUnitAvailabilityController::IsNoAdsItemPurchased());
  // The card is still in sight but must lead to the message of a restore, without a sheet to pay
  // on. The shelf is put right after that.
  TapPrice(game, "NoAdsWithCoins");
  game.Tap("PurchaseRestoredOk");
  EXPECT_THAT(CardsOnShelf(), Not(Contains("NoAds")));
}

TEST(Shop, ASwipeOverTheListScrollsItOrTurnsThePageAndBuysNothing) {
  WholeGame game({.level = 4});
  game.Play(1);
  game.Tap("StoreTab");
  game.Play(1);
  const auto swipe = [&game](Engine::Vector2 by) {
    // Each swipe begins on the price button, the place where it could most easily be taken for a
    // tap.
    const Engine::Vector2 from = Finger::MiddleOf(game.Find("find/Price").Need<Engine::Rectangle>());
    game.finger.Drag(from, from + by, 20);
    game.Play(1.5);
  };
  swipe({-10, 40});
  const float scrolled = OpenStore().productsContent->AnchoredPosition().y;
  // The finger moved by 40, and the list must have gone on a little further after it was let go.
  EXPECT_GT(scrolled, 40);
  EXPECT_TRUE(game.finger.CanTap("find/Price"));
  swipe({-350, 30});
  EXPECT_FALSE(game.finger.CanTap("find/Price"));
  // The second swipe goes 350 sideways and 30 up. It belongs to the page alone, so the list may
  // not move by any of those 30.
  EXPECT_EQ(OpenStore().productsContent->AnchoredPosition().y, scrolled);
  EXPECT_EQ(LocalStore::Instance().CountRequests("Purchase com.trayaway.game.bundle.find"), 0);
}

TEST(Shop, TheVipEntryComesSecondAndIsAwayWhileThePlayerSubscribes) {
  WholeGame game({.level = 4, .events = {"NoAds"}});
  game.Play(1);
  game.Tap("StoreTab");
  EXPECT_EQ(OpenStore().productsContent->Object().Child(1).Name(), "Vip");
  game.Play(0.7);
  game.Tap("ViewVip");
  game.Tap("VipPlan1");
  game.Tap("Buy");
  game.Tap("VipContinue");
  game.Play(0.5);
  EXPECT_FALSE(game.Sees("Become a VIP"));

  game.Quit();
  // The month bought above has 30 days, so it is over when the game starts again.
  game.PassDays(32);
  game.Start();
  game.Play(1);
  // Asks for the entry's own state, since the store's page hasn't been opened in this run.
  EXPECT_TRUE(OpenStore().productsContent->Object().Find("Vip")->ActiveSelf());
}

TEST(Shop, WhatIsBoughtOrEarnedOverTheResultsReachesTheirCounter) {
  // The two setups lead from the results to different stores: the compact one, or the full one
  // that is followed by an offer of videos.
  for (const bool livesOnAds : {false, true}) {
    SCOPED_TRACE(livesOnAds);
    WholeGame game({.profiles = {livesOnAds ? "ads" : "{}"}, .level = 3});
    // Right only when the counter shows what is owned and the button for the next level can be
    // used, so that nothing still lies over the results.
    const auto counterIsRight = [&game] {
      return game.Sees(std::to_string(AmountOwned("coins"))) && game.finger.CanTap("NextLevel/PlayButton");
    };
    game.WinLevel();
    game.PlayUntil([&game] { return game.finger.CanTap("NextLevel/PlayButton"); }, 30);
    const int before = AmountOwned("coins");
    game.Tap("CoinsButton");
    TapPrice(game, "large", !livesOnAds);
    game.Tap("Buy");
    game.Tap("PurchaseOk");
    game.Play(0.7);
    if (!livesOnAds) game.Back();  // the compact store stays open
    game.Play(0.7);
    game.PlayUntil(counterIsRight);
    EXPECT_EQ(AmountOwned("coins"), before + 1600);
    if (!livesOnAds) continue;

    game.Tap("CoinsButton");
    game.Tap("Bar/Close");
    game.Tap("WatchForCoins");
    game.WatchAd();
    game.Tap("Panel/Close");
    game.Play(0.7);
    game.PlayUntil(counterIsRight);
    // The 1600 coins of the pack and 25 for the video.
    EXPECT_EQ(AmountOwned("coins"), before + 1625);
  }
}

TEST(Shop, TenVideosEarnCoinsAndAKillDuringTheLastEarnsNoMore) {
  WholeGame game({.profiles = {"ads"}, .level = 4, .items = {{"coins", 0}}, .prepare = FakeAds::Install});
  // Opening the store and leaving it without buying is what brings up the offer of a video.
  const auto leaveTheStore = [&game] {
    game.Play(1);
    game.Tap("CoinsButton");
    game.Play(0.7);
    game.Back();
    game.Play(0.7);
  };
  // The local clock goes back an hour in the middle of the two hours. A period counted in local
  // time would then last too long.
  game.clock.summerEnds = game.clock.utcTicks + Engine::TimeSpan::FromMinutes(30).Ticks();
  leaveTheStore();
  for (int video = 1; video <= 10; ++video) {
    FakeAds::OfferVideo(game);
    game.Tap("WatchForCoins");
    // Each video brings 25 coins, so the tenth makes 250.
    game.PlayUntil([video] { return AmountOwned("coins") == video * 25; });
  }
  game.Frames(2);
  game.Kill();
  game.Start();
  // The kill came two frames after the last coins. They must be neither lost nor given again, and
  // the tenth video must still count as seen.
  EXPECT_EQ(AmountOwned("coins"), 250);
  leaveTheStore();
  EXPECT_FALSE(game.finger.CanTap("WatchForCoins"));

  game.PassTime(2 * 3600);
  leaveTheStore();
  EXPECT_TRUE(game.finger.CanTap("WatchForCoins"));
}

TEST(Shop, ThePeriodOfVideosLastsTwoHoursFromItsFirst) {
  Stage stage;
  const Engine::DateTime start = Engine::DateTime::UtcNow();
  Store::CoinVideoAllowance allowance;
  for (int video = 0; video < 10; ++video) {
    EXPECT_FALSE(allowance.IsUsedUp(start.AddMinutes(video)));
    // Only the first call begins a period. The later nine, at minutes 1 to 9, must not push its
    // end back.
    allowance.BeginPeriodIfNone(start.AddMinutes(video));
    allowance.CountVideo();
  }
  Store::CoinVideoAllowance loaded;
  // A second object sees only what was saved, so the count and the start must have been stored by
  // the first one without being asked to.
  loaded.Load();
  // The period began at minute 0, so at 119 the ten videos still count and at 120 they no longer
  // do.
  EXPECT_TRUE(loaded.IsUsedUp(start.AddMinutes(119)));
  EXPECT_FALSE(loaded.IsUsedUp(start.AddMinutes(120)));
  EXPECT_FALSE(loaded.IsUsedUp(start.AddDays(-1))) << "begun on a clock that was ahead";
  loaded.BeginPeriodIfNone(start.AddMinutes(121));
  // The new period begins with a count of its own, or the ten old videos would use it up at once.
  EXPECT_FALSE(loaded.IsUsedUp(start.AddMinutes(122)));
}

TEST(Shop, ABundleArrivesOnceAndIsNotSoldAgainWheneverTheGameIsKilled) {
  // Played again after each kill, so it may buy only if the pack is still on the shelf. One
  // transaction must be there at the end, whether this run paid or an earlier one.
  const auto buyIfOnSale = [](EventGame& game) {
    game.Play(1);
    game.Tap("StoreTab");
    if (CardsOnShelf().front() == "beginner") {
      TapPrice(game, "beginner");
      game.Tap("Buy");
      game.Tap("PurchaseOk");
    }
    EXPECT_EQ(LocalStore::Instance().Account().Transactions().size(), 1u);
  };
  EXPECT_THAT(ExpectPaidOnce({.game = {.level = 4}, .play = buyIfOnSale, .patience = 0.5}),
              Contains(testing::Pair("coins", 500)));
}

// Each screen can be reached and left on every shape of screen, in both languages.
class ShopShapes : public testing::TestWithParam<std::tuple<const char*, const char*>> {
 protected:
  // The strategy comes first, then the shape and the language. An empty profile changes nothing,
  // which is how the phone gets its screen.
  static WholeGame::Setup On(const char* strategy) {
    const auto [shape, language] = GetParam();
    const std::string screen =
        shape == std::string("tall")
            ? R"({"screen": {"width": 432, "height": 1008}, "device": {"insets": {"top": 40}}})"
        : shape == std::string("tablet") ? "tablet"
                                         : "{}";
    const std::string words = std::string(R"({"device": {"language": ")") + language + "\"}}";
    return {.profiles = {strategy, screen, words}, .level = 4, .items = {{"coins", 40}}};
  }

  // Shape and language go into the name, so that the pictures of the six combinations don't
  // overwrite each other.
  static void Shoot(WholeGame& game, const std::string& name) {
    Photograph(game, std::string(std::get<0>(GetParam())) + "-" + std::get<1>(GetParam()) + "-" + name, 0.7);
  }
};

TEST_P(ShopShapes, WithTheFooter) {
  WholeGame game(On("{}"));
  const bool german = std::get<1>(GetParam()) == std::string("de");
  game.Play(1);
  game.Tap("StoreTab");
  Shoot(game, "1page");
  TapPrice(game, "medium");
  EXPECT_TRUE(Store::StoreLoadingScreenController::Get()->loadingScreen->IsActive());
  // The store's sheet is tapped by its words, which change with the language. The game's own
  // buttons go by their names and stay the same.
  game.Tap(german ? "Abbrechen" : "Cancel");
  Shoot(game, "3failed");
  game.Tap("PurchaseFailedOk");
  game.Tap("HomeTab");
  DataManager::Get()->OpenCompactStore(Store::StoreOpenOrigin::Lives);
  Shoot(game, "4compact");
  TapPrice(game, "large", true);
  game.Tap(german ? "Kaufen" : "Buy");
  Shoot(game, "5done");
  game.Tap("PurchaseOk");
  Screens::LoomwickView::Get()->OpenConsumablesStore("extra_time_booster", {});
  Shoot(game, "6consumable");
  game.Tap("NoThanks");
  Store::StoreLoadingScreenController::Get()->ActivateAndAutoDisable(1);
  Shoot(game, "2busy");
  game.Tap("StoreTab");
}

TEST_P(ShopShapes, FullScreen) {
  WholeGame game(On("ads"));
  game.Play(1);
  game.Tap("CoinsButton");
  game.Play(0.7);
  OpenStore().scrollRect->SetVerticalPosition(0);
  Shoot(game, "7full");
  game.Tap("Bar/Close");
  Shoot(game, "8coins");
  game.PlayUntil([&] { return game.finger.CanTap("WatchForCoins"); });
}

// Three shapes in two languages make six runs of each test.
INSTANTIATE_TEST_SUITE_P(Shop, ShopShapes,
                         testing::Combine(testing::Values("phone", "tall", "tablet"),
                                          testing::Values("en", "de")));

}  // namespace
