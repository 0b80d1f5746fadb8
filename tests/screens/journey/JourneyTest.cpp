// All the screens together, through the pointer and with the local network's advertisements above them.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "ads/AdVisibilityBanManager.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Label.h"
#include "kit/Kit.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/progress/LevelAttemptData.h"
#include "platform/ads/TestAdPanel.h"
#include "platform/links/Links.h"
#include "presentation/audio/LwkAudioManager.h"
#include "screens/LoomwickView.h"
#include "screens/booster/BoosterTutorial.h"
#include "screens/home/TopHudCoins.h"
#include "screens/results/AResultsPanel.h"
#include "store/catalog/StoreUtility.h"
#include "support/EventGame.h"
#include "support/Observed.h"

namespace {

using Metagame::DataManager;
using Metagame::GameFlowState;
using Metagame::LoomwickEventsManager;
using Quillon::QZAdType;

constexpr const char* OnToNextLevel = "NextLevel/PlayButton";
// Fixing both prices at 100 keeps the sums below independent of the shipped ones.
constexpr const char* OwnPrices =
    R"({"records": {"RevivePrice": {"coinsCost": 100}, "lives.PowerUpPriceSettings": {"coinsCost": 100}}})";

// While it shows, it bans the footer.
bool MrecShows() {
  return BannersAreBannedFor(Ads::AdVisibilityBanManager::MRecAdVisibilityBan.BanReason);
}

// The second tap meets whatever is there by then.
void TapTwice(WholeGame& game, std::string_view button) {
  game.Tap(button, 20);
  game.Frames(3);
  // Taps the same spot again without looking for the button, so a window that has opened there in
  // three frames gets the press, as with a real double tap.
  game.finger.Tap(Engine::Pointer::Position());
}

// A double tap shows what will be lost, and no more.
void TapPastWarning(WholeGame& game, std::string_view button) {
  TapTwice(game, button);
  // The pause lets the warning settle, so that the last tap is a deliberate one and is taken as
  // consent.
  game.Play(0.5);
  game.Tap(button);
}

void RunOutOfTime(WholeGame& game) {
  // The timer has to be running before it can be drained, and waiting for the advertisement
  // afterwards shows that the offer has really opened.
  ASSERT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
  DataManager::Get()->DecreaseTimer(10'000);
  ASSERT_TRUE(game.PlayUntil(MrecShows));
  game.Play(1);  // until the offer takes presses; so early in the run it may also have to step up
}

// An impatient player on the way from a win to the next board.
struct Traveller {
  WholeGame& game;
  int advertisements = 0, doubledChests = 0;

  // Takes one look and at most one action every 0.05 seconds until the wanted level is active. The
  // failed assertion ends only this method, so the caller has to check for fatal failures itself.
  void GoOnTo(int level) {
    const auto isThere = [level] {
      return DataManager::Get()->GlobalLevelIndex() == level && DataManager::Get()->LevelIsActive();
    };
    for (const double end = game.clock.steady + 60; !isThere(); game.Frame(0.05)) {
      ASSERT_LT(game.clock.steady, end) << "Stuck before level " << level << ". In sight:\n" << game.Texts();
      DoWhatIsAsked();
    }
  }

  // The order of the questions matters. An advertisement lies above everything, so nothing else is
  // tried until it is over. The doubling comes before the way on, which would otherwise be taken
  // first and lose it.
  void DoWhatIsAsked() {
    if (const auto* ad = Platform::TestAdPanel::OnScreen()) {
      if (!ad->IsOver()) return;
      ++advertisements;
      return game.WatchAd();
    }
    if (game.finger.CanTap("DoubleCoins")) {
      ++doubledChests;
      return game.Tap("DoubleCoins");
    }
    if (game.finger.CanTap(OnToNextLevel)) {
      const auto* counter =
          game.Find<Screens::AResultsPanel>().Object().GetInChildren<Screens::TopHudCoins>();
      // By the time the way on is offered, the counter on the results must have caught up with
      // what is owned.
      EXPECT_EQ(counter->amount->text, std::to_string(AmountOwned("coins")));
      return TapTwice(game, OnToNextLevel);
    }
    // During a lesson the other buttons are out of reach, so only the boosters are tried.
    if (Screens::LoomwickView::Get()->boosterPanel->tutorial->IsRunning())
      return TapAny({"Booster1", "Booster2"});
    for (const char* button : {"StartLevel", "PlayForStreak"}) {
      if (game.finger.CanTap(button)) return TapTwice(game, button);
    }
    TapAny({"Claim", "Gift1/Claim", "TapAnywhere", "Close"});
  }

  // Taps the first button in the list that can be tapped and lets its effect begin. If there is
  // none, it does nothing and the next look tries again.
  void TapAny(std::initializer_list<const char*> buttons) {
    for (const char* button : buttons) {
      if (!game.finger.CanTap(button)) continue;
      game.Tap(button);
      return game.Play(0.3);
    }
  }
};

class Journey : public testing::TestWithParam<const char*> {};

TEST_P(Journey, ThirtyLevelsOpenOneAfterTheOther) {
  WholeGame game({.profiles = {GetParam()}, .events = {"DailyReward", "Chests"}, .interstitials = true});
  int opened = 0;
  // Added after the first level has opened, so the count after winning level n must be exactly n.
  // A double tap that opened a level twice would show here.
  LoomwickEventsManager::Get()->OnLevelOpeningEvent.Add([&] { ++opened; });
  const int coins = AmountOwned("coins");
  Traveller player{game};
  for (int level = 1; level <= 30; ++level) {
    game.WinLevel();
    ASSERT_NO_FATAL_FAILURE(player.GoOnTo(level + 1));
    ASSERT_EQ(opened, level);
  }
  EXPECT_GT(player.advertisements, 0);
  EXPECT_GT(player.doubledChests, 0);
  EXPECT_GT(AmountOwned("coins"), coins);
  EXPECT_GT(DataManager::Get()->GetCurrentWinningStreak(), 0);
  game.SitThroughLessons();
  // After thirty levels no ban on the banner may be left behind; if one is, the message names it.
  EXPECT_TRUE(game.PlayUntil([] { return Ads::AdVisibilityBanManager::CanBeShown(QZAdType::Banner); }))
      << testing::PrintToString(Ads::AdVisibilityBanManager::BanReasons(QZAdType::Banner));
}

// The same thirty levels are played once with an empty profile and once with the "ads" one.
INSTANTIATE_TEST_SUITE_P(Strategies, Journey, testing::Values("{}", "ads"));

TEST(Setbacks, EachIsPaidOnceWithCoinsAVideoOrALife) {
  WholeGame game({.profiles = {OwnPrices}, .level = 16, .items = {{"coins", 350}, {"lives", 1}}});
  game.OpenLevel();
  RunOutOfTime(game);
  TapTwice(game, "ReviveForCoins");
  RunOutOfTime(game);
  // Two taps, one payment: 350 - 100 = 250.
  EXPECT_EQ(AmountOwned("coins"), 250);
  TapTwice(game, "ReviveForVideo");
  TapTwice(game, "OK");
  game.WatchAd();
  RunOutOfTime(game);
  // One revival by coins and one by video; the double taps must not have counted as more.
  EXPECT_EQ(DataManager::Get()->CurrentLevelRuntimeData()->TotalRevives(), 2);

  TapPastWarning(game, "Close");
  game.Tap("TryAgain");
  EXPECT_EQ(AmountOwned("lives"), 0);
  TapTwice(game, "RefillLives");
  // The second tap on the refill may already have landed on TryAgain, so it is tapped here only if
  // the level is still abandoned.
  if (FlowState() == GameFlowState::LevelAbandoned) TapTwice(game, "TryAgain");
  ASSERT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
  // The refill is charged once as well, from 250 to 150.
  EXPECT_EQ(AmountOwned("coins"), 150);
  EXPECT_FALSE(MrecShows());

  DataManager::Get()->ShowRestartPanel(true);
  TapPastWarning(game, "RestartPanel/Container/Panel/Line/Restart");
  game.Tap("BoosterPanel/Container/Panel/Close");  // so the level goes on
  game.Tap("PauseButton");
  game.Tap("Quit");
  TapPastWarning(game, "QuitLevel");
  game.Tap("LevelFailedLivesPanel/Container/Panel/Close");
  game.Tap("PlayButton");
  EXPECT_EQ(AmountOwned("lives"), 4);
  EXPECT_FALSE(MrecShows());
}

TEST(Setbacks, LivesRefilledForARestartLeaveNoAdvertisementOverTheLevel) {
  WholeGame game({.level = 16, .items = {{"coins", 350}}});
  game.OpenLevel();
  ASSERT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
  // Buying a negative number takes lives away: whoever owns 5 buys -5 and is left with none, in
  // the middle of a running level.
  DataManager::Get()->BuyItemFromStore("lives", -AmountOwned("lives"));
  DataManager::Get()->ShowRestartPanel(true);
  TapPastWarning(game, "RestartPanel/Container/Panel/Line/Restart");
  // The advertisement has to be up first, or its absence at the end would prove nothing.
  ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("RefillLives") && MrecShows(); }));
  game.Tap("RefillLives");
  game.Tap("StartLevel");
  ASSERT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
  EXPECT_FALSE(MrecShows());
}

TEST(Setbacks, WithoutLivesAVideoComesFirstThenCoinsThenAnotherAttempt) {
  WholeGame game({.profiles = {"ads", OwnPrices}, .level = 16, .items = {{"coins", 150}}});
  game.OpenLevel();
  RunOutOfTime(game);
  TapTwice(game, "ReviveForVideo");
  game.WatchAd();
  RunOutOfTime(game);
  TapTwice(game, "ReviveForCoins");
  RunOutOfTime(game);
  // The video was free and the revival cost 100 of the 150 coins, so a second one could not be
  // paid for.
  EXPECT_EQ(AmountOwned("coins"), 50);
  TapTwice(game, "Replay");
  RunOutOfTime(game);
  // The replay starts a new attempt, while the two revivals before it belonged to the first.
  EXPECT_EQ(DataManager::Get()->LevelAttemptData().AttemptNumber(), 2);
  TapPastWarning(game, "Home");
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("PlayButton"); }));
  EXPECT_FALSE(MrecShows());
}

TEST(Midnight, BringsTheNewDaysPopupsToTheResultsAndHome) {
  EventGame game({.events = {"DailyReward"}, .date = "2026-03-02T23:00", .level = 21});
  // The advertisement has to give way while the gift is open, which is checked between claiming
  // and closing.
  const auto claimTheGift = [&] {
    game.Tap("Claim", 20);
    EXPECT_FALSE(MrecShows());
    game.Tap("Close");
  };
  claimTheGift();
  game.WinLevel();
  ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap(OnToNextLevel) && MrecShows(); }, 20));

  // Puts a second popup in line besides the gift that midnight brings, so the results have to show
  // two, one after the other.
  LoomwickEventsManager::Get()->AddWinningStreakActivationPopupToQueue(nullptr);
  game.StayUntil("2026-03-03T00:00:01");
  for (int closed = 0; closed < 2; ++closed) {
    ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("Close"); })) << closed;
    EXPECT_FALSE(MrecShows());
    // The two may come in either order, so the offer on screen decides how it is closed.
    game.finger.CanTap("Claim") ? claimTheGift() : game.Tap("Close");
  }
  // With both popups gone, the results get their advertisement back.
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap(OnToNextLevel) && MrecShows(); }));

  game.LeaveResults();
  ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("PlayButton"); }));
  // Stops ten seconds short and plays one of them, so that midnight passes while the player is at
  // home and the game is running.
  game.StayUntil("2026-03-03T23:59:50");
  game.Play(1);
  game.StayUntil("2026-03-04T00:00:01");
  claimTheGift();

  LoomwickEventsManager::Get()->AddWinningStreakActivationPopupToQueue(nullptr);
  game.StayUntil("2026-03-04T23:00:01");
  ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("Close"); }));
  game.StayUntil("2026-03-05T00:00:01");  // behind that window
  game.Tap("Close");
  // The gift of the new day fell due while another window was open; it must have waited behind it
  // and not been lost.
  claimTheGift();
  game.OpenLevel();
}

TEST(Midnight, KeepsItsPopupsFromALevelThatIsAboutToBegin) {
  EventGame game({.events = {"DailyReward"}, .date = "2026-03-02T23:59", .level = 7});
  // Takes today's gift and opens the booster panel with less than a minute left of the day.
  for (const char* button : {"Claim", "Close", "PlayButton"})
    game.Tap(button);
  game.StayUntil("2026-03-03T00:00:01");
  game.Play(1);
  // Ends the lesson directly, since it would keep the start button out of reach.
  Screens::LoomwickView::Get()->boosterPanel->tutorial->ContinueTutorial();
  game.Tap("StartLevel");
  // The day has changed, but the gift must not push itself between the player and the level. It
  // comes after the win instead.
  EXPECT_FALSE(game.TapIfOffered("Claim"));
  game.WinLevel();
  game.Tap("Claim", 20);
}

TEST(Setbacks, TheAdvertisementLeavesTheOfferFreeInAWideWindow) {
  WholeGame game({.profiles = {R"({"screen": {"width": 720, "height": 960}})"}, .level = 16});
  game.OpenLevel();
  RunOutOfTime(game);
  // The advertisement is already showing here, because RunOutOfTime waits for it, so the tap test
  // really meets it.
  EXPECT_TRUE(game.finger.CanTap("ReviveForVideo"));
}

TEST(PopupsAndAds, OnlyAPopupThatReachesTheFooterBansIt) {
  WholeGame game({.level = 16});
  ASSERT_TRUE(game.PlayUntil([] { return Ads::AdVisibilityBanManager::CanBeShown(QZAdType::Banner); }));
  game.Play(2);
  // The two heights lie on either side of the point where a popup reaches the footer. Both ban the
  // larger advertisement, but only the taller one bans the banner.
  for (const auto& [height, bansFooter] : {std::pair{1500.f, false}, {1700.f, true}}) {
    const Engine::ObjectTemplate popup("Popup", [height = height](Engine::SceneObject& root) {
      Kit::MakePopup(root.Add<LoomwickCommon::Panels::PanelWithBackground>(), {.size = {880, height}});
    });
    auto& panel = Engine::Instantiate<LoomwickCommon::Panels::BasePanel>(popup);
    panel.ShowPanel();
    game.Frames(3);
    EXPECT_FALSE(Ads::AdVisibilityBanManager::CanBeShown(QZAdType::MediumRect));
    EXPECT_EQ(Ads::AdVisibilityBanManager::CanBeShown(QZAdType::Banner), !bansFooter);
    // The panel is destroyed without being hidden first, so its bans have to go away with the
    // object.
    Engine::DestroyNow(&panel.Object());
    game.Frame();
    EXPECT_TRUE(Ads::AdVisibilityBanManager::CanBeShown(QZAdType::MediumRect));
    EXPECT_TRUE(Ads::AdVisibilityBanManager::CanBeShown(QZAdType::Banner));
  }
}

TEST(SettingsInTheGame, SellTheSubscriptionAndThenLeadToItsPage) {
  WholeGame game({.level = 16});
  // Offers need the store, which takes a while to become ready after the start.
  game.PlayUntil(Store::StoreUtility::IsStoreReady);
  TapTwice(game, "SettingsButton");
  game.Tap("Sound");
  EXPECT_FALSE(Presentation::LwkAudioManager::Get()->SoundOn());
  const auto scrollTo = [&](const char* row) {
    auto& list = *game.Find("SettingsModal").GetInChildren<Engine::ScrollView>();
    // Goes from the top at 1 to the bottom at 0 in steps of an eighth, which a float holds
    // exactly, so the last place is reached. Two frames let the list settle before the row is
    // tried again.
    for (float place = 1; place >= 0 && !game.finger.CanTap(row); place -= 0.125f) {
      list.SetVerticalPosition(place);
      game.Frames(2);
    }
  };
  scrollTo("RemoveAds");
  for (const char* button : {"RemoveAds", "VipPlan1", "Buy", "VipContinue"})
    game.Tap(button);
  game.Play(0.6);
  scrollTo("ManageSubscription");
  // Once subscribed, the player must no longer be offered what has just been bought; the row that
  // leads to the subscription is there instead.
  EXPECT_FALSE(game.finger.CanTap("RemoveAds"));
  game.Tap("ManageSubscription");
  // Exactly one link may have been opened by the tap.
  EXPECT_THAT(Platform::Links::Opened(), testing::ElementsAre(testing::HasSubstr("terms")));
  game.Back();
  game.OpenLevel();
}

}  // namespace
