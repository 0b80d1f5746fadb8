/*
 * Plays the weekly challenge through the running game: tokens won in levels climb a ladder of
 * tiers, each full tier pays a prize, and a new week starts the ladder over. Tokens come either
 * from a won level or straight into the saved data, which is quicker and lets a test choose the
 * exact standing. Paying and showing are separate steps: the goods are owned as soon as a tier is
 * full, while the celebration may follow later, even after a restart or the end of the week. Much
 * of what is checked here concerns that gap, along with wrong clocks, missing themes and ladders
 * that changed their length.
 */
#include <gmock/gmock.h>

#include "engine/storage/Preferences.h"
#include "engine/storage/Records.h"
#include "liveops/gems/GemChallengeController.h"
#include "liveops/pass/MonthlyPassController.h"
#include "liveops/tournament/TournamentController.h"
#include "liveops/weekly/WeeklyChallengeContent.h"
#include "liveops/weekly/WeeklyChallengeController.h"
#include "liveops/weekly/WeeklyChallengeHomeButton.h"
#include "liveops/weekly/WeeklyChallengeProgressNotch.h"
#include "liveops/weekly/WeeklyChallengeViewMain.h"
#include "liveops/weekly/WeeklySlots.h"
#include "metagame/DataManager.h"
#include "metagame/collectables/CollectableData.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/streak/WinningStreakController.h"
#include "metagame/time/AppTime.h"
#include "screens/chest/RewardAnimationTest.h"
#include "support/EventGame.h"
#include "support/Photograph.h"

namespace {

using namespace LiveOps;
using Belongings = EventGame::Belongings;

constexpr const char* Banner = "WeeklyBanner/Open";

// Looked up on each call, because the tests restart the game between uses.
WeeklyChallengeController& Weekly() {
  return *WeeklyChallengeController::Get();
}

WeeklyChallengeHomeButton& HomeBanner() {
  return *Weekly().Buttons<WeeklyChallengeHomeButton>().front();
}

// The first tiers ask for 5, 10 and 10, the last for 25, and all between for 15.
std::string OwnLadder() {
  const auto tier = [](int tokens, const std::string& goods) {
    return R"({"collectablesRequired": )" + std::to_string(tokens) + ", " + goods + "}";
  };
  // Fifteen tiers, 215 tokens in all. The tests count on these sums: 25 tokens clear the first
  // three tiers, and 190 leave just the last.
  std::string tiers = tier(5, Goods("coins", 20)) + ", " + tier(10, Goods("lives_unlimited", 15)) + ", " +
                      tier(10, Goods("powerup3", 1)) + ", ";
  for (int between = 0; between < 11; ++between)
    tiers += tier(15, Goods("coins", 50)) + ", ";
  return R"("rewardsIndexedByTier": [)" + tiers + tier(25, Goods("coins", 750)) + "]";
}

// A Thursday in the tenth week, whose theme is the forest; the next one's is the reef.
EventGame::Options ForestWeek(int level = 12, std::string changes = "") {
  // The default level is exactly the one that unlocks the challenge. The changes are pasted in
  // behind the ladder, so they have to begin with a comma.
  return {.events = {"Weekly"},
          .date = "2026-03-12T16:00",
          .level = level,
          .profiles = {
              R"({"records": {"WeeklyChallengesProperties": {"minimumLevel": 12, "weeklyChallengesThemes": [
          "Forest", "Reef", "Forest", "Reef", "Forest", "Reef", "Forest", "Reef", "Forest", "Forest", "Reef"], )" +
              OwnLadder() + changes + "}}}"}};
}

void Credit(int tokens) {
  // The data is changed directly, without a win, so the banners have to be set up again by hand to
  // show the new count.
  Weekly().Data().OnCollectWeeklyChallengeCollectable(tokens, {});
  for (auto* banner : Weekly().Buttons<WeeklyChallengeHomeButton>())
    banner->SetupViewUi();
}

TEST(Weekly, OneWinClimbsSeveralTiersAndTheNextWeekBeginsAnew) {
  EventGame game(
      ForestWeek(12, R"(, "tokenAmountProbabilities": {"probabilities": [{"amount": 1, "chance": 1}]})"));
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("Acorn Hunt"); }, 5));
  game.Tap("Continue");
  // A reference, so the change reaches the loaded record itself. With only 3 asked for in the
  // second tier, a single win can fill two tiers.
  auto& tiers = Weekly().GetCastProperties().rewardsIndexedByTier;
  tiers[1].collectablesRequired = 3;
  Credit(4);
  Metagame::DataManager::Get()->BuyUnlimitedItemFromStore("double_weekly_tokens", 45);
  game.Play(2);
  EXPECT_TRUE(game.Sees("44m"));
  Photograph(game, "weekly-home");

  // Four tokens and these six make 10: the first tier takes 5, the second 3, and 2 stay for the
  // third.
  game.WinLevel();  // an early level: three tokens, each worth two
  ASSERT_TRUE(game.PlayUntil([&] { return Weekly().Standing().tier == 2; }, 30));
  EXPECT_EQ(Weekly().Standing().Count(), "2/10");
  // Already owned before the celebration has been tapped through.
  EXPECT_EQ(EventGame::Owned()["lives_unlimited"], 15);
  ASSERT_TRUE(game.PlayUntil([&] { return game.Sees("+6"); }, 30));
  game.Play(0.7);
  Photograph(game, "weekly-flight");
  // Each full tier gets its own celebration, in the order of the ladder, and waits for a tap.
  for (const char* full : {"5/5", "3/3"}) {
    ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("TapAnywhere"); }, 10));
    EXPECT_TRUE(game.Sees(full));
    Photograph(game, "weekly-prize");
    game.Tap("TapAnywhere");
  }
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("2/10"); }, 10));
  game.Play(3);
  Photograph(game, "weekly-results");
  game.LeaveResults();
  game.Tap("PlayButton");
  game.Play(0.5);
  Photograph(game, "weekly-notch");
  // From Thursday at 16:00 to Monday's midnight it is 3 days and 8 hours, less the time played so
  // far.
  EXPECT_EQ(Engine::Scenes::Find<WeeklyChallengeProgressNotch>()->timeRemainingText->text, "3d 7h");
  game.Back();

  game.Tap(Banner);
  // The week turns while the ladder is open. The panel has to close, because what it shows belongs
  // to the old week, and the 2 tokens of that week are gone.
  game.StayUntil("2026-03-16T00:00:01");
  game.Play(2);
  EXPECT_FALSE(Weekly().GetMainPanel()->IsOnScreen());
  EXPECT_TRUE(game.Sees("0/5"));
  EXPECT_TRUE(game.Sees("Pearl Dive"));
  game.Tap("Continue");
  EXPECT_TRUE(Weekly().IsActive());
  EXPECT_EQ(HomeBanner().collectableImage->image.Name(), "weekly/reef/weekly_icon");
}

TEST(Weekly, TheLadderEndsOnceAndReturnsInTheNextWeek) {
  EventGame game(ForestWeek());
  game.Tap("Continue");
  Credit(190);  // all but the last tier
  // Taken after the first fourteen tiers have paid, so only the last prize is left to count.
  const Belongings before = EventGame::Owned();
  int completions = 0;
  // The last tier asks for 25: nothing happens at 0, 24 leave it one short, 8 fill it, and the 7
  // left over and the 50 after them are lost. The callback must run just once.
  for (const int tokens : {0, 24, 8, 50})
    Weekly().Data().OnCollectWeeklyChallengeCollectable(tokens, [&] { ++completions; });
  EXPECT_EQ(completions, 1);
  EXPECT_EQ(EventGame::GainedSince(before), (Belongings{{"coins", 750}}));

  const auto shown = Weekly().DebugWeeklyAnimation();
  game.Tap("TapAnywhere");
  ASSERT_TRUE(game.PlayUntil([&] { return shown.Done(); }, 5));
  EXPECT_EQ(shown.Result(), Metagame::BaseReward::Of("coins", 750));
  game.Tap(Banner);
  EXPECT_FALSE(Weekly().IsVisible());
  EXPECT_TRUE(game.Sees("All prizes won!"));
  Photograph(game, "weekly-completed");
  EXPECT_TRUE(Weekly().GetCollectablesGameplayData().empty());
  Weekly().Data().Save();
  // Pins the saved text exactly, with its member names and their order, since players' progress is
  // read back from it. The tier is 15, one past the last index, and no surplus is kept.
  EXPECT_EQ(
      Engine::Preferences::GetString("weekly-challenge-data"),
      R"({"eventEndTime":)" + std::to_string(Engine::DateTime(2026, 3, 16).Ticks()) +
          R"(,"firstTimeShowing":false,"isCompleted":true,"lastTimeTokenCollected":0,)"
          R"("currentWeeklyChallengeIndex":10,"currentWeeklyChallengeRewardTier":15,)"
          R"("currentWeeklyChallengeCollectables":0,"PreSavedWeekIndex":10,"AnimationFullCompleted":true})");

  // The second date has the same week number a year later. The two tokens credited on the first
  // must not reappear then, so the number alone can't decide whether a week is new.
  for (const char* date : {"2026-03-23T08:00", "2027-03-23T08:00"}) {  // both in a twelfth week
    game.ReturnAt(date);
    game.Tap("Continue");
    EXPECT_EQ(Weekly().Data().GetActiveWeekIndex(), 12);
    EXPECT_TRUE(game.Sees("0/5"));
    Credit(2);
  }
}

TEST(Weekly, TheLadderShowsWhereThePlayerStands) {
  EventGame::Options notched = ForestWeek();
  notched.profiles.push_back(R"({"device": {"insets": {"top": 50}}})");
  EventGame game(notched);
  game.Tap("Continue");
  // The first three tiers take 25, four more take 60, and 12 remain: seven tiers are claimed and
  // the eighth stands at 12/15.
  Credit(97);
  game.Tap(Banner);
  game.Play(0.5);
  Photograph(game, "weekly-main");
  const auto& main = dynamic_cast<WeeklyChallengeViewMain&>(*Weekly().GetMainPanel());
  EXPECT_EQ(main.collectedAmountText->text, "12/15");
  std::string states, lines;
  for (const auto& row : main.Rows()) {
    // One letter for each row, from the first tier up: claimed, current or still ahead. The
    // claimed background is asked about first.
    states += row->backgrounds[2]->ActiveSelf() ? 'c' : row->backgrounds[1]->ActiveSelf() ? 'H' : '.';
    // Two signs for each row, its lower half and then its upper one, so 30 for fifteen rows.
    for (const auto& line : {row->lineBottom, row->lineTop})
      lines += !line->Object().ActiveSelf()                     ? ' '
               : line->color == WeeklyRewardContent::LineBehind ? '='
                                                                : '-';
  }
  EXPECT_EQ(states, "cccccccH.......");
  // The first row has no line below it and the last none above. The part behind the player ends in
  // the middle of the seventh row, so the upper half of the last claimed row already counts as
  // ahead.
  EXPECT_EQ(lines, " " + std::string(12, '=') + std::string(16, '-') + " ");
  // The ladder opens scrolled so that the current tier is in the middle.
  EXPECT_NEAR(main.Rows()[7]->Object().Position().y, main.scrollRect->Box().WorldBounds().Center().y, 2);
  EXPECT_LT(main.Rows()[0]->Object().Position().y, main.Rows()[1]->Object().Position().y);

  game.Tap("Info");
  // Closes only the explanation; the ladder is still open and needs the step back.
  game.Tap("Continue");
  game.Play(0.5);
  game.Back();
  game.Play(0.5);
  EXPECT_FALSE(Weekly().IsVisible());
}

TEST(Weekly, BelowItsLevelItOnlySaysWhenItUnlocks) {
  EventGame game(ForestWeek(11));
  game.Play(1);
  Photograph(game, "weekly-locked");
  game.Tap(Banner);
  game.Play(0.5);
  EXPECT_TRUE(game.Sees("Unlocks at level 12"));
  game.Tap("Continue");
  // The notice about the level must not use up the introduction, which is due when the challenge
  // really unlocks.
  EXPECT_TRUE(Weekly().Data().firstTimeShowing);

  game.WinLevel();
  game.Tap("Continue", 30);  // on the results of the level that unlocks it
  EXPECT_TRUE(game.PlayUntil([&] { return Weekly().IsActive() && game.Sees("0/5"); }, 30));
}

TEST(Weekly, OnlyEarlyLevelsAreSureOfThreeTokens) {
  // The draw is fixed at one token, so the three at level 16 come from the rule for early levels,
  // and level 17 is the first without it.
  for (const auto& [level, tokens] : {std::pair{16, 3}, {17, 1}}) {
    EventGame game(ForestWeek(
        level, R"(, "tokenAmountProbabilities": {"probabilities": [{"amount": 1, "chance": 1}]})"));
    game.Tap("Continue");
    EXPECT_EQ(Weekly().GetCollectablesGameplayData().at(0).AmountToInstantiate, tokens);
  }
}

TEST(Weekly, ACrownsTokensComeFirstOntoTheBoardForAsLongAsTheLadderTakesAny) {
  auto options =
      ForestWeek(40, R"(, "tokenAmountProbabilities": {"probabilities": [{"amount": 1, "chance": 1}]})");
  options.events.push_back("Gems");
  EventGame game(options);
  game.DismissPopups();
  GemChallengeController::Get()->OnActivateChallenge();
  const auto player = Metagame::DataManager::Get();
  player->BuyUnlimitedItemFromStore("double_weekly_tokens", 45);
  // Wins the streak without playing: it is raised until it stands at 2.
  while (player->WinningStreakController().IncreaseStreak() < 2) {
  }
  game.OpenLevel();
  const auto& kinds = player->CurrentLevelRuntimeData()->GetStartingCollectables();
  ASSERT_EQ(kinds.size(), 3u);
  // The weekly tokens have to lead the list of what starts on the board, ahead of the other
  // event's.
  EXPECT_TRUE(kinds[0].IsSameCollectable(Weekly().GetCollectable()));
  EXPECT_EQ(kinds[0].startingAmount, 1);
  game.WinLevel();
  // One token from the level and one from the streak, doubled by the item bought above.
  EXPECT_EQ(Weekly().Standing().Count(), "4/5") << "2 x (1 + 1)";
  // With the ladder complete there is nothing to collect for, so the streak may not bring these
  // tokens either.
  Weekly().Data().SetIsCompleted(true);
  game.Restart();
  game.WinLevel();
  for (const auto& kind : Metagame::DataManager::Get()->CurrentLevelRuntimeData()->GetStartingCollectables())
    EXPECT_FALSE(kind.IsSameCollectable(Weekly().GetCollectable()));
}

TEST(Weekly, AWrongClockDoesNotCostTheWeek) {
  EventGame game(ForestWeek());
  game.Tap("Continue");
  // Five fill the first tier, and the other 2 are what each start below has to show.
  Credit(7);
  const auto expectKept = [&](const char* date) {
    game.ReturnAt(date);
    game.Play(2);
    EXPECT_TRUE(game.Sees("2/10")) << date;
  };
  // A date in an earlier week must not wipe the progress, and the true week has to find it again.
  expectKept("2026-03-04T12:00");
  expectKept("2026-03-15T20:00");

  game.setup.profiles.push_back(R"({"device": {"network": "None"}})");
  game.Allow("without a network");
  // The clock is weeks ahead, but without a network it isn't believed: the count stays, and no new
  // tokens are handed out meanwhile.
  expectKept("2026-04-20T12:00");
  Photograph(game, "weekly-offline");
  EXPECT_TRUE(Weekly().GetCollectablesGameplayData().empty());
  game.setup.profiles.pop_back();
  // With the network back and the clock in the right week, play goes on from the same count.
  expectKept("2026-03-15T21:00");
}

TEST(Weekly, TheBannerComesBackWithThePlayerFromAWeekThatWasNone) {
  EventGame game(ForestWeek());
  game.Tap("Continue");
  Credit(7);
  // Four days on is Monday of the next week, which starts empty. Going back has to bring the old
  // count again, so the visit may not overwrite it.
  for (const auto& [days, count] : {std::pair{4, "0/5"}, {-4, "2/10"}}) {
    Metagame::AppTime::Get().MoveByDay(days);
    EXPECT_TRUE(game.PlayUntil([&] { return HomeBanner().collectablesAmountText->text == count; }, 3))
        << days;
    game.DismissPopups();
  }
}

TEST(Weekly, BeforeItsDayItCountsToTheComingEndAndStaysShut) {
  EventGame game(ForestWeek(12, R"(, "activationDay": "Friday", "durationHours": 48)"));
  game.Play(2);
  // Friday's midnight plus 48 hours is Sunday's. On Thursday the countdown already aims at that
  // end, while the challenge itself stays closed.
  EXPECT_EQ(Weekly().EndOfEventTime, Engine::DateTime(2026, 3, 15));
  EXPECT_FALSE(Weekly().IsEnabled());
  game.StayUntil("2026-03-13T00:00:01");
  game.Tap("Continue");
  EXPECT_TRUE(Weekly().IsActive());
}

TEST(Weekly, AThemeThatFailsToLoadHidesNoReward) {
  EventGame game(ForestWeek());
  game.Tap("Continue");
  game.Allow("Nowhere");
  Weekly().weeklyChallengeWeekLoader->LoadAssetsForWeek("Nowhere");
  game.Play(0.5);
  // Without its theme the challenge puts no tokens on the board.
  EXPECT_TRUE(Weekly().GetCollectablesGameplayData().empty());
  // Fills the first tier, so the banner has to show the prize of the second, theme or not.
  Credit(5);
  EXPECT_EQ(WeeklySlots::RewardIn(*HomeBanner().rewardViewParent)->itemAmount->text, "15 min");

  // Coming back to the app loads the theme of the week again, which ends the trouble.
  game.Leave(10);
  game.Play(0.5);
  EXPECT_FALSE(Weekly().GetCollectablesGameplayData().empty());
}

TEST(Weekly, MissingPicturesAreReportedAndTheWeekGoesOn) {
  EventGame game(ForestWeek());
  game.Tap("Continue");
  game.Allow("sprite found for current week");
  // Points the theme at pictures that lack the icon. Unlike a theme that fails altogether, this is
  // only logged, and tokens are still handed out.
  Engine::Records::Get<WeeklyChallengeContent>("Reef")->AtlasOfWeek = "Spring_Garden";
  WeeklyChallengeWeekLoader& loader = *Weekly().weeklyChallengeWeekLoader;
  loader.LoadAssetsForWeek("Reef");
  game.Frames(2);
  EXPECT_TRUE(game.Logged("No collect icon sprite found for current week"));
  // The title follows the name of the pictures, in small letters, and not the name of the theme.
  EXPECT_EQ(loader.TitleKey(), "lwk_weekly_challenge_title_spring_garden");
  EXPECT_FALSE(Weekly().GetCollectablesGameplayData().empty());
}

TEST(Weekly, TestersSkipTiersAndStepThroughTheThemes) {
  EventGame game(ForestWeek());
  game.Tap("Continue");
  Weekly().MakeDevMenu();
  Weekly().Data().SetWeeklyIndex(1);
  Credit(3);
  game.Tap(Banner);
  game.Tap("DevOpen");
  // Stepping back from week 1 leads to 52, and forward from there to 1 again.
  for (const auto& [button, week] : {std::pair{"Previous week", 52}, {"Next week", 1}, {"Next week", 2}}) {
    game.Tap(button);
    EXPECT_EQ(Weekly().Data().GetActiveWeekIndex(), week);
  }
  game.Play(0.2);
  // The second theme in the list is the reef.
  EXPECT_TRUE(game.Sees("Pearl Dive"));
  Photograph(game, "weekly-debug");

  const Belongings before = EventGame::Owned();
  // Pays the first tier like a real one, and the next starts at zero.
  game.Tap("Skip tier");
  game.Tap("TapAnywhere");
  game.Play(6);
  EXPECT_EQ(EventGame::GainedSince(before), (Belongings{{"coins", 20}}));
  EXPECT_TRUE(game.Sees("0/10"));
  game.Tap(Banner);
  game.Tap("DevOpen");
  game.Tap("Reset");
  EXPECT_EQ(HomeBanner().collectablesAmountText->text, "0/5");
}

TEST(Weekly, TheTestersShowOfAPrizePaysNothingAndLeavesOneInTheBanner) {
  EventGame game(ForestWeek());
  game.Tap("Continue");
  const Belongings before = EventGame::Owned();
  Engine::Scenes::Find<Screens::RewardAnimationTest>()->TestWeeklyReward();
  game.Tap("TapAnywhere");
  game.Play(3);
  // A show for testers, so nothing may be paid.
  EXPECT_EQ(EventGame::Owned(), before);
  Credit(1);
  // Setting the banner up again must replace what the show left there, or two prizes would lie on
  // top of each other.
  EXPECT_EQ(HomeBanner().rewardViewParent->Object().ChildCount(), 1);
}

TEST(Weekly, TheWeekMayTurnWhileAPrizeIsShown) {
  EventGame game(ForestWeek());
  game.Tap("Continue");
  // Pays the first tier without refreshing the banner, which is left to the celebration. By the
  // time that ends, the 2 tokens left over belong to the old week and must not appear.
  Weekly().Data().OnCollectWeeklyChallengeCollectable(7, {});
  const auto shown = Weekly().DebugWeeklyAnimation();
  game.Play(2);
  game.StayUntil("2026-03-16T00:00:01");
  game.Tap("TapAnywhere");
  ASSERT_TRUE(game.PlayUntil([&] { return shown.Done(); }, 5));
  EXPECT_EQ(HomeBanner().collectablesAmountText->text, "0/5");
}

TEST(Weekly, AfterTheClassicResultsTheHomeBannerTakesTheWin) {
  EventGame::Options classic = ForestWeek();
  classic.profiles.push_back(R"({"records": {"PrefabFactory": {"resultsPanelPrefab": "ResultsPanel"}}})");
  EventGame game(classic);
  game.Tap("Continue");
  // One short of the first tier, so any win at this early level fills it.
  Credit(4);
  game.WinLevel();
  game.Tap("Continue", 30);
  ASSERT_TRUE(game.PlayUntil([&] { return game.Sees("5/5"); }, 20)) << game.Texts();
  game.Tap("TapAnywhere");
  // The count is asked for and not written out, because how many tokens a win brings is drawn.
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees(Weekly().Standing().Count()); }));
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap(Banner); }));
}

TEST(Weekly, NoBannerShowsWhenItIsOffNorOnTheResultsBelowItsLevel) {
  EventGame game(ForestWeek(10));
  game.WinLevel();
  ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("NextLevel/PlayButton"); }, 30));
  // The win leads to level 11, still one too low. Coming back to the app sets buttons up again,
  // and that must not reveal this one.
  game.Leave(10);
  game.Play(0.5);
  EXPECT_FALSE(Weekly().GetChallengeResultsButton()->Object().IsActive());

  game.setup.profiles.push_back(R"({"records": {"WeeklyChallengesProperties": {"isEnabled": false}}})");
  game.Restart();
  EXPECT_FALSE(game.TapIfOffered(Banner));
}

TEST(Weekly, ARecordFromALongerLadderIsCompleteAndPaysNothing) {
  EventGame game(ForestWeek());
  game.Tap("Continue");
  // The ladder here has fifteen tiers, so 17 lies beyond its end and has to read as complete
  // instead of looking for a prize that isn't there.
  Weekly().Data().SetCurrentChallengeRewardTier(17);
  Weekly().Data().Save();
  game.Restart();
  const Belongings before = EventGame::Owned();
  Credit(10);
  EXPECT_EQ(EventGame::Owned(), before);
  EXPECT_TRUE(game.Sees("All prizes won!"));
}

TEST(Weekly, WhatIsFullUnderAShorterLadderIsPaidAtOnce) {
  EventGame game(ForestWeek());
  game.Tap("Continue");
  // After the restart 5 go to the first tier and 10 to the second, and 2 remain.
  Weekly().Data().SetCurrentChallengeCollectables(17);  // as if the first tier had asked for more
  Weekly().Data().Save();
  const Belongings before = EventGame::Owned();
  // The second start compares with the same belongings as the first, so a prize paid again would
  // show.
  for (int start = 0; start < 2; ++start) {
    game.Restart();
    EXPECT_EQ(EventGame::GainedSince(before), (Belongings{{"coins", 20}, {"lives_unlimited", 15}}));
    EXPECT_TRUE(game.Sees("2/10"));
  }
}

TEST(Weekly, APrizeOfTheLastSecondIsCelebratedInTheNewWeek) {
  EventGame::Options options = ForestWeek();
  options.date = "2026-03-15T23:50";
  EventGame game(options);
  game.Tap("Continue");
  Credit(4);
  game.WinLevel();
  // The tier is full, and its prize owned, a few minutes before the week ends.
  ASSERT_TRUE(game.PlayUntil([&] { return Weekly().Standing().tier == 1; }, 30));
  game.StayUntil("2026-03-16T00:00:01");
  EXPECT_EQ(Weekly().Standing().tier, 0);
  // The new ladder is at zero by now, yet the celebration still shows the old tier as full; only
  // after the tap does the banner move to the new week.
  ASSERT_TRUE(game.PlayUntil([&] { return game.Sees("5/5") && game.finger.CanTap("TapAnywhere"); }, 30));
  game.Tap("TapAnywhere");
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("0/5"); }, 10));
}

TEST(Weekly, TokensAndStarsReachTheDiskTogetherWithTheWonLevel) {
  EventGame::Options options = ForestWeek();
  options.events = {"Weekly", "Tournament", "Pass"};
  options.date = "2026-03-06T12:00";
  options.profiles.push_back(
      R"({"remote": {"LWK_tournament_activation_level": 12, "LWK_monthly_pass": {"ActivationLevel": 12}}})");
  EventGame game(options);
  // More than one event may open its own popup at the start.
  while (game.TapIfOffered("Close")) {
  }
  std::optional<EventGame::Disk> atTheWin;
  // Keeps the files as they are after the first frame in which the level counts as won, long
  // before the results have been played.
  game.afterFrame = [&] {
    if (!atTheWin && Metagame::DataManager::Get()->GlobalLevelIndex() == 13) atTheWin = EventGame::ReadDisk();
  };
  game.WinLevel();
  ASSERT_TRUE(game.PlayUntil([&] { return atTheWin.has_value(); }));
  game.afterFrame = nullptr;

  // Whatever was saved after that frame is lost. If an event wrote its tokens or stars later than
  // the level, they would be missing now, and the level couldn't be won again to earn them.
  game.KillLeaving(*atTheWin);
  game.Start();
  EXPECT_EQ(Metagame::DataManager::Get()->GlobalLevelIndex(), 13);
  // The number of tokens is drawn, so it is only checked that some were kept.
  EXPECT_NE(Weekly().Standing().Count(), "0/5");
  EXPECT_EQ(Tournament::TournamentController::Get()->Data().tokensHeld, 3);
  EXPECT_EQ(MonthlyPassController::Get()->Data().totalStars, 3);
}

TEST(Weekly, TiersPayOnce) {
  const auto play = [](EventGame& game) {
    // The first three tiers take 25 of the 32. The condition keeps a second run over the same
    // saved data from crediting them again.
    if (Weekly().Standing().tier == 0) Weekly().NotifyCollectableObtained(32, 0);
    // Let go, so that it plays on by itself while the loop taps it through.
    Weekly().DebugWeeklyAnimation().Detach();
    while (game.TapIfOffered("TapAnywhere", 4)) {
    }
  };
  const Belongings paid = ExpectPaidOnce({.game = ForestWeek(),
                                          .reach = [](EventGame& game) { game.Tap("Continue"); },
                                          .play = play,
                                          .patience = 1});
  EXPECT_EQ(paid, (Belongings{{"coins", 20}, {"lives_unlimited", 15}, {"powerup3", 1}}));
}

}  // namespace
