/*
 * Plays the tournament through the running game, from the invitation to the prize and into the
 * following week. Most tests start from the same Friday, join with a chosen number of tokens and
 * then move the clock, since the end of the window is what turns a standing into a prize. What the
 * player owns is noted before a claim and compared after it. The tests look both at the screen and
 * at the controller's saved data, so a change to button names, labels or dates shows up here too.
 */
#include <gmock/gmock.h>

#include "engine/draw/Screen.h"
#include "engine/storage/Preferences.h"
#include "liveops/tournament/TournamentController.h"
#include "liveops/tournament/views/TournamentNicknameController.h"
#include "liveops/tournament/views/TournamentWebView.h"
#include "metagame/time/AppTime.h"
#include "support/EventGame.h"
#include "support/Observed.h"
#include "support/Photograph.h"

namespace {

using namespace LiveOps::Tournament;
using Engine::DateTime;
using Engine::Preferences;
using testing::AllOf;
using testing::HasSubstr;

constexpr const char* CupButton = "TournamentButton/Open";

// Looked up on each call, because the tests restart the game between uses.
TournamentController& Cup() {
  return *TournamentController::Get();
}

TournamentMachine& Machine() {
  return *Cup().tournamentMachine;
}

// The tests below rely on these amounts: 1000 coins for the first place, 150 for the fourth and 40
// beyond the tenth. The 180 is in minutes and must be shown as 3h.
std::string OwnPrizes() {
  return R"({"records": {"TournamentProperties": {"tournamentRewards": {
      "tournamentRewardInfoFirstPlace": [{)" +
         Goods("coins", 1000) + "}, {" + Goods("lives_unlimited", 180) +
         R"(}], "tournamentRewardInfoTopTen": [{)" + Goods("coins", 150) +
         R"(}], "tournamentRewardInfoParticipation": [{)" + Goods("coins", 40) + "}]}}}}";
}

// It runs from Friday, 6 March, to the end of Monday.
EventGame::Options CupWeek(const std::string& profile = "{}") {
  return {.events = {"Tournament"},
          .date = "2026-03-06T12:00",
          .level = 12,
          .profiles = {R"({"remote": {"LWK_tournament_activation_level": 12}})", OwnPrizes(), profile}};
}

// With the leaderboard's first opening and its question behind them.
void JoinWith(EventGame& game, int tokens) {
  game.Tap("Continue");
  game.Play(1);
  // These two writes replace opening the board and answering its question, which only the first
  // test plays through.
  Preferences::SetInt(TournamentNicknameController::NicknameShownDataKey, 1);
  Cup().Data().forceOpenTournament = false;
  Machine().IncreaseToken(tokens);
}

void OpenPrize(EventGame& game) {
  game.Tap("Claim");
  // The chest and the taps after it come at moments the test doesn't know, so each round tries one
  // and then the other. The limit of a hundred keeps a panel that never closes from hanging the
  // test; the check after the loop then fails instead.
  for (int tries = 0; tries < 100 && Cup().IsVisible(); ++tries) {
    if (tries == 6) Photograph(game, "tournament-gift");
    if (!game.TapIfOffered("OpenChest", 0.2)) game.TapIfOffered("TapAnywhere", 0.2);
  }
  EXPECT_FALSE(Cup().IsVisible());
}

TEST(Tournament, FromTheInvitationToThePrizeAndIntoTheNextWeek) {
  EventGame game(CupWeek());
  game.Play(1);
  Photograph(game, "tournament-invitation");
  // An invitation that was seen but not accepted has to come back after a kill, which the tap on
  // Continue proves.
  game.Kill();
  game.Start();
  game.Tap("Continue");
  game.WinLevel();
  ASSERT_TRUE(game.PlayUntil([&] { return game.Sees("+3"); }, 30));
  game.Play(0.3);
  Photograph(game, "tournament-results");
  EXPECT_EQ(Machine().TokensHeld(), 3);
  EXPECT_THAT(LastReported("qz_challenge_start"), AllOf(HasSubstr("20260306"), HasSubstr("Tournament")));

  ASSERT_TRUE(game.PlayUntil([&] { return Cup().IsVisible(); }, 30));
  game.Play(1.5);
  Photograph(game, "tournament-loading");
  // The board is still loading after 1.5 seconds, so the question can't be answered yet.
  EXPECT_FALSE(game.finger.CanTap("Confirm"));
  game.Play(1.5);
  Photograph(game, "tournament-nickname");
  Engine::InputField& field = *Machine().nicknameController->inputField;
  // A name of blanks is refused. Two taps in a row must still leave the field where it was, not
  // shifted a little by each refusal.
  field.SetText("  ");
  const Engine::Vector3 rest = Machine().nicknameController->newNameInputFieldParent->LocalPosition();
  for (int tap = 0; tap < 2; ++tap)
    game.Tap("Confirm");
  game.Play(0.5);
  EXPECT_NEAR(Machine().nicknameController->newNameInputFieldParent->LocalPosition().x, rest.x, 0.01f);
  game.finger.Tap(field);
  // Selecting all replaces the blanks, and the line break at the end confirms. The name has 16
  // characters and looks like markup, which has to appear as plain text. The row shows the first
  // 12 and three dots, while the full name is kept, as the check after the restart shows.
  Engine::Screen::InjectText(std::string{Engine::Key::SelectAll} + "<b>Sixteen chars\n");
  game.Play(0.5);
  EXPECT_EQ(Machine().SelectedEntry->playerName->text, "<b>Sixteen c...");
  game.Tap("Close");
  game.LeaveResults();

  // Needed twice: to see that a restart keeps the same opponents, and to choose the player's
  // score. A bot ends with one more than the length of its timeline. The player holds 3, so adding
  // the length + 2 - 3 brings them to the length + 2, one point above the fourth bot.
  const std::vector<Bot> field49 = Cup().Data().tournamentBots;
  game.Restart();
  EXPECT_EQ(Cup().Data().tournamentBots, field49);
  EXPECT_EQ(Machine().PlayerName(), "<b>Sixteen chars");
  game.Play(2);
  Photograph(game, "tournament-home");

  // One more than the fourth of the opponents will have.
  Machine().IncreaseToken(static_cast<int>(field49.at(3).Timeline.size()) + 2 - 3);
  // Taken before the window ends, so that the difference is the prize alone.
  const auto before = EventGame::Owned();
  // Four days of 24 hours from Friday's midnight end as Tuesday begins.
  game.StayUntil("2026-03-10T00:00:01");
  game.Play(1.5);
  EXPECT_TRUE(game.Sees("You came in at number 4."));
  Photograph(game, "tournament-ended");
  OpenPrize(game);
  EXPECT_EQ(EventGame::GainedSince(before), (EventGame::Belongings{{"coins", 150}}));
  EXPECT_THAT(LastReported("qz_challenge_end"), AllOf(HasSubstr("20260306"), HasSubstr("expired")));
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("PlayButton"); }));
  EXPECT_FALSE(game.finger.CanTap(CupButton));

  game.StayUntil("2026-03-13T00:00:01");
  game.Tap("Close");  // joins too
  // The new week has its own opponents and starts from zero; nothing of the last standing carries
  // over.
  EXPECT_EQ(Cup().Data().tournamentBots.size(), 49);
  EXPECT_EQ(Cup().Data().eventStartDate, DateTime(2026, 3, 13).Ticks());
  EXPECT_EQ(Machine().TokensHeld(), 0);
}

TEST(Tournament, AGiftTellsForHowLongItsUnlimitedTimeLasts) {
  EventGame game(CupWeek("ads"));
  JoinWith(game, 5);
  game.Tap(CupButton);
  // Long enough for the loading to finish, as the first test shows.
  game.Play(2.5);
  game.finger.Tap(
      *Machine().tournamentWebView->EntriesHolder().Child(0).Need<TournamentLeaderboardEntry>().gift);
  game.Play(0.4);
  Photograph(game, "tournament-tooltip-ads");
  EXPECT_TRUE(game.Sees("3h"));
  EXPECT_FALSE(game.Sees("180"));
}

TEST(Tournament, TheListKeepsThePlayerInSightAndTellsWhatGiftsHold) {
  EventGame game(CupWeek());
  JoinWith(game, 5);
  // By the last day the bots have scored, so five tokens leave the player's row below the visible
  // part of the list.
  game.StayUntil("2026-03-09T12:00");
  game.Tap(CupButton);
  game.Play(2.5);
  const TournamentWebView& list = *Machine().tournamentWebView;
  // Asked anew each time, because the content of the player's row moves: into the bottom bar while
  // the row is below the view, back into the row when it is in sight, and into the top bar when
  // the row is above.
  const auto holder = [] { return Machine().SelectedEntry->mainContent->Parent(); };
  // The 49 bots and the player.
  EXPECT_EQ(list.EntriesHolder().ChildCount(), 50);
  EXPECT_EQ(holder(), list.botBar.Get());

  game.finger.Tap(*list.EntriesHolder().Child(0).Need<TournamentLeaderboardEntry>().gift);
  game.Play(0.4);
  EXPECT_TRUE(game.Sees("1000") && game.Sees("3h"));
  Photograph(game, "tournament-tooltip");

  // Scrolling has to close the tooltip, which would otherwise float over another row.
  const Engine::Vector2 middle = Finger::MiddleOf(*list.scrollRect);
  game.finger.Drag(middle, middle + Engine::Vector2{0, 150});
  game.Play(0.3);
  EXPECT_FALSE(game.Sees("1000"));
  list.scrollRect->ScrollTo(*Machine().SelectedEntry->rectTransform);
  game.Frame();
  EXPECT_EQ(holder(), Machine().SelectedEntry->rectTransform.Get());
  list.scrollRect->SetVerticalPosition(0);
  game.Frame();
  EXPECT_EQ(holder(), list.topBar.Get());
  Photograph(game, "tournament-bottom");

  game.finger.Tap(*Machine().SelectedEntry->nameButton);
  game.Play(0.5);
  EXPECT_TRUE(game.finger.CanTap("Confirm"));
  game.Back();
  game.Tap("Close");
  game.Play(1);

  // A win without the internet earns no tokens, so they stay at 5, but the level still counts
  // towards the pace.
  Metagame::AppTime::Get().DebugInternetOff(true);
  game.Play(0.5);
  Cup().IncreaseTotalLevelPlayedAndCollectStarsEvent(3);
  EXPECT_EQ(Machine().TokensHeld(), 5);
  EXPECT_EQ(Preferences::GetInt(TournamentMachine::TotalLevelsPlayedPrefsKey), 1);
  Cup().ShowMainPanel();
  game.Play(0.5);
  Photograph(game, "tournament-offline");
  Metagame::AppTime::Get().DebugInternetOff(false);
  game.Play(0.5);
  game.Tap("TryAgain");
  game.Play(0.6);
  EXPECT_TRUE(game.Sees(Machine().sortedEntries.at(0).botName));
  // Loading again must replace the rows of the first opening, not add to them.
  EXPECT_EQ(list.EntriesHolder().ChildCount(), 50);
}

TEST(Tournament, ThePrizeOutlastsWrongClocksTheNextWindowAndAnUnclaimedShowing) {
  EventGame game(CupWeek());
  JoinWith(game, 7);
  game.Allow("without a network");
  // The added profile takes effect with the next start. Without a network the date can't be relied
  // on, so no prize is offered although the window seems long over.
  game.setup.profiles.push_back(R"({"device": {"network": "None"}})");
  game.ReturnAt("2026-03-21T12:00");
  EXPECT_FALSE(game.TapIfOffered("Claim"));
  game.setup.profiles.pop_back();
  // One date lies before the window and one in the window of the week before. On neither may the
  // tournament count as over, or a clock set back would end it early.
  for (const char* earlier : {"2026-03-04T12:00", "2026-02-28T12:00"}) {
    game.ReturnAt(earlier);
    EXPECT_FALSE(game.TapIfOffered("Claim")) << earlier;
    EXPECT_GT(Cup().Data().eventEndTime, Cup().Now().Ticks()) << "over already, on " << earlier;
  }

  // Here the next window is already running, and the old prize must still come first.
  game.ReturnAt("2026-03-14T12:00");
  game.Play(2);
  const int rank = Machine().PlayerRank();
  EXPECT_GT(rank, 10);
  // Coming back to the app must not work out a new rank from a later clock.
  game.Leave(10);
  EXPECT_EQ(Machine().PlayerRank(), rank);
  // The prize was on offer but not taken; after the restart it has to be offered again, still for
  // the old rank.
  game.Restart();
  const auto before = EventGame::Owned();
  OpenPrize(game);
  EXPECT_EQ(EventGame::GainedSince(before), (EventGame::Belongings{{"coins", 40}}));
  EXPECT_TRUE(Cup().CanActivatorBeShown());
}

TEST(Tournament, AWindowCanEndOnMondayAndLeavesWhoNeverScored) {
  // Tuesday at 10:00 plus 144 hours ends on Monday at 10:00, so the other entry's Monday hours
  // would begin inside this window.
  EventGame game(CupWeek(R"({"records": {"TournamentProperties": {"dateSettings": [
      {"activationDay": "Monday", "durationHours": 12},
      {"activationDay": "Tuesday", "activationTimeHour": 10, "minimumStartHours": 2, "durationHours": 144}]}}})"));
  EXPECT_TRUE(game.Logged("begins on Monday at hour 0 and lasts 12 hours")) << "it never runs";
  game.Tap("Continue");
  game.StayUntil("2026-03-09T07:00:01");
  game.Play(1);
  EXPECT_EQ(Cup().EventStartDate, DateTime(2026, 3, 3).AddHours(10));
  EXPECT_EQ(Cup().FindCurrentActivePeriod(), "20260303");
  EXPECT_TRUE(game.finger.CanTap(CupButton));

  // Two hours before the end is the last time to start. A player who joined but has no tokens is
  // let go here, and the opponents are dropped.
  game.StayUntil("2026-03-09T08:00:01");
  EXPECT_FALSE(game.TapIfOffered(CupButton, 1));
  EXPECT_TRUE(Cup().Data().tournamentBots.empty());

  game.StayUntil("2026-03-10T09:00");
  EXPECT_FALSE(Cup().IsEnabled());
  game.StayUntil("2026-03-10T10:00:01");
  EXPECT_TRUE(game.TapIfOffered("Continue"));
}

TEST(Tournament, TheWindowMayEndBehindAnOpenPanel) {
  EventGame game(CupWeek());
  game.Play(1);
  // The window closes while the invitation is still on the screen. Accepting it now must not join
  // anything.
  game.StayUntil("2026-03-10T00:00:01");
  game.Tap("Continue");
  game.Play(2);
  EXPECT_FALSE(Cup().Data().tokensAreOn);
  EXPECT_FALSE(game.TapIfOffered(CupButton, 1));

  game.StayUntil("2026-03-13T12:00");
  // With 500 tokens no bot comes near, so the place is certain.
  JoinWith(game, 500);
  game.Tap(CupButton);
  game.Play(1);
  game.Tap("Close");  // while it loads
  game.Tap(CupButton);
  game.Play(2.5);
  // The end comes while the board is open. The board stays readable, and the prize follows once it
  // is out of the way.
  game.StayUntil("2026-03-17T00:00:01");
  game.Play(2);
  Photograph(game, "tournament-over");
  EXPECT_TRUE(game.Sees(Machine().PlayerName()));
  game.TapIfOffered("Close");
  ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("Claim"); })) << game.Texts();
  EXPECT_TRUE(game.Sees("You came in at number 1."));
  OpenPrize(game);
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("PlayButton"); }));
}

TEST(Tournament, ThePaceIsTheLevelsWonOnEachDayOfPlay) {
  EventGame game(CupWeek());
  game.ReturnAt("2026-03-07T12:00");
  game.Play(1);
  // It is the second day of play: 25 levels make 12 a day, rounded down. No levels still give 1,
  // and 500, which would be 250 a day, stop at 50.
  for (const auto& [levels, pace] : {std::pair{0, 1}, {25, 12}, {500, 50}}) {
    Preferences::SetInt(TournamentMachine::TotalLevelsPlayedPrefsKey, levels);
    EXPECT_EQ(TournamentMachine::GetAverageLevelsPerDay(), pace);
  }
}

TEST(Tournament, TestersAddTokensAndReset) {
  EventGame game(CupWeek());
  JoinWith(game, 5);
  Cup().MakeDevMenu();
  for (const char* tap : {CupButton, "DevOpen", "+1 token", "Reload"})
    game.Tap(tap);
  // Five from joining and one from the menu.
  EXPECT_EQ(Machine().SelectedEntry->tokensHeld->text, "6");
  game.Tap("Reset");
  game.Play(3);
  EXPECT_FALSE(Cup().IsVisible());
  EXPECT_TRUE(Cup().CanActivatorBeShown());
}

TEST(Tournament, ThePrizeIsPaidOnce) {
  const auto reach = [](EventGame& game) {
    JoinWith(game, 500);
    // After the window's end and before the next one begins, so only the prize is waiting.
    game.ReturnAt("2026-03-11T12:00");
  };
  // The first prize also holds unlimited lives; only its coins are compared.
  EXPECT_EQ(ExpectPaidOnce({.game = CupWeek(), .reach = reach, .taps = {"Claim"}}).at("coins"), 1000);
}

}  // namespace
