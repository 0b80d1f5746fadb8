/*
 * Plays the sale, restoring, expiry and promotion of the VIP subscription in a whole running game,
 * with a local store, local links and local analytics in place of the real services. A test builds
 * a WholeGame, waits for the VIP module to settle, taps buttons by name and then compares what is
 * on screen with what Vip, the links and the analytics report. Remote settings and the store's
 * manners come from the setup's profiles; where a test changes the setup halfway, the change is
 * followed by a new start that picks it up. Time is moved by whole days to cross the ends of
 * terms, so the numbers of days in a test add up from the payment on.
 */
#include "store/vip/Vip.h"

#include <gmock/gmock.h>

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/Device.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "metagame/DataManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/popups/PopupManager.h"
#include "metagame/time/GameplayTimer.h"
#include "platform/firebase/LocalAnalyticsService.h"
#include "platform/links/Links.h"
#include "platform/store/LocalStore.h"
#include "support/EventGame.h"
#include "support/InSettings.h"
#include "support/Observed.h"
#include "support/Photograph.h"
#include "support/WholeGame.h"

namespace {

using Store::Vip;
using testing::HasSubstr;

// Any status above Initializing ends the wait, a failed one too. Running into the limit of 20
// isn't reported here, so a test that needs the module Ready or active has to check that itself.
void WaitForVip(WholeGame& game) {
  game.PlayUntil([] { return Vip::Instance()->Status() > Quillon::ModuleStatus::Initializing; }, 20);
  game.Frames(3);
}

// On another device of the player, say.
Platform::LocalStoreAccount SubscribeForAMonth() {
  // Writes to the account file of the local store behind the back of the running game. The tests
  // restart the game afterwards, which is when it finds the subscription.
  Platform::LocalStoreAccount account;
  account.Open(Platform::LocalStore::Instance().accountPath);
  account.Pay("com.velbrant.kwx_vip_month", 0, 30);
  // The payment just made is the last transaction, so its id is taken from the end of the list.
  account.Confirm(account.Transactions().back().id);
  return account;
}

// The taps on the ways to VIP that analytics has heard of, in their order.
std::vector<std::string> ReportedTaps() {
  std::vector<std::string> names = Platform::LocalAnalyticsService::Instance().EventNames();
  // Works on a copy of the names, so the analytics keep theirs. The order stays, which ElementsAre
  // in the tests depends on.
  std::erase_if(names, [](const std::string& name) { return name.find("remove_ads") == name.npos; });
  return names;
}

TEST(VipOfTheGame, IsBoughtFoundOnANewInstallationAndRunsOut) {
  WholeGame game({.level = 5});
  WaitForVip(game);
  int closed = 0;
  // The request goes over the bus as other parts of the game would send it. The callback counts
  // closings, to show below that a purchase closes the view exactly once.
  QuillonCore::MediatorLocator::Resolve<QuillonCore::IVipEvent>()->Raise(
      QuillonCore::VipPopupRequest{[&] { ++closed; }, 1});
  EXPECT_FALSE(Vip::Instance()->TryShowFullVipPopup("store", true)) << "one view at a time";
  EXPECT_TRUE(BannersAreBannedFor("On VIP Popup"));
  game.Tap("Terms");
  EXPECT_THAT(Platform::Links::Opened().back(), HasSubstr("terms"));
  EXPECT_THAT(game.Texts(), testing::AllOf(HasSubstr("1 month"), HasSubstr("$6.99"), HasSubstr("Google")));
  game.Tap("VipPlan1");
  game.Tap("Buy");
  game.Tap("VipContinue");
  game.Play(0.5);
  EXPECT_TRUE(Vip::Instance()->IsActive());
  EXPECT_EQ(closed, 1);
  EXPECT_FALSE(BannersAreBannedFor("On VIP Popup"));
  EXPECT_THAT(Platform::LocalAnalyticsService::Instance().LastEvent("qz_vipstore_purchase").ToString(),
              testing::AllOf(HasSubstr("kwx_vip_month"), HasSubstr("Button")));

  // Wipes the preferences before the next start, so that only the store's account can still know
  // of the subscription.
  game.setup.prepare = Engine::Preferences::DeleteAll;
  game.Quit();
  // The month lasts 30 days: on day 29 it is active, and after two more, on day 31, it is over.
  game.PassDays(29);
  game.Start();
  WaitForVip(game);
  EXPECT_TRUE(Vip::Instance()->IsActive());
  // The subscription is already active here, but the Restore button is only on the offer, so the
  // offer is forced open.
  Vip::Instance()->ForceShowVipPromoIfVipAvailable("test");
  game.Tap("Restore");
  game.Play(0.6);
  EXPECT_TRUE(game.Sees("These are yours again:\nVIP"));
  EXPECT_FALSE(BannersAreBannedFor("On VIP Popup"))
      << "the offer has closed, and nobody is thanked for a restore";
  game.PassDays(2);
  EXPECT_FALSE(Vip::Instance()->IsActive());
}

TEST(VipOfTheGame, AStoreThatWasTooSlowStillTakesTheAdsFromASubscriber) {
  WholeGame game({.level = 20});
  WaitForVip(game);
  SubscribeForAMonth();
  // The store now needs 14 seconds to answer. Until then the game knows nothing of the
  // subscription made behind its back, and an ad may appear.
  game.setup.profiles = {R"({"standIns": {"Store": {"seconds": 14}}})"};
  game.Restart();
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("TEST AD"); }, 14));
  game.PlayUntil([] { return Vip::Instance()->IsActive(); });
  game.Play(2);
  game.Tap("StoreTab");
  game.Play(0.5);
  // The late answer must clear away both the ad already on screen and the entry that sells VIP.
  EXPECT_FALSE(game.Sees("TEST AD") || game.Sees("Become a VIP"));

  // The account holds the month. The first round lists only the year, so what is paid for is
  // missing from the plans; the second lists the month itself. VIP has to be active in both.
  for (const char* left : {"com.velbrant.kwx_vip_year", "com.velbrant.kwx_vip_month"}) {
    game.setup.profiles = {std::string(R"({"remote": {"VipConfig": {"VipOneMonthProductId": "",
                                           "Subscriptions": [{"SubscriptionId": ")") +
                           left + R"("}]}}})"};
    game.Restart();
    WaitForVip(game);
    EXPECT_TRUE(Vip::Instance()->IsActive()) << "a record can't take away what is paid for: " << left;
  }

  // A silent store never answers, so from here on the game lives on what it kept from the runs
  // before.
  game.setup.profiles = {R"({"standIns": {"Store": {"silent": true}}})"};
  game.Restart();
  game.Play(20);
  EXPECT_FALSE(game.Sees("TEST AD")) << "what the store said last holds";
  // Counted from the payment, the term ends on day 30. On day 33 VIP still holds and on day 38 it
  // doesn't, so the patience with an unreported renewal must end between the two.
  game.PassDays(33);
  EXPECT_TRUE(Vip::Instance()->IsActive()) << "the store may only not have told of the renewal";
  game.PassDays(5);
  EXPECT_FALSE(Vip::Instance()->IsActive());

  // Replaces the kept record by the older form, a bare 1 that carries no date of its end. The
  // store is still silent, as the profiles stay set, so this 1 is all the game has. It must hold
  // at first and be spent 8 days later.
  game.setup.prepare = [] {
    Engine::Preferences::Delete(Vip::LastKnownKey);
    Engine::Preferences::SetInt("vip_last_known", 1);
  };
  game.Restart();
  game.Play(20);
  EXPECT_FALSE(game.Sees("TEST AD")) << "an earlier version has kept what the store said";
  game.PassDays(8);
  EXPECT_FALSE(Vip::Instance()->IsActive());
}

TEST(VipOfTheGame, LastsItsTermWhenTheStoreHasLostItsAccount) {
  WholeGame game({.level = 5});
  WaitForVip(game);
  const std::string path = Platform::LocalStore::Instance().accountPath;
  Platform::LocalStoreAccount account = SubscribeForAMonth();
  game.Restart();
  WaitForVip(game);

  // Cuts the account file off in the middle of its JSON just before the game starts. The path is
  // captured by value because the function runs only at the restart.
  game.setup.prepare = [path] { Engine::Files::WriteAtomically(path, "[{"); };
  game.Restart();
  WaitForVip(game);
  EXPECT_TRUE(game.Logged("store-account.json.damaged-1"));
  // Without this, every later restart would damage the account again.
  game.setup.prepare = {};
  account.Open(path);
  account.Pay("com.velbrant.kwx_vip_week", 0, 7);  // doesn't end the month
  account.Confirm(account.Transactions().back().id);
  // The new account knows only of a week, while the game has seen the month. The rounds fall on
  // days 0, 28 and 56: on day 28 the week is long over but the month still runs, and on day 56
  // both have ended.
  for (const bool active : {true, true, false}) {
    game.Restart();
    WaitForVip(game);
    EXPECT_EQ(Vip::Instance()->Status(), Quillon::ModuleStatus::Ready) << "the store is open";
    EXPECT_EQ(Vip::Instance()->IsActive(), active);
    game.PassDays(28);
  }
}

TEST(VipOfTheGame, TheSettingsSellItsOnlyPlanAndThenLeadToItsManagement) {
  WholeGame game({.profiles = {R"({"remote": {"VipConfig": {"Subscriptions":
                                   [{"SubscriptionId": "com.velbrant.kwx_vip_year", "NoAds": true}]}}})"},
                  .level = 5});
  WaitForVip(game);
  // With a single plan there is nothing to choose, so the row in the settings leads straight to
  // the year and its price.
  TapInSettings(game, "RemoveAds");
  for (const char* tap : {"1 year $39.99", "Buy", "VipContinue"})
    game.Tap(tap);
  game.Play(0.5);
  TapInSettings(game, "ManageSubscription");
  EXPECT_THAT(Platform::Links::Opened().back(), HasSubstr("terms"));
  EXPECT_FALSE(game.Sees("Ad-free with VIP"));
  // ElementsAre also rules out extra reports: one for the row, one for the plan and one for the
  // management, in this order.
  EXPECT_THAT(ReportedTaps(), testing::ElementsAre("qz_settings_remove_ads", "qz_remove_ads_12months",
                                                   "qz_remove_ads_manage"));
}

// A row that stays behind would sell another subscription.
TEST(VipOfTheGame, OpenSettingsHearOfEverySubscriptionThatBegins) {
  WholeGame game({.level = 5});
  WaitForVip(game);
  SubscribeForAMonth();
  // The delay gives the test time to open the settings before the store answers, so that the row
  // is there first and has to vanish while the player looks on.
  game.setup.profiles = {R"({"standIns": {"Store": {"seconds": 14}}})"};
  game.Restart();
  ScrollInSettings(game, "RemoveAds");
  EXPECT_TRUE(game.Sees("Ad-free with VIP"));
  EXPECT_TRUE(game.PlayUntil([&] { return !game.Sees("Ad-free with VIP"); }, 20))
      << "it began before this installation";

  game.Tap("CloseSettings");
  // Day 31 is past the 30 days of the month, so the row must be back without a restart.
  game.PassDays(31);
  // Set on the running store, since the profile with its 14 seconds is read at a start and none
  // follows.
  Platform::LocalStore::Instance().seconds = 0;
  TapInSettings(game, "RemoveAds");
  for (const char* tap : {"VipPlan1", "Buy", "VipContinue"})
    game.Tap(tap);
  game.Play(0.5);
  EXPECT_FALSE(game.Sees("Ad-free with VIP"));
}

TEST(VipOfTheGame, SaysSoWhenNothingWasPaid) {
  // Both sets of views run through the same failures, as each has its own way of showing them.
  for (const char* views : {"{}", "vip-by-days"}) {
    SCOPED_TRACE(views);
    WholeGame game({.profiles = {views}, .level = 5});
    WaitForVip(game);
    Vip::Instance()->ForceShowVipPromoIfVipAvailable("test");
    Platform::LocalStore::Instance().payments = Platform::LocalStore::Payments::Decline;
    for (const char* tap : {"VipTrial", "Buy", "PurchaseFailedOk"})
      game.Tap(tap);
    // Without a network the failure comes before the store's sheet, so there is no Buy to tap this
    // time. The offer stays open after each failure, which is why VipTrial can be tapped again and
    // the panel has to be closed at the end.
    Engine::Device::Current().network = Engine::Device::Network::None;
    for (const char* tap : {"VipTrial", "PurchaseFailedOk", "Panel/Close"})
      game.Tap(tap);
  }
}

// Counts how often it is shown and never reports that it has closed.
struct WaitingPopup final : Presentation::IPopup {
  void Show() override { ++shown; }
  int shown = 0;
};

TEST(VipOfTheGame, IsPromotedAtItsLevelsAndThenLetsOneMorePopupThrough) {
  WholeGame game({.profiles = {R"({"remote": {"lwk_levelfrequency_vip_config":
                                   {"activationLevel": 6, "promotionLevelFrequency": 2}}})"},
                  .level = 4,
                  .saved = [] {
                    Engine::Preferences::SetString("Vip_Show_Rules_Save_Key", R"({"LastTimeVipWasShown":7})");
                  }});
  WaitForVip(game);
  game.Play(2);
  // Rebuilds the queue of popups as on a return to the home screen at the given level, then looks
  // for the button of the offer.
  const auto isPromotedAt = [&](int level) {
    Metagame::DataManager::Get()->DebugSetGlobalLevelIndex(level);
    Metagame::PopupManager::Instance().InitialisePopupOrder(true, Presentation::RewardsScreenOrigin::Home);
    game.Play(0.5);
    return game.Sees("Start for $0.00");
  };
  // Promotion begins at level 6 and comes every second level: 4 is too early, 7 is one level past
  // the start, and 8 is the first of the three that fits.
  EXPECT_FALSE(isPromotedAt(4));
  EXPECT_FALSE(isPromotedAt(7));
  ASSERT_TRUE(isPromotedAt(8));

  auto& queue = Metagame::PopupManager::Instance();
  WaitingPopup next, last;
  queue.ForceAddToQueue(&next, 0);
  queue.ForceAddToQueue(&last, 1);
  // Closing the offer lets the first waiting popup through. The second has to stay behind it.
  game.Back();
  game.Play(1);
  EXPECT_EQ(next.shown, 1);
  EXPECT_EQ(last.shown, 0);
  EXPECT_THAT(ReportedTaps(), testing::ElementsAre("qz_remove_ads_week_x"));
  // The queue holds pointers to two popups on this test's stack, and the last is still waiting.
  // Left there, it could turn up in the rounds below.
  queue.ClearQueue();

  // Level 10 fits the frequency, so only the time since the last offer can hold it back. The
  // attempt is still written down, while the 7 stays as it was.
  EXPECT_FALSE(isPromotedAt(10)) << "too soon";
  EXPECT_THAT(
      Engine::Preferences::GetString("Vip_Show_Rules_Save_Key"),
      testing::AllOf(HasSubstr("\"lastShowAttemptLevel\":10"), HasSubstr("\"LastTimeVipWasShown\":7")));
  game.Quit();
  // A little over three days is enough for the next offer, and 12 fits the frequency again.
  game.PassDays(3.1);
  game.Start();
  WaitForVip(game);
  game.Play(2);
  EXPECT_TRUE(isPromotedAt(12));
}

TEST(VipOfTheGame, IsPromotedAtTheStartAfterTheGiftOfTheDay) {
  EventGame game({.events = {"DailyReward"}, .level = 49});
  game.Tap("Claim");
  game.Tap("Close");
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("Start for $0.00"); }));
  // The button shows only the price of today. What follows after the free days must be told before
  // the player pays.
  game.Tap("Start for $0.00");
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("3 days free, then $2.99"); }));
}

TEST(VipOfTheGame, NamesThePriceToWhoHasHadTheFreeDays) {
  for (const char* views : {"{}", "vip-by-days"}) {
    SCOPED_TRACE(views);
    WholeGame game({.profiles = {views}, .level = 5});
    WaitForVip(game);
    // The first round uses up the free days. The second must name the price of the week everywhere
    // the first spoke of a trial, on the offer and on the store's sheet.
    for (const bool isFree : {true, false}) {
      game.Play(1);
      Vip::Instance()->ForceShowVipPromoIfVipAvailable("test");
      game.Play(0.6);
      EXPECT_EQ(game.Sees("Try VIP free") && game.Sees("3 days FREE"), isFree) << game.Texts();
      EXPECT_EQ(game.Sees("1 week $2.99"), !isFree);
      if (!isFree)
        Photograph(game, std::string("vip-after-trial-") + (views[0] == '{' ? "own" : "framework"));
      game.Tap("VipTrial");
      EXPECT_TRUE(
          game.PlayUntil([&] { return game.Sees("days free, then") == isFree && game.Sees("$2.99"); }));
      game.Tap("Buy");
      game.Tap("VipContinue");
      game.PassDays(30);  // in the same run
    }
  }
}

TEST(VipOfTheGame, ThanksForALatePaymentWithoutTheClockOfALevel) {
  WholeGame game({.level = 30});
  WaitForVip(game);
  Vip::Instance()->ForceShowVipPromoIfVipAvailable("test");
  game.Tap("VipTrial");
  Platform::LocalStore::Instance().seconds = 100;
  game.Tap("Buy");
  // Each frame lasts a second. After 65 of them the payment, due after 100, is still open but the
  // screen can be left, so it comes through inside the level, well within the 60 that are waited
  // for below.
  for (int second = 0; second < 65; ++second)
    game.Frame(1);
  game.Back();
  game.Play(1);
  game.OpenLevel();
  ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("VipContinue"); }, 60));
  const auto& clock = Metagame::DataManager::Get()->CurrentLevelRuntimeData()->GameplayTimer();
  const float before = clock.TotalTimeElapsed();
  game.Play(3);
  // Compared exactly: while the thanks are up the clock may not move at all. WinLevel then shows
  // that the level goes on afterwards.
  EXPECT_EQ(clock.TotalTimeElapsed(), before);
  game.Tap("VipContinue");
  game.WinLevel();
}

TEST(VipOfTheGame, IsNotPromotedOverALevelThatWasOpenedBeforeTheStoreAnswered) {
  WholeGame game(
      {.profiles = {"vip-by-days", R"({"standIns": {"Store": {"seconds": 6}}})"}, .level = 5, .saved = [] {
         // On a first day the offer stays away anyway, as the test of the days below shows, and
         // then this test would prove nothing. A record of an earlier offer rules that out.
         Engine::Preferences::SetString("Vip_Show_Rules_Save_Key", R"({"LastTimeVipWasShown":1})");
       }});
  game.OpenLevel();
  WaitForVip(game);
  game.Play(0.5);
  EXPECT_EQ(Vip::Instance()->Status(), Quillon::ModuleStatus::Ready);
  EXPECT_FALSE(game.finger.CanTap("VipTrial"));
}

TEST(VipOfTheGame, IsPromotedByDaysWithTheFrameworksViews) {
  WholeGame game({.profiles = {"vip-by-days"}, .level = 5});
  WaitForVip(game);
  // The ban on banners is held while the offer is up, so it tells whether one has opened by
  // itself.
  EXPECT_FALSE(BannersAreBannedFor("On VIP Popup")) << "not on the first day";
  Vip::Instance()->TryShowFullVipPopup("store", true);
  game.Play(0.5);
  // Twelve months at $6.99 come to $83.88, and the year at $39.99 costs 52% less.
  EXPECT_TRUE(game.Sees("Save 52%"));
  EXPECT_FALSE(game.Sees("6 months")) << "no such product";

  game.Quit();
  game.PassDays(4.1);
  game.Start();
  // Nothing asks for the offer here: after four days it has to come by itself at the start.
  game.Tap("VipTrial");
  EXPECT_TRUE(game.Sees("Then $2.99 recurring every week"));
  game.Tap("Buy");
  game.Tap("VipContinue");
  EXPECT_TRUE(Vip::Instance()->IsActive());
  EXPECT_THAT(ReportedTaps(), testing::ElementsAre("qz_remove_ads_week"));
}

TEST(VipOfTheGame, SaysSoWhenItCannotBeSoldAndSellsTheShippedPlansWithoutARecord) {
  WholeGame game({.profiles = {R"({"standIns": {"Store": {"present": false}}})"}, .level = 5});
  WaitForVip(game);
  // The answer is false because no offer opens, yet the player is told why in a message of its
  // own.
  EXPECT_FALSE(Vip::Instance()->TryShowFullVipPopup("store", true));
  game.Play(0.3);
  EXPECT_TRUE(game.Sees("VIP is not available at this time."));
  game.Tap("OK");

  game.setup.profiles = {R"({"remote": {"VipConfig": ""}})"};
  game.Restart();
  WaitForVip(game);
  EXPECT_TRUE(Vip::Instance()->TryShowFullVipPopup("store", true));
  game.Play(0.5);
  EXPECT_TRUE(game.finger.CanTap("VipPlan1"));
}

}  // namespace
