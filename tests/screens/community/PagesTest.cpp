/*
 * Plays the community and lives pages as a user does, tapping named buttons of a whole game and
 * reading the texts on the screen. It reaches into the controllers mainly to control how answers
 * come or to find a card. Helping others pays a coin; asking for help puts lives in the bank, from
 * which they are used one at a time. The waits and labels that are checked follow from the dates
 * each test chooses.
 */
#include <gtest/gtest.h>

#include "engine/base/Application.h"
#include "engine/draw/Screen.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/LiveRequestSystemProperties.h"
#include "platform/time/LocalTimeService.h"
#include "screens/community/CommunityBadgeController.h"
#include "screens/community/CommunityViewController.h"
#include "screens/community/CommunityViewLayoutController.h"
#include "screens/home/FooterController.h"
#include "screens/lives/LivesBankController.h"
#include "support/EventGame.h"

namespace {

using namespace Engine;
using Belongings = EventGame::Belongings;

const char* const Evening = "2026-03-02T21:00";  // five others ask in this hour

// Looked up afresh on each call, so that a call after ReturnAt or Restart gets the page of that
// moment.
Screens::CommunityViewController& CommunityPage() {
  return *Screens::FooterController::Get()->communityView;
}

std::string BadgeText(const Ref<Screens::CommunityBadgeController>& badge) {
  return badge->badgeHolder->ActiveSelf() ? badge->amount->Text() : "";
}

int Amount(const char* item) {
  return EventGame::Owned()[item];
}

void AskAndBeAnswered(EventGame& game) {
  // Has to be set before the tap on AskForLives, because the answer times are drawn when the
  // request is made.
  CommunityPage().requestSystem->NumEventsPerTimeline = 600;  // enough for five lives
  game.Tap("CommunityButton");
  game.Tap("AskForLives");
}

TEST(Community, AskingFillsTheBankAndItsLivesCanBeUsed) {
  EventGame game({.date = Evening, .level = 30, .items = {{"lives", 4}}});
  CommunityPage().requestSystem->NumEventsPerTimeline = 600;
  game.Tap("LivesTab");
  game.Tap("AskNow");
  game.Tap("AskForLives");
  EXPECT_TRUE(game.Sees("Help is coming!"));
  // Replaces the drawn times, in seconds since the request. Within 7 seconds only the answer at 5
  // has come (1/5); after 70 more the two at 60 have too, but not the one at 90 (3/5). By 21:20
  // the one at 600 is also in, hence the badge of 5.
  CommunityPage().requestSystem->PlayerRequest()->BotResponsesInSecondsSinceStart = {5, 60, 60, 90, 600};
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("1/5"); }, 7)) << game.Texts();
  game.Leave(70);
  EXPECT_EQ(CommunityPage().percentage->Text(), "3/5");

  game.ReturnAt("2026-03-02T21:20");
  EXPECT_EQ(BadgeText(Screens::LivesBankController::Get()->livesBadgeController), "5");
  game.Tap("LivesTab");
  game.Tap("UseLife");
  EXPECT_TRUE(game.Sees("4/10 free lives") && game.Sees(" sent you")) << game.Texts();
  EXPECT_EQ(Amount("lives"), 5);
  game.Play(0.5);
  game.Tap("UseLife");
  game.Play(0.6);
  EXPECT_TRUE(game.Sees("Your lives are full"));
  EXPECT_EQ(Amount("lives_bank"), 4);

  // The next request has to wait until four hours after the last, which is past midnight.
  game.Tap("CommunityButton");
  game.Tap("CanNotAsk");
  game.Play(0.4);
  // Asked just after 21:00, so the next request is possible just after 01:00, a little under 3h
  // 40m from 21:20.
  EXPECT_TRUE(game.Sees("You can ask again in") && game.Sees("3h 39m")) << game.Texts();
  const auto& requests = *CommunityPage().requestSystem;
  // Stops some seconds short of the four hours and plays the rest, so that the countdown is seen
  // reaching zero before the button changes.
  game.StayUntil("2026-03-03T00:59:50");
  game.PlayUntil([&] { return requests.TimeUntilPlayerCanGenerateAnotherRequest() == TimeSpan::Zero(); }, 60);
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("0h 0m 0s"); }, 0.9)) << game.Texts();
  game.Tap("AskForLives");
}

TEST(Community, ItsListStaysAboveTheTabsWhenANarrowWindowIsMadeWider) {
  EventGame game({.date = Evening, .level = 30});
  Screen::Resize(450, 1050);
  game.Tap("CommunityButton");
  game.Play(0.5);
  Screen::Resize(540, 960);
  game.Frames(3);
  const auto& layout = *CommunityPage().communityViewLayoutController;
  // World y grows upwards, so this compares the lower edge of the list with the upper edge of the
  // tabs.
  EXPECT_GE(layout.containerToAdjust->WorldBounds().y, layout.bottomBar->WorldBounds().Max().y);
}

TEST(Community, AClickThatBringsTheWindowForwardHelpsWhoseButtonItMeets) {
  EventGame game({.date = Evening, .level = 30});
  game.Tap("CommunityButton");
  ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("Help"); }));
  game.Play(0.5);
  // The second request is expected on the second card. A tap that went to the first Help button
  // found would leave this one unanswered.
  const auto& second = CommunityPage().requestSystem->BotRequests().at(1);
  const Vector2 help = Finger::PointOf(*CommunityPage().requestsParent->Child(1).Find("Card/Help"));
  Application::Current().SetFocus(false);
  game.Frame();
  Application::Current().SetFocus(true);
  // No frame runs between regaining focus and the tap, so both arrive together, as with a real
  // click on a window in the background.
  game.finger.Tap(help);
  EXPECT_TRUE(second->UserResponded);
}

TEST(Community, WhoStaysOnThePageSeesOthersAsk) {
  EventGame game({.date = "2026-03-02T04:30", .level = 30});  // everybody is asleep
  game.Tap("CommunityButton");
  game.Play(0.5);
  EXPECT_FALSE(game.finger.CanTap("Help"));
  // Nothing is tapped after 04:30, so the open page has to show the new requests by itself.
  game.StayUntil("2026-03-02T21:00");
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("Help"); }, 2));
}

TEST(Community, HelpingPaysACoinEvenWhenTheCardGoesBeforeItLands) {
  EventGame game({.date = Evening, .level = 30});
  const int coins = Amount("coins"), open = std::stoi(BadgeText(CommunityPage().badgeController));
  game.Tap("CommunityButton");
  game.Tap("Help");
  EXPECT_EQ(BadgeText(CommunityPage().badgeController), std::to_string(open - 1));
  EXPECT_TRUE(game.finger.CanTap("Helped"));
  // Refreshes the cards right after the tap, before the coin has had time to land. The counter
  // must still reach the old amount plus one.
  CommunityPage().RefreshView();
  game.PlayUntil([&] { return game.Sees(std::to_string(coins + 1)); });
}

TEST(Community, ShowsNoBadgeWhileLockedAndWaitsForTheConnection) {
  EventGame game({.date = Evening,
                  .level = 4,
                  .profiles = {R"({"records": {"GameConfiguration": {"CommunityUnlockLevel": 5}}})"}});
  // Others already ask while the page is locked, so the empty badge comes from the lock and not
  // from a lack of requests.
  EXPECT_FALSE(CommunityPage().requestSystem->BotRequests().empty());
  EXPECT_EQ(BadgeText(CommunityPage().badgeController), "");
  game.Tap("LivesTab");
  EXPECT_FALSE(game.TapIfOffered("AskNow", 0.6));
  game.Tap("HomeTab");
  game.WinLevel();
  game.LeaveResults();
  game.Tap("OpenCommunity");
  EXPECT_NE(BadgeText(CommunityPage().badgeController), "");

  game.setup.prepare = [] { Platform::LocalTimeService::Get().fails = true; };
  game.Restart();
  game.Tap("CommunityButton");
  game.Tap("Retry");
  EXPECT_TRUE(game.Sees("No connection"));
  // While the retry is under way neither button can be tapped; half a second later Retry is back.
  EXPECT_FALSE(game.finger.CanTap("Retry") || game.finger.CanTap("AskForLives"));
  game.Play(0.5);
  Platform::LocalTimeService::Get().fails = false;
  game.Tap("Retry");
  game.Tap("AskForLives", 1);
}

TEST(Community, ADeviceThatIsAYearAheadLeavesNoTraceWhenOnlineTimeComesLate) {
  // The answer takes 4 seconds, within the timeout of 9, so it is late but still used. Until then
  // the list must stay empty, or requests dated 2027 would be made from the device's clock.
  const auto answerLate = [] {
    WholeGame::Net().seconds = 4;
    WholeGame::Net().answers["https://time.example"] = {
        .status = 200, .body = R"({"datetime":"2026-03-02T21:00:00+00:00"})"};
  };
  EventGame game(
      {.date = "2027-03-02T21:00",
       .level = 30,
       .profiles =
           {R"({"records": {"OnlineTimeSettings": {"worldTimeServer": "https://time.example", "requestTimeoutInSeconds": 9}}})"},
       .prepare = answerLate});
  const auto& requests = CommunityPage().requestSystem->BotRequests();
  ASSERT_TRUE(requests.empty());
  ASSERT_TRUE(game.PlayUntil([&] { return !requests.empty(); }));
  EXPECT_EQ(requests.front()->StartDateTime.Year(), 2026);
}

TEST(Community, AFullBankSaysWhyNobodyCanBeAsked) {
  EventGame game({.date = Evening, .level = 30, .items = {{"lives_bank", 10}}});
  game.Tap("CommunityButton");
  game.Tap("CanNotAsk");
  game.Play(0.4);
  EXPECT_TRUE(game.Sees("free lives are full")) << game.Texts();
}

TEST(Community, AnOpenRequestKeepsItsEndWhenTheLifetimeIsShortenedAndWhenSummerTimeEnds) {
  EventGame game({.date = Evening, .level = 30});
  // Without answers the request can't fill up, so only its end can close it.
  CommunityPage().requestSystem->NumEventsPerTimeline = 0;
  game.Tap("CommunityButton");
  game.Tap("AskForLives");
  game.setup.profiles.push_back(R"({"remote": {"LWK_lives_request_config": {"RequestLifeTimeHours": 1}}})");
  game.ReturnAt("2026-03-02T23:30");
  // Makes sure the shorter lifetime has arrived. The request from 21:00 still ends at 01:00, which
  // leaves about 1h 30m at 23:30; with one hour it would have ended at 22:00.
  EXPECT_EQ(Metagame::GameConfiguration::Get().liveRequestProperties->RequestLifeTimeHours, 1);
  game.Tap("CommunityButton");
  game.Play(1.5);
  EXPECT_TRUE(game.Sees("1h 29m") || game.Sees("1h 30m")) << game.Texts();
  // Moves local time back an hour while real time runs on. The label must not jump to 2h 29m.
  game.clock.localOffsetTicks -= TimeSpan::TicksPerHour;
  game.Play(1.5);
  EXPECT_TRUE(game.Sees("1h 29m")) << game.Texts();
}

TEST(Community, EveryClaimPaysOnce) {
  const EventGame::Options home{.date = Evening, .level = 30};
  EXPECT_EQ(ExpectPaidOnce({.game = {.level = 30, .items = {{"lives", 2}, {"lives_bank", 1}}},
                            .taps = {"LivesTab", "UseLife"}}),
            (Belongings{{"lives", 1}, {"lives_bank", -1}}));

  const auto leaveOneRequest = [](EventGame&) {
    auto& requests = *CommunityPage().requestSystem;
    // A copy, so the loop runs over a fixed list whatever helping does to the controller's own.
    // Starting at 1 leaves a single request for the Help tap.
    const auto others = requests.BotRequests();
    for (std::size_t i = 1; i < others.size(); ++i)
      requests.UserHelpedRequest(others[i]);
  };
  EXPECT_EQ(ExpectPaidOnce({.game = home, .reach = leaveOneRequest, .taps = {"CommunityButton", "Help"}}),
            (Belongings{{"coins", 1}}));

  const auto askAndWait = [](EventGame& game) {
    AskAndBeAnswered(game);
    game.StayUntil("2026-03-03T00:30");
  };
  EXPECT_EQ(ExpectPaidOnce({.game = home, .reach = askAndWait, .taps = {"LivesTab"}}),
            (Belongings{{"lives_bank", 5}}));
}

}  // namespace
