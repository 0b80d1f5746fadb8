/*
 * Plays the renovation event through a whole game: it taps buttons, moves the clock and restarts,
 * then reads the outcome from the screen, the reported events and the saved record. Each test
 * makes its EventGame before it first calls Site(), mostly from the FirstDay options.
 * StartRenovating leads past the activator and the free first step; after that, tokens are won in
 * levels or written straight into the controller's data. FillUpTo and OpenTierChest shorten the
 * way to the end of a tier, where the coins are paid.
 */
#include <gmock/gmock.h>

#include "engine/base/Random.h"
#include "engine/storage/Preferences.h"
#include "liveops/renovation/RenovateController.h"
#include "screens/LoomwickView.h"
#include "screens/booster/BoosterTutorial.h"
#include "support/EventGame.h"
#include "support/Observed.h"
#include "support/Photograph.h"

namespace {

using namespace LiveOps;
using testing::AllOf;
using testing::HasSubstr;

constexpr const char* RenovateButton = "RenovateButton/Open";

// Looks the controller up on each call, because a reference kept by a test might not survive a
// restart of the game.
RenovateController& Site() {
  return *RenovateController::Get();
}

std::string UnlockedAt(int level) {
  return R"({"remote": {"LWK_renovate_jigsaw_activation_level": )" + std::to_string(level) + "}}";
}

// A level carries two tokens, each of a tier's three steps asks for two more than in the tier before, and the
// last gift is a large one.
std::string OwnTiers() {
  // Tier 0 holds step 1 alone and names no required amount, which lets StartRenovating claim it at
  // once.
  std::string tiers = R"({"TierNumber": 0, "Steps": [{"ItemType": 1}]})";
  for (int tier = 1; tier <= 5; ++tier) {
    tiers += R"(, {"TierNumber": )" + std::to_string(tier) + R"(, "Steps": [)";
    // Step numbers run on across the tiers: tier 1 has steps 2 to 4 at four tokens each, tier 5
    // has 14 to 16 at twelve. A tier's first step leaves 2 when divided by 3, and that one gets no
    // comma before it.
    for (int step = 3 * tier - 1; step <= 3 * tier + 1; ++step) {
      tiers += (step % 3 == 2 ? "" : ", ") + std::string(R"({"ItemType": )") + std::to_string(step) +
               R"(, "Probability": 0.33, "RequiredAmount": )" + std::to_string(2 * tier + 2) + "}";
    }
    tiers += "]}";
  }
  // A weight's index is the number of tokens it stands for, so a lone 1 at index 2 gives two
  // whatever is drawn.
  return R"({"records": {"RenovateProperties": {"probabilities": [0, 0, 1], "renovateTiers": [)" + tiers +
         R"(]},
      "RenovationTier5.RenovateJigsawRewardLwk": {"rewards": [{)" +
         Goods("coins", 1000) + "}]}}}";
}

// Its first period is over on 10 March, and the second begins on the 12th.
EventGame::Options FirstDay() {
  // The player's level equals the unlocking level, so the event is open from the first moment.
  return {.events = {"Renovation"},
          .date = "2026-03-03T12:00",
          .level = 12,
          .profiles = {UnlockedAt(12), OwnTiers()}};
}

// A full step is tapped at its "Claim" part; one that lacks tokens offers "Missing" instead, which
// opens the bubble PlayMore starts from.
std::string StepButton(int step, const std::string& part = "Claim") {
  return "Step" + std::to_string(step) + "/StepButton/" + part;
}

// Needs the activator on screen. Afterwards step 1 is claimed, the lesson is dismissed and tier 1
// with steps 2 to 4 is the current one.
void StartRenovating(EventGame& game) {
  game.Tap("Continue");
  game.Tap(StepButton(1));
  game.Tap("GotIt");
}

// Through the bubble of a step that lacks tokens, and wins that level.
void PlayMore(EventGame& game) {
  game.Tap("PlayLevel");
  const auto boosters = Screens::LoomwickView::Get()->boosterPanel;
  // A failed ASSERT leaves only this helper, and the calling test carries on after it.
  ASSERT_TRUE(game.PlayUntil([&] { return boosters->IsOpen(); }));
  boosters->tutorial->ContinueTutorial();
  game.Tap("StartLevel");
  game.Play(1);
  Photograph(game, "renovation-level", 2);
  game.WinLevel();
}

// The chest takes an unknown number of taps, so it taps until "Info" can be reached again, which
// means the event screen is back. After 100 tries it gives up silently; the caller has to check
// where it ended.
void OpenTierChest(EventGame& game) {
  game.Tap("OpenChest");
  for (int tries = 0; tries < 100 && !game.finger.CanTap("Info"); ++tries)
    game.TapIfOffered("TapAnywhere", 0.2);
}

TEST(Renovation, FromTheFirstTokenToTheLastTierAndIntoTheNextTheme) {
  EventGame game(FirstDay());
  StartRenovating(game);
  EXPECT_THAT(LastReported("qz_challenge_start"), AllOf(HasSubstr("20260303"), HasSubstr("Cafe")));

  // The last tokens of a step are won in a level, and the place then opens by itself.
  Site().Data().IncreaseStepAmount(2, 2);
  game.Tap(StepButton(3, "Missing"));
  Photograph(game, "renovation-play-more", 0.3);
  // With shares of 0.33, a draw of 0.25 falls on the tier's first step, so both tokens go to step
  // 2 and take it from two to the four it needs. The replacement is global and has to be undone
  // after the win.
  Engine::Random::Replace([] { return 0.25; });
  PlayMore(game);
  Engine::Random::Replace(nullptr);
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("+2"); }, 30));
  Photograph(game, "renovation-results", 0.3);
  // The counter still shows the two tokens from before the level, as the new pair has yet to
  // arrive.
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("2/4"); }, 30));
  Photograph(game, "renovation-arriving", 0.5);
  EXPECT_FALSE(Site().GetChallengeResultsButton()->Object().Find("CollectedItem"));

  for (int step = 2; step <= 16; ++step) {
    // Step 2 was filled by the level just won, so it must be claimable without this help.
    if (step > 2 && !Site().Data().GetStepData(step).IsFull()) Site().CompleteAllSteps();
    Photograph(game, "renovation-ready-" + std::to_string(step), 1.2);
    const EventGame::Belongings before = EventGame::Owned();
    game.Tap(StepButton(step));
    Photograph(game, "renovation-step-" + std::to_string(step), step == 16 ? 1.5 : 1);
    // Steps 4, 7, 10, 13 and 16 close their tiers.
    const bool endsTier = step % 3 == 1;
    // Checked before the chest is opened: the coins are owned as soon as the last step is claimed,
    // and the chest merely shows them. Other steps must pay no coins.
    EXPECT_EQ(EventGame::GainedSince(before).contains("coins"), endsTier) << step;
    if (endsTier) OpenTierChest(game);
    // Stops the test here, since a screen that has not come back would make every later step fail
    // too.
    ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("Info"); }, 10)) << step;
  }
  EXPECT_TRUE(game.Sees("Finished"));
  Photograph(game, "renovation-finished");
  EXPECT_THAT(LastReported("qz_challenge_end"),
              AllOf(HasSubstr("completed"), HasSubstr("16"), HasSubstr("Cafe")));
  game.Tap("Close");
  EXPECT_FALSE(game.TapIfOffered(RenovateButton));

  // One day into the second period, which brings the next theme and a record that starts again
  // from nothing.
  game.ReturnAt("2026-03-13T08:00");
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("Garden Renovation"); }, 5));
  StartRenovating(game);
  EXPECT_TRUE(game.Sees("Sow the lawn"));
  EXPECT_TRUE(game.Sees("0/4"));
  // The gift of the last tier can be looked at from the start, and shows the 1000 coins set in
  // OwnTiers.
  game.Tap("Gift5");
  Photograph(game, "renovation-garden-gift", 0.4);
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("1000"); }, 1));
}

// Three of four tokens leave step 2 short, so no tier is full and nothing is owed when the period
// runs out.
TEST(Renovation, AnUnfinishedPeriodIsReportedAndTheNextBeginsAfresh) {
  EventGame game(FirstDay());
  game.Tap("Continue");
  game.Play(2);
  game.Restart();  // with the lesson on screen
  // The activator was already dismissed before the restart, so the way back in is the button on
  // the home screen.
  for (const std::string& tap : {std::string(RenovateButton), StepButton(1), std::string("GotIt")})
    game.Tap(tap);
  Site().Data().IncreaseStepAmount(2, 3);

  // Over under the open screen.
  game.StayUntil("2026-03-10T00:00:01");
  game.Play(1);
  // The tokens stay while the screen is open; the period is reported and wiped only after Close.
  EXPECT_EQ(Site().Data().GetAmountOfStep(2), 3);
  game.Tap("Close");
  game.Play(1);
  EXPECT_THAT(LastReported("qz_challenge_end"), AllOf(HasSubstr("expired"), HasSubstr("Cafe")));
  EXPECT_EQ(Site().Data().GetAmountOfStep(2), 0);
  EXPECT_FALSE(game.TapIfOffered(RenovateButton, 1));

  game.StayUntil("2026-03-12T00:00:01");
  StartRenovating(game);
  Site().Data().IncreaseStepAmount(2, 3);

  // Away for more than a whole cycle.
  game.ReturnAt("2026-04-01T08:00");
  game.Tap("Continue");
  EXPECT_THAT(LastReported("qz_challenge_end"), AllOf(HasSubstr("expired"), HasSubstr("Garden")));
  EXPECT_EQ(Site().Data().GetSelectedEvent(), "Cafe");
  EXPECT_EQ(Site().Data().GetAmountOfStep(2), 0);
  // Seven days on and two off repeat every nine days. After 12 March the starts fall on the 21st
  // and the 30th, so 1 April lies in the period that ends on 6 April.
  EXPECT_EQ(Site().EndOfEventTime, Engine::DateTime(2026, 4, 6));
}

// With all tokens of that tier and those before it, and every step claimed that comes before the named one.
void FillUpTo(int tier, int unclaimed) {
  // Writes to the record behind the screen's back, so a test that goes on tapping steps has to
  // reset the view afterwards. FillUpTo(5, 14) fills steps 2 to 16 and claims 2 to 13, leaving the
  // whole last tier open; 200 is far above the largest need of twelve.
  RenovateDataManager& record = Site().Data();
  record.tierSave.tierNumber = tier;
  for (int step = 2; step <= 3 * tier + 1; ++step)
    record.IncreaseStepAmount(step, 200);
  for (int step = 2; step < unclaimed; ++step)
    record.SetStepAsClaimed(step);
}

TEST(Renovation, AFullTierThatNobodyTappedPaysWhenThePeriodIsOver) {
  for (const int tier : {1, 5}) {
    EventGame game(FirstDay());
    StartRenovating(game);
    // The named step is the tier's first, so none of its three steps is claimed.
    FillUpTo(tier, 3 * tier - 1);
    const auto before = EventGame::Owned();
    game.ReturnAt("2026-03-10T08:00");
    game.Play(2);
    EXPECT_GT(EventGame::GainedSince(before)["coins"], 0) << tier;
    // Only the last tier makes the renovation count as completed, even though nobody tapped its
    // steps.
    EXPECT_THAT(LastReported("qz_challenge_end"), HasSubstr(tier == 5 ? "completed" : "expired"));
    EXPECT_EQ(Site().Data().tierSave.tierNumber, 0);
  }

  // This time the period ends under the open screen, and the coins must show up at home after
  // Close.
  EventGame game(FirstDay());
  StartRenovating(game);
  FillUpTo(1, 2);
  game.StayUntil("2026-03-10T00:00:01");
  game.Tap("Close");
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("450"); })) << "The home screen shows its coins.";
}

// Tapping Continue too late must lead home instead of into the event, and a period that never
// started must not be marked as expired either.
TEST(Renovation, APeriodThatEndsUnderItsActivatorIsNotStarted) {
  EventGame game(FirstDay());
  game.Play(2);
  game.StayUntil("2026-03-10T00:00:01");
  game.Tap("Continue");
  EXPECT_FALSE(game.TapIfOffered(StepButton(1)));
  EXPECT_FALSE(Site().Data().isExpired);
  EXPECT_TRUE(game.finger.CanTap("PlayButton"));
}

TEST(Renovation, TheUnlockingWinStartsItAndNeitherRemoteLevelNorWrongClockTakeItAway) {
  EventGame::Options options = FirstDay();
  // Level 12 is one short of 13, so the button is shown locked and a single win unlocks the event.
  options.profiles = {UnlockedAt(13), OwnTiers(),
                      R"({"records": {"RenovateProperties": {"showAsLockedUnderMinLevel": true}}})"};
  EventGame game(options);
  game.Tap("RenovateButton/Locked");
  game.Play(0.5);
  EXPECT_TRUE(game.Sees("Unlocks at level 13"));
  Photograph(game, "renovation-locked");
  game.Tap("Continue");
  game.WinLevel();
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("Café Renovation"); }, 30));
  StartRenovating(game);

  // From the results, too, the bubble leads into a level.
  game.Tap(StepButton(3, "Missing"));
  PlayMore(game);
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap(RenovateButton); }, 30));
  // Levels the count to exactly three, however many tokens the random draws gave step 2: after
  // one, for instance, it adds two.
  Site().Data().IncreaseStepAmount(2, 3 - Site().Data().GetAmountOfStep(2));

  // Far above the player's level, yet an event that has begun must remain open.
  game.setup.profiles.push_back(UnlockedAt(50));
  game.ReturnAt("2026-03-04T12:00");
  EXPECT_TRUE(game.TapIfOffered(RenovateButton));

  game.setup.profiles.push_back(R"({"device": {"network": "None"}})");
  game.Allow("without a network");
  // One date lies inside the period and one long after it. Without a network neither may end the
  // event or touch its tokens, though no new ones are handed out meanwhile.
  for (const char* date : {"2026-03-05T12:00", "2026-05-05T12:00"}) {
    game.ReturnAt(date);
    game.Play(2);
    EXPECT_TRUE(Site().GetCollectablesGameplayData().empty());
    EXPECT_EQ(Site().Data().GetAmountOfStep(2), 3);
    EXPECT_EQ(Site().Data().GetSelectedEvent(), "Cafe");
  }
}

TEST(Renovation, UnlockedByAClockThatWasAYearAheadItDoesNotWaitForThatYear) {
  EventGame::Options options = FirstDay();
  options.date = "2027-03-03T12:00";
  EventGame game(options);
  StartRenovating(game);
  game.ReturnAt("2026-03-03T12:00");
  EXPECT_TRUE(game.TapIfOffered(RenovateButton));
  game.ReturnAt("2026-03-09T12:00");
  game.Tap("Continue");
  game.Tap(StepButton(1));
  // A second theme is on within the week, although the first start was made under a date in 2027.
  EXPECT_EQ(Site().Data().GetSelectedEvent(), "Garden");
}

TEST(Renovation, AnEmptyBatteryChangesNothing) {
  EventGame game(FirstDay());
  StartRenovating(game);
  // Comparing the whole stored text catches a change in any saved field, not just in the tokens.
  const std::string record = Engine::Preferences::GetString(RenovateDataManager::KEY_FOR_SAVE);
  for (const int day : {1, 5, 8}) {  // active and idle ones
    game.ReturnAt("2020-01-0" + std::to_string(day) + "T00:00");
    game.ReturnAt("2026-03-04T12:00");
    EXPECT_EQ(Engine::Preferences::GetString(RenovateDataManager::KEY_FOR_SAVE), record) << day;
    EXPECT_TRUE(Site().IsActive()) << day;
  }
}

TEST(Renovation, AThemeThatFailsToLoadHoldsNobodyUp) {
  EventGame::Options options = FirstDay();
  options.profiles.push_back(
      R"({"records": {"RenovateProperties": {"values": ["Lost", "Garden"], "eventAddressables": ["Lost"]}}})");
  EventGame game(options);
  game.Allow("Lost");
  game.Allow("Waited more than 5 seconds for Renovate content to load");
  // Loading may hold up gameplay for five seconds, so six are enough to see it give way. The event
  // then stays away, without button or tokens, and levels open as usual.
  EXPECT_TRUE(game.PlayUntil([] { return Site().CanProceedToGameplay(); }, 6));
  EXPECT_TRUE(game.Logged("Message: Waited more than 5 seconds"));
  EXPECT_FALSE(game.TapIfOffered(RenovateButton, 1));
  EXPECT_TRUE(Site().GetCollectablesGameplayData().empty());
  game.OpenLevel();
}

// Nine levels a day finish it within the week. Beside other events, which take places on the boards, it takes
// longer.
TEST(Renovation, AboutSixtyLevelsFinishTheShippedOne) {
  EventGame game({.events = {"Renovation"}, .level = 33, .asShipped = true});
  // A fixed seed gives the same draws on each run, so the average below cannot waver.
  Engine::Random::Seed(3);
  int steps = 0;
  for (const auto& tier : Site().GetCastProperties().renovateTiers) {
    for (const auto& step : tier.Steps) {
      EXPECT_EQ(step.ItemType, ++steps) << "a theme has a place for each";
      EXPECT_EQ(step.RequiredAmount > 0, tier.TierNumber > 0) << steps;
    }
  }
  EXPECT_EQ(steps, 16);
  constexpr int Renovations = 10;
  int levels = 0;
  for (int done = 0; done < Renovations; ++done) {
    Site().Data().SetTierData({.tierNumber = 1});
    // The reference points into the save, so ++tier also moves the record on and StepsOfTier
    // follows it. It ends at 6, and SetTierData puts it back to 1 for the next renovation.
    for (int& tier = Site().Data().tierSave.tierNumber; tier <= 5; ++tier) {
      for (; !std::ranges::all_of(Site().StepsOfTier(), &RenovateTierStepSaveData::IsFull); ++levels) {
        // Without this bound, settings that give no tokens would keep the loop running forever.
        ASSERT_LT(levels, 1000 * Renovations) << "it gives no tokens";
        for (const auto& [step, amount] :
             Site().GetCastProperties().GetCollectablesOfLevel(tier, Site().Data())) {
          Site().Data().IncreaseStepAmount(step, amount);
        }
      }
    }
  }
  // Whole-number division: totals from 510 to 699 levels over the ten renovations pass.
  EXPECT_THAT(levels / Renovations, AllOf(testing::Gt(50), testing::Lt(70)));
}

TEST(Renovation, TestersMoveStepsTiersAndThemes) {
  EventGame game(FirstDay());
  StartRenovating(game);
  Site().MakeDevMenu();
  for (const char* control :
       {"DevOpen", "Complete all steps", "StepRow2/-1", "Add five", "StepRow1/+1", "StepRow3/-1"})
    game.Tap(control);
  EXPECT_EQ(Site().Data().GetAmountOfStep(2) + Site().Data().GetAmountOfStep(3), 8);
  EXPECT_TRUE(game.Sees("3/4"));
  game.Tap("Increase tier");
  OpenTierChest(game);
  // Tier 2 asks for 2 * 2 + 2 = 6 tokens a step.
  EXPECT_TRUE(game.Sees("0/6"));

  for (const char* control : {"DevOpen", "Cafe", "Garden", "Change theme", RenovateButton})
    game.Tap(control);
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("Apple tree"); }, 2));
}

TEST(Renovation, ATierPaysOnce) {
  for (const int tier : {1, 5}) {
    const int last = 3 * tier + 1;
    const auto reach = [tier, last](EventGame& game) {
      StartRenovating(game);
      // Leaves only the tier's last step unclaimed, 4 or 16, so one tap on it finishes the tier
      // and earns the chest.
      FillUpTo(tier, last);
      Site().ResetRenovateView();
    };
    ExpectPaidOnce(
        {.game = FirstDay(), .reach = reach, .taps = {StepButton(last), "OpenChest"}, .patience = 6});
  }
}

}  // namespace
