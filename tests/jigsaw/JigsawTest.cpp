/*
 * Plays the jigsaw event in a whole game, from its unlocking over a hundred pieces to its end.
 * Pieces are first earned, which makes them available, and then placed on the board by the
 * machine, with gifts at 34, 67 and 100. JigsawPeriod gives most tests a known calendar and known
 * gifts, StartPuzzle goes through the first popups, and SkipTo writes progress straight into the
 * record. The tests then move the clock, restart or interrupt to see that no piece or gift is lost
 * or paid twice.
 */
#include <gmock/gmock.h>

#include "engine/base/Random.h"
#include "engine/storage/Preferences.h"
#include "liveops/jigsaw/JigsawBoard.h"
#include "liveops/jigsaw/JigsawController.h"
#include "liveops/renovation/RenovateController.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "metagame/collectables/CollectablesManager.h"
#include "support/EventGame.h"
#include "support/Observed.h"
#include "support/Photograph.h"

namespace {

using namespace LiveOps;
using testing::AllOf;
using testing::HasSubstr;

constexpr const char* JigsawButton = "JigsawButton/Open";

JigsawController& Jigsaw() {
  return *JigsawController::Get();
}

std::string OwnGifts() {
  std::string gifts;
  // The amounts differ so that a gain in coins tells which gift was paid.
  for (const auto& [tier, coins] : {std::pair{1, 200}, {2, 400}, {3, 1000}})
    gifts += (tier > 1 ? R"(, "JigsawTier)" : R"("JigsawTier)") + std::to_string(tier) +
             R"(.RenovateJigsawRewardLwk": {"rewards": [{)" + Goods("coins", coins) + "}]}";
  return R"({"records": {)" + gifts + "}}";
}

// Unlocked on 1 March: the periods are 4 to 17 March, 25 March to 7 April, and so on.
EventGame::Options JigsawPeriod() {
  return {
      .events = {"Jigsaw"},
      .date = "2026-03-04T12:00",
      .level = 12,
      .profiles = {R"({"remote": {"LWK_renovate_jigsaw_activation_level": 500}})",  // too late to lock it
                   OwnGifts()},
      .saved = [] {
        // A record of an event that is already active, so the remote level of 500 no longer
        // matters and the periods count from 1 March.
        Engine::Preferences::SetString(
            "JIGSAW_SAVE_KEY",
            R"({"FirstTimeOfTheWeek":true,"EventActivated":true,"ProperActivationDate":"2026-03-01T00:00:00"})");
      }};
}

void SaveJigsawPicture(EventGame& game, const std::string& name) {
  // Tiny frames let the picture load while hardly any game time passes, so the photographed moment
  // stays. Without photographs nothing is waited for.
  while (TakesPhotographs() && Jigsaw().machine->board->IsLoading())
    game.Frame(0.001);
  Photograph(game, "jigsaw-" + name);
}

void StartPuzzle(EventGame& game) {
  game.Tap("Continue");
  game.Tap("GotIt");
  game.Tap("Close");
  game.Play(0.5);
}

// As if played so far, with the gifts on the way taken.
void SkipTo(int placed) {
  JigsawDataManager& record = Jigsaw().Data();
  // `placed` must not be below the present count: the difference would be negative, and the loop
  // would place nothing.
  record.availablePieces = placed - record.PlacedCount();
  while (record.availablePieces > 0)
    record.PlaceRandomPiece();
  // Marks the gifts up to here as taken. A test that wants an unpaid one has to earn the last
  // pieces itself or set the number back.
  record.SetCompletedRewards(JigsawTiers::GetNextRewardIndex(placed));
}

void SitThroughPlacing(EventGame& game) {
  // Gives the placing time to begin. Asked at once, IsPlacing could still be false and end the
  // wait before anything had happened.
  game.Play(0.5);
  game.TapThroughChestsUntil([] { return !Jigsaw().machine->IsPlacing(); });
}

TEST(Jigsaw, FromTheFirstPieceToTheHundredthAndIntoTheNextPeriod) {
  EventGame game(JigsawPeriod());
  StartPuzzle(game);
  game.WinLevel();
  EXPECT_TRUE(game.PlayUntil([&] { return Jigsaw().Data().availablePieces == 1 && game.Sees("+1"); }, 30));
  game.Play(0.3);
  SaveJigsawPicture(game, "results");
  game.LeaveResults();

  for (const auto& [count, coins] : {std::pair{"34/100", 200}, {"67/100", 400}, {"100/100", 1000}}) {
    const auto before = EventGame::Owned();
    // Far more than fits, so the pieces stop at the next gift: 34, 67 and 100 in the three passes.
    Jigsaw().machine->EarnAPiece(1000);
    // While a gift is due, levels carry no further pieces.
    EXPECT_TRUE(Jigsaw().GetCollectablesGameplayData().empty());
    if (coins > 200) game.Tap(JigsawButton);  // the first time the home screen has yet to ask for popups
    ASSERT_TRUE(game.PlayUntil([] { return Jigsaw().machine->IsPlacing(); }, 10));
    game.Play(2);
    // Pressed in the middle of the run, which must still reach its full count and pay its gift.
    game.Back();
    SaveJigsawPicture(game, "placing");
    SitThroughPlacing(game);
    game.Play(0.4);
    EXPECT_TRUE(game.Sees(count));
    EXPECT_EQ(game.Sees("Finished"), coins == 1000);
    EXPECT_EQ(EventGame::GainedSince(before)["coins"], coins);
    SaveJigsawPicture(game, "placed");
    game.Tap("Close");
    game.Play(4);
  }
  EXPECT_THAT(LastChallengeEnd(), AllOf(HasSubstr("20260301"), HasSubstr("completed"), HasSubstr("100")));
  EXPECT_FALSE(game.TapIfOffered(JigsawButton, 1));

  // Lies in the second period, 25 March to 7 April, so the board is empty again.
  game.ReturnAt("2026-04-02T08:00");
  game.Tap("Continue");
  game.Tap("GotIt");
  EXPECT_TRUE(game.Sees("0/100"));
  EXPECT_EQ(Jigsaw().Data().lastEventIndex, 3);
}

TEST(Jigsaw, TheCycleCountsFromTheUnlockingWin) {
  // The win lifts the player from level 12 to 13, the activation level, so this calendar starts
  // with the test and not with a saved record.
  EventGame game({.events = {"Jigsaw"},
                  .level = 12,
                  .profiles = {R"({"remote": {"LWK_renovate_jigsaw_activation_level": 13}})"}});
  EXPECT_FALSE(Jigsaw().Data().eventActivated);
  game.WinLevel();
  game.LeaveResults();
  game.ReturnAt("2026-03-04T23:00");
  EXPECT_FALSE(game.TapIfOffered("Continue"));
  // One second into the first day of the period; an hour earlier nothing was offered.
  game.StayUntil("2026-03-05T00:00:01");
  game.Tap("Close");
  game.Play(1);
  EXPECT_TRUE(Jigsaw().Data().waitingStart);

  game.Tap(JigsawButton);
  // Fourteen days after 5 March the period is over, while what the button opened is still on the
  // screen.
  game.StayUntil("2026-03-19T00:00:01");
  game.Tap("Continue");
  game.Play(1);
  EXPECT_FALSE(Jigsaw().Data().isExpired) << "It was started after its end";
  EXPECT_FALSE(Jigsaw().IsVisible());
}

TEST(Jigsaw, GiftsShowWhatTheyHoldAndTheBoardLeadsToTheNextLevel) {
  EventGame game(JigsawPeriod());
  StartPuzzle(game);
  SkipTo(33);
  // Makes the game build its board from the saved record, with the 33 pieces that SkipTo wrote
  // there.
  game.Restart();
  game.Tap(JigsawButton);
  game.Tap("Gift1");
  game.Play(0.4);
  EXPECT_TRUE(game.Sees("200"));
  game.Tap("Gift3");
  game.Play(0.4);
  SaveJigsawPicture(game, "gift");
  game.Tap("Board");
  game.Play(0.4);
  SaveJigsawPicture(game, "hint");
  game.Tap("PlayMore");
  game.Play(1);
  EXPECT_FALSE(Jigsaw().IsVisible());
  EXPECT_FALSE(game.finger.CanTap("PlayButton")) << game.Texts();
}

TEST(Jigsaw, PiecesComeByChanceAndStopAtAnUnpaidGift) {
  EventGame game(JigsawPeriod());
  StartPuzzle(game);
  const auto carries = [](double chance) {
    // The replaced roll stays in force after the call, until the next one sets another.
    Engine::Random::Replace([chance] { return chance; });
    return !Jigsaw().GetCollectablesGameplayData().empty();
  };
  // The first piece of a new puzzle comes even with a bad roll. Later the limit lies between 0.69
  // and 0.71.
  EXPECT_TRUE(carries(0.99));

  struct Case {
    int placed, earned, available;
    bool opens, goesOn;
  };
  // From 20, a thousand pieces are cut to 34 - 20 = 14, and from 98, ten to 2. From 33, one piece
  // reaches the gift exactly and stops the supply, while five are kept whole, open the board and
  // let more pieces come. The rows are in rising order because SkipTo can't go back.
  for (const Case& c : {Case{20, 1, 1, false, true},
                        {20, 1000, 14, true, false},
                        {33, 1, 1, true, false},
                        {33, 5, 5, true, true},
                        {34, 1, 1, false, true},
                        {98, 10, 2, true, false}}) {
    SCOPED_TRACE(testing::Message() << c.placed << " + " << c.earned);
    SkipTo(c.placed);
    // Cleared so that only the pieces decide whether a popup is due.
    Jigsaw().Data().forceOpenView = false;
    Jigsaw().machine->EarnAPiece(c.earned);
    EXPECT_EQ(Jigsaw().Data().availablePieces, c.available);
    EXPECT_EQ(Jigsaw().HandlePopupToShow() != nullptr, c.opens);
    EXPECT_EQ(carries(0.69), c.goesOn);
    EXPECT_FALSE(carries(0.71));
  }
}

TEST(Jigsaw, ItsOnePieceGoesOntoTheBoardBeforeTheManyTokensOfOtherEvents) {
  EventGame::Options options = JigsawPeriod();
  options.events = {"Gems", "Weekly", "Renovation", "Jigsaw"};
  options.level = 40;
  // Drops the remote level of 500 and the test's own gifts.
  options.profiles.clear();
  EventGame game(options);
  // Marks the introductions as seen, so that no event still waits for its first popup.
  for (auto* event : Engine::Scenes::FindAll<BaseChallengeController>())
    event->GetDataManager().firstTimeShowing = false;
  RenovateController::Get()->Data().SetTier(1);
  Jigsaw().OnOffered();
  Jigsaw().Activate();
  const auto tokens = Metagame::CollectablesManager::Get()->GetAllActiveCollectableScriptablesWithAmount();
  // Being first means something only if there are others.
  ASSERT_GT(tokens.size(), 1u);
  EXPECT_EQ(tokens.front().Collectable.Get(), Jigsaw().GetCollectable().Get());
}

TEST(Jigsaw, AnUnfinishedPuzzleIsSettledButNotByAWrongClock) {
  EventGame game(JigsawPeriod());
  StartPuzzle(game);
  SkipTo(34);
  // Makes the gift at 34 unpaid again, though its pieces lie on the board.
  Jigsaw().Data().SetCompletedRewards(0);
  const auto before = EventGame::Owned();

  game.setup.profiles.push_back(R"({"device": {"network": "None"}})");
  game.Allow("without a network");
  game.ReturnAt("2026-05-01T12:00");
  game.Play(2);
  // Without a network the date in May isn't believed, so the puzzle is neither settled nor
  // emptied.
  EXPECT_EQ(Jigsaw().Data().PlacedCount(), 34);

  game.setup.profiles.pop_back();
  // With the network back, this date is in the next period. The old puzzle is settled and its gift
  // of 200 paid.
  game.ReturnAt("2026-03-26T12:00");
  game.Play(4);
  EXPECT_THAT(LastChallengeEnd(), AllOf(HasSubstr("expired"), HasSubstr("34")));
  EXPECT_EQ(EventGame::GainedSince(before)["coins"], 200);

  StartPuzzle(game);
  SkipTo(32);
  // Cut to two pieces, 32 + 2 = 34, which stay available and are never placed.
  Jigsaw().machine->EarnAPiece(3);
  game.StayUntil("2026-04-08T00:00:01");
  game.Play(2);
  EXPECT_THAT(LastChallengeEnd(), AllOf(HasSubstr("expired"), HasSubstr("34")));
  // The unplaced pieces count at the end: 34 are reported and the gift is paid, 200 + 200 = 400
  // since the snapshot.
  EXPECT_EQ(EventGame::GainedSince(before)["coins"], 400);
  EXPECT_EQ(Jigsaw().Data().PlacedCount(), 0);
  EXPECT_FALSE(game.TapIfOffered(JigsawButton, 1));
}

TEST(Jigsaw, AFullOneThatNobodyLooksAtAgainCountsAsCompleted) {
  EventGame game(JigsawPeriod());
  StartPuzzle(game);
  SkipTo(98);
  // The last two are earned but not placed, and the full hundred must count all the same.
  Jigsaw().machine->EarnAPiece(2);
  game.StayUntil("2026-03-18T00:00:01");
  game.Play(2);
  EXPECT_THAT(LastChallengeEnd(), AllOf(HasSubstr("completed"), HasSubstr("100")));
}

TEST(Jigsaw, AClockThatIsWrongTwiceCostsNoPiece) {
  EventGame::Options later = JigsawPeriod();
  later.date = "2026-04-16T12:00";
  EventGame game(later);
  StartPuzzle(game);
  SkipTo(7);
  // The puzzle belongs to the third period, which begins on 15 April. The clock falls back into
  // the first and then the second, and each time returns; the 7 pieces must survive every step.
  for (const char* date : {"2026-03-05T12:00", "2026-04-16T13:00", "2026-03-26T12:00", "2026-04-16T14:00"}) {
    game.ReturnAt(date);
    game.Play(1);
    EXPECT_EQ(Jigsaw().Data().PlacedCount(), 7) << date;
  }
}

TEST(Jigsaw, ATestersResetEndsARunWithoutCompletingIt) {
  EventGame game(JigsawPeriod());
  StartPuzzle(game);
  Jigsaw().MakeDevMenu();
  game.Tap(JigsawButton);
  // Starts a run that takes two seconds in all, so that the reset one second later meets it half
  // done.
  for (const char* button : {"DevOpen", "2 s a run", "Up to the next gift", "Place them now"})
    game.Tap(button);
  game.Play(1);
  EXPECT_GT(Jigsaw().Data().PlacedCount(), 5);
  game.Tap("DevOpen");
  game.Tap("Reset");
  game.Play(1);
  // The reset must stop the run too, or it would go on placing pieces on the emptied board.
  EXPECT_FALSE(Jigsaw().machine->IsPlacing());
  EXPECT_FALSE(Jigsaw().Data().isCompleted);
  EXPECT_EQ(Jigsaw().Data().PlacedCount(), 0);
}

TEST(Jigsaw, EachGiftPaysOnce) {
  for (const int threshold : {34, 67, 100}) {
    const auto reach = [threshold](EventGame& game) {
      StartPuzzle(game);
      // One piece short of the gift, so that the next one makes it due and SkipTo hasn't marked it
      // as taken.
      SkipTo(threshold - 1);
      Jigsaw().machine->EarnAPiece(1);
    };
    const auto play = [threshold](EventGame& game) {
      // The board may already have opened by itself, in which case there is no button to tap.
      game.TapIfOffered(JigsawButton, 1);
      SitThroughPlacing(game);
      EXPECT_EQ(Jigsaw().Data().PlacedCount(), threshold);
      EXPECT_EQ(Jigsaw().Data().isCompleted, threshold == 100);
    };
    ExpectPaidOnce({.game = JigsawPeriod(), .reach = reach, .play = play, .patience = 0.5});
  }
}

}  // namespace
