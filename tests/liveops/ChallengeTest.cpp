/*
 * Runs a minimal weekly event through the shared challenge code: its gate, its windows and resets,
 * its saved record, its views and the payment of its prize. OfferFair registers the properties
 * with the game configuration, which name BuildFair as the builder of the controller and its
 * panels; FairAt adds the date and the saved record a game starts with. The tests then move the
 * clock, tap through the views or edit the record, and ask the controller what it makes of that.
 * The dates matter, since the window opens on Mondays at 10:00 and closes on Fridays at 10:00.
 */
#include <gmock/gmock.h>
#include <gtest/gtest-spi.h>

#include "ads/AdVisibilityBanManager.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Preferences.h"
#include "framework/storage/UnreadableRecords.h"
#include "liveops/ChallengeControllerOf.h"
#include "liveops/SavedFields.h"
#include "liveops/look/DevMenuLook.h"
#include "liveops/look/EventButtons.h"
#include "liveops/look/EventPanels.h"
#include "metagame/time/AppTime.h"
#include "support/EventGame.h"
#include "support/Photograph.h"

namespace {

using namespace Engine;
using namespace LiveOps;
using Metagame::BaseReward;
using testing::ElementsAre;
using testing::Pair;

// The smallest event: Monday 10:00 for 96 hours, with one prize.
struct FairProperties : DateChallengeProperties {};

// The names in Describe are the keys of the saved JSON. The tests write records such as
// {"Score":7,"Done":true} by hand, so a renamed key has to be changed there too.
struct FairRecord final : ChallengeDataManager {
  int score = 0;
  bool endIsPending = false;

  std::string SaveKey() const override { return "FAIR"; }
  void Describe(SavedFields& fields) override {
    fields.Add("Score", score)
        .AddTicks("End", eventEndTime)
        .Add("First", firstTimeShowing)
        .Add("Done", isCompleted)
        .Add("Pending", endIsPending);
  }
};

// Supplies what the shared controller leaves to an event: the window, the panels to show, the
// pending end and a claim.
struct Fair final : ChallengeControllerOf<Fair, FairProperties, FairRecord> {
  // Shared by all instances, so it survives the restarts of a game within one test, and the test
  // that sets it has to clear it.
  static inline bool recordsLate = false;
  Ref<ChallengeInfoPanel> info;
  Ref<RewardBox> box;

  std::string AdBansName() const override { return "Fair"; }
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override {
    BaseChallengeController::Initialise(home, results);
    FollowHours();
  }
  void UpdateDateData() override {
    // Applying the window tells whether the event is on, and the buttons on the screens follow
    // that answer.
    ApplyWeeklyWindow(GetCastProperties().DateHandler()) ? EnableButtonsOnScreen() : DisableButtonsOnScreen();
  }
  bool HasEndToShow() const override { return Data().endIsPending; }
  void DevelopmentReset() override {
    Data().score = 0;
    Data().isCompleted = false;
    Data().SetFirstTimeShowing(true);
  }
  // While the event is locked, its button leads to the activator panel, which is how the gate test
  // can open that panel below the required level.
  void OnShowButtonClick() override { IsLocked() ? ShowActivatorPanel() : ShowMainPanel(); }
  Presentation::IPopup* HandlePopupToShow() override {
    return CanActivatorBeShown() ? GetActivatorPanel() : nullptr;
  }

  void Claim() {
    // The record is the only guard against a second payment, so it must be written together with
    // the grant. Whatever ends the game between the two leaves a paid prize that can be claimed
    // again.
    if (Data().isCompleted) return;
    GrantRewards({BaseReward::Of("coins", 50)});
    StartRoutine(Complete());
  }
  Routine Complete() {
    // Opens that gap on purpose: the wait of 0.03 seconds puts the record at least a moment after
    // the payment.
    if (recordsLate) co_await RealSeconds(0.03);
    Data().SetIsCompleted(true);
  }
};

struct FairMenu final : ChallengeDevMenu {
  void OnInitialize() override {
    AddText([] { return "Score " + std::to_string(Fair::Get()->Data().score); });
    AddNumber("Set score", [](int score) { Fair::Get()->Data().score = score; });
    AddButton("Point", [] { ++Fair::Get()->Data().score; });
  }
};

void BuildFair(SceneObject& root) {
  // Created first, because the panels, the handlers and the developer menu below are all tied to
  // it.
  auto& fair = root.Add<Fair>();
  Look::MakeEventPopup(
      Look::AddEventPanel<ChallengeActivatorPanel>(fair),
      {.titleKey = "app_name", .picture = "kit/treasure", .textKey = "lwk_river_description"});
  const auto screen = Look::MakeEventScreen(Look::AddEventPanel<ChallengeMainPanel>(fair),
                                            {.world = "kit/dusk", .titleKey = "app_name", .info = true});
  Kit::AddButton(screen, {.text = "Prize"}).onClick.Add(&fair, &Fair::Claim);
  Button& gift = Kit::AddButton(screen, {.text = "Gift", .place = Place::Center({200, 140}, {-420, -400})});
  fair.box = Look::AddRewardBox(screen);
  // The handler outlives this function. Capturing by reference is right for fair and gift, which
  // are themselves references to objects in the scene; a local value such as screen must not be
  // captured this way.
  gift.onClick.Add(&fair, [&] {
    fair.box->Show({BaseReward::Of("coins", 50), BaseReward::Of("freeze", 2)}, gift.Box());
  });
  fair.info = root.AddChild("Info").Add<ChallengeInfoPanel>();
  Look::MakeInfoPanel(
      *fair.info,
      {.titleKey = "app_name", .steps = {{"star", "lwk_river_main_info"}, {"gift", "lwk_river_main_win"}}});
  screen.info->onClick.Add(&fair, [&fair] { fair.info->OnShow(true); });
  Look::AddDevMenu<FairMenu>(fair, *screen.container);
}

void OfferFair() {
  Metagame::GameConfiguration::OfferEvent("Fair", [](Metagame::GameConfiguration& game) {
    // Holds the properties for the current run. Each offer replaces them with fresh ones, so a
    // test that changes a value, such as the minimum level, doesn't pass it on.
    static RunLocal<std::shared_ptr<FairProperties>> kept;
    FairProperties& fair = *(*kept = std::make_shared<FairProperties>());
    fair.challengeName = "Fair";
    fair.isEnabled = fair.requireInternet = fair.showAsLockedUnderMinLevel = true;
    fair.minimumLevel = 10;
    fair.activationDay = DayOfWeek::Monday;
    fair.activationTimeHour = 10;
    // Of the 96 hours the last 24 are closed to newcomers: they can begin from Monday 10:00 until
    // Thursday 10:00.
    fair.minimumStartHours = 24;
    fair.durationHours = 96;
    fair.challengeController = {"Fair", BuildFair};
    fair.homeButtonPrefab = {"FairButton", [](SceneObject& root) {
                               Look::DressShowButton(root.Add<CollectingShowButton>(),
                                                     {.icon = "ticket", .gauge = Look::Gauge::Ring});
                             }};
    // Shares ownership with the kept pointer, so the listed challenge and the properties are one
    // object.
    game.challenges.emplace_back(std::shared_ptr<Metagame::ListedChallenge>(*kept));
  });
}

// The default record belongs to a player who has seen the event before. An empty record, "{}",
// leaves the first showing still to come.
EventGame::Options FairAt(std::string date, std::string record = R"({"First":false})") {
  return {.events = {"Fair"},
          .date = std::move(date),
          .saved = [record] { Preferences::SetString("FAIR", record); },
          .prepare = OfferFair};
}

// Several reasons can hold at once, and the gate names the first. The test removes them one by
// one, by moving the clock or changing a value, to bring up the next.
TEST(Challenge, TheGateGivesItsFirstReason) {
  auto options = FairAt("2026-03-02T09:00", "{}");
  options.level = 9;
  EventGame game(options);
  Fair& fair = *Fair::Get();
  const auto refuses = [&](const char* reason) {
    // Old messages go first, so that the reason found was logged by this very question.
    Log::Current().Clear();
    EXPECT_FALSE(fair.IsEnabled()) << reason;
    EXPECT_TRUE(game.Logged(reason)) << reason;
  };
  Log::Current().filter = nullptr;
  refuses("is not yet activation time");
  game.StayUntil("2026-03-02T10:00");
  refuses("less than RC required level");
  game.Tap("FairButton/Locked");
  EXPECT_TRUE(fair.GetActivatorPanel()->IsOnScreen());

  fair.Properties().minimumLevel = 9;
  // Thursday 10:30 is 23.5 hours before the end on Friday at 10:00, just under the minimum of 24.
  game.StayUntil("2026-03-05T10:30");
  refuses("hours left and the minimum is 24");
  // The minimum applies to those who haven't begun. Once the first showing is over, the same
  // moment is fine.
  fair.Data().SetFirstTimeShowing(false);
  EXPECT_TRUE(fair.IsActive());
  Metagame::AppTime::Get().DebugInternetOff(true);
  refuses("requires internet");
  EXPECT_EQ(fair.ChangeTimeRemaining(TimeSpan(1, 0, 0)), "Offline");
  Metagame::AppTime::Get().DebugInternetOff(false);
  // One second after the window has closed.
  game.StayUntil("2026-03-06T10:00:01");
  refuses("check active event period failed");
  EXPECT_TRUE(fair.CanEndedBeShown());
  EXPECT_EQ(fair.TimeRemainingString, "Ended");
}

TEST(Challenge, OnlyALaterWindowOnOnlineTimeResets) {
  EventGame game(FairAt("2026-03-09T12:00", R"({"Score":7,"Done":true,"First":false})"));
  // Lets the time service fail, so the game has just the device's clock, which then claims to be
  // in a window four weeks later.
  game.setup.profiles.emplace_back(R"({"standIns": {"Time": {"fails": true}}})");
  game.ReturnAt("2026-04-06T12:00");  // a device's wrong clock
  EXPECT_EQ(Fair::Get()->Data().score, 7);
  EXPECT_FALSE(Fair::Get()->IsPeriodOver());

  game.setup.profiles.pop_back();
  // Sunday, after the window that closed on March 6 and before the one that opens on March 9. The
  // record's own window is still ahead, so it isn't over.
  game.ReturnAt("2026-03-08T12:00");  // back, between two windows
  EXPECT_FALSE(Fair::Get()->IsPeriodOver());
  game.StayUntil("2026-03-10T12:00");
  EXPECT_EQ(Fair::Get()->Data().score, 7);

  // The next Monday has come, but an end that the player hasn't seen yet holds the reset back. It
  // follows as soon as the flag is cleared and the date is looked at again.
  Fair::Get()->Data().endIsPending = true;
  game.StayUntil("2026-03-16T12:00");
  EXPECT_EQ(Fair::Get()->Data().score, 7);
  EXPECT_FALSE(Fair::Get()->IsEventPeriodActive());
  Fair::Get()->Data().endIsPending = false;
  Fair::Get()->UpdateDateData();
  EXPECT_EQ(Fair::Get()->Data().score, 0);
  EXPECT_TRUE(Fair::Get()->CanActivatorBeShown());
}

TEST(Challenge, AClockThatWasSetBackCostsNothingAndOneThatWasAheadHeals) {
  EventGame game(FairAt("2026-03-10T12:00", R"({"Score":7,"First":false})"));
  const auto scoreAt = [&](const char* date) {
    game.ReturnAt(date);
    return Fair::Get()->Data().score;
  };
  EXPECT_EQ(scoreAt("2026-02-03T12:00"), 7);
  EXPECT_EQ(scoreAt("2026-03-11T12:00"), 7);

  // The second stay in February is taken as the truth, so a window one week later counts as new
  // and resets the score, although it lies before the March one.
  EXPECT_EQ(scoreAt("2026-02-03T12:00"), 7);  // this time it stays: March was the mistake
  EXPECT_EQ(scoreAt("2026-02-10T12:00"), 0);
}

TEST(Challenge, WakesWhenOnlineTimeComesLate) {
  auto options = FairAt("2026-03-03T12:00");
  options.profiles = {R"({"standIns": {"Time": {"seconds": 4}}})"};
  EventGame game(options);
  // The service answers after four seconds. Until then the button can't be tapped, and the tap
  // that follows has to wait for it.
  EXPECT_FALSE(game.finger.CanTap("FairButton"));
  game.Tap("FairButton");
  EXPECT_TRUE(Fair::Get()->IsActive());
}

TEST(Challenge, AnUnreadableRecordIsSetAsideWhole) {
  // The score could be read, but the negative end can't be. The record is rejected as a whole: the
  // raw text is kept under its side key and the event starts from its defaults.
  const std::string damaged = R"({"Score":7,"End":-5})";
  EventGame game(FairAt("2026-03-03T12:00", damaged));
  EXPECT_TRUE(game.Logged("FAIR"));
  game.Allow("End");
  EXPECT_EQ(Preferences::GetString(Quillon::UnreadableRecords::SideKey("FAIR")), damaged);
  EXPECT_EQ(Fair::Get()->Data().score, 0);
  EXPECT_TRUE(Fair::Get()->CanActivatorBeShown());
}

TEST(Challenge, ItsViewsWorkTogether) {
  using Ads::AdVisibilityBanManager;
  auto options = FairAt("2026-03-03T12:00", "{}");
  options.profiles = {"tester"};
  EventGame game(options);
  Fair& fair = *Fair::Get();
  game.PlayUntil([&] { return fair.GetActivatorPanel()->IsOpen(); });
  // Tuesday 12:00 to Friday 10:00 is 2 days and 22 hours. The text is cut after the first digit of
  // the hours, so the moments already played don't matter.
  EXPECT_TRUE(game.Sees("2d 2"));
  Photograph(game, "activator");
  game.Back();

  game.Tap("FairButton");
  game.Tap("Info");
  game.Play(0.6);
  // The steps are still being shown after 0.6 seconds, and the button to dismiss them comes later.
  EXPECT_FALSE(game.finger.CanTap("GotIt"));
  Photograph(game, "info");
  game.Tap("GotIt");
  game.Tap("Gift");
  game.Play(0.3);
  // The gift sits far to the left, at -420, so its bubble would leave the screen if it were simply
  // centred on it.
  EXPECT_GE(fair.box->bubble->WorldBounds().Min().x, 0);
  Photograph(game, "main");
  // A tap on the bubble itself keeps it open, while the tap on the prize below closes it and
  // claims at the same time.
  game.finger.Tap(Finger::MiddleOf(*fair.box->bubble));
  EXPECT_TRUE(fair.box->IsOpen());
  game.Tap("Prize");
  EXPECT_FALSE(fair.box->IsOpen());
  game.Tap("DEV");
  game.Tap("Point");
  game.Frame();
  EXPECT_TRUE(game.Sees("Score 1"));
  Photograph(game, "debug");

  const auto bans = [] { return AdVisibilityBanManager::BanReasons(Quillon::QZAdType::MediumRect); };
  EXPECT_THAT(bans(), testing::Contains("Fair Main View On Screen"));
  fair.CloseMainPanel(false);
  // A second call while the panel is still closing must do no harm. The rewards stay in the cache
  // until the panel is gone.
  fair.CloseMainPanel(true);
  EXPECT_FALSE(fair.GetRewardsReceivedCacheCloned().empty());
  game.PlayUntil([&] { return !fair.IsVisible(); });
  EXPECT_TRUE(fair.GetRewardsReceivedCacheCloned().empty());
  EXPECT_THAT(bans(), testing::Not(testing::Contains("Fair Main View On Screen")));

  auto& button = *fair.ButtonAfterWin<CollectingShowButton>();
  button.SetWillAnimate(3);
  button.progressBar->FillAmount(0.6f);
  // The task is kept so that the end of the flight can be awaited, after which the "+3" must have
  // vanished.
  const Task<void> flight = button.AnimateSynchronous();
  game.Play(0.5);
  EXPECT_TRUE(game.Sees("+3"));
  Photograph(game, "button");
  game.PlayUntil([&] { return flight.Done(); });
  EXPECT_FALSE(game.Sees("+3"));
}

TEST(KillTest, PassesASoundClaimAndFindsOneThatIsRecordedLate) {
  const Claim claim{.game = FairAt("2026-03-03T12:00"), .taps = {"FairButton", "Prize"}, .patience = 1};
  EXPECT_THAT(ExpectPaidOnce(claim), ElementsAre(Pair("coins", 50)));
  Fair::recordsLate = true;
  // Turns the check on itself: with the record written late, the statement must produce a failure
  // whose text contains these words, or this test fails.
  EXPECT_NONFATAL_FAILURE(ExpectPaidOnce(claim), "Killed in frame");
  Fair::recordsLate = false;
}

}  // namespace
