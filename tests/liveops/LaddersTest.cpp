/*
 * Plays levels while the weekly, gem, renovation and jigsaw events run together, and counts
 * whether their tokens leave each other enough places. FullWeek describes the game, JoinAll opens
 * the events, TokensOn deals and collects one board, Win hands the result to the events, and
 * ClaimAll takes what is due so that the next step can fill. The tests that count tokens seed the
 * random numbers after joining. The last test opens a level and looks at its counters instead.
 */
#include <gmock/gmock.h>

#include "engine/base/Random.h"
#include "engine/storage/Preferences.h"
#include "engine/storage/Records.h"
#include "liveops/gems/GemChallengeController.h"
#include "liveops/jigsaw/JigsawController.h"
#include "liveops/renovation/RenovateController.h"
#include "liveops/weekly/WeeklyChallengeController.h"
#include "metagame/DataManager.h"
#include "metagame/collectables/CollectableData.h"
#include "metagame/collectables/CollectablesManager.h"
#include "metagame/streak/WinningStreakController.h"
#include "play/RuvDataManager.h"
#include "play/hud/LevelClock.h"
#include "play/hud/TopHud.h"
#include "puzzle/levels/CollectablePlaces.h"
#include "puzzle/levels/LevelsLibrary.h"
#include "support/EventGame.h"
#include "support/Photograph.h"

// What all events that put tokens into levels leave each other.
namespace {

using namespace LiveOps;
using Metagame::CollectablesManager;
using Metagame::DataManager;

constexpr int LevelsADay = 15;

// Read once, before the first game begins.
int FirstLevelWithAll() {
  // The static keeps the number, so later calls from within a running game do not make another
  // Stage. The highest of the four minimum levels is the first that has all the events.
  static const int level = [] {
    const Stage stage;
    return std::max({Engine::Records::Get<WeeklyChallengesProperties>()->minimumLevel,
                     Engine::Records::Get<GemChallengeProperties>()->minimumLevel,
                     Engine::Records::Get<RenovateProperties>()->minimumLevel,
                     Engine::Records::Get<JigsawProperties>()->minimumLevel});
  }();
  return level;
}

// A Thursday on which all of them run, in the first levels that have them all.
EventGame::Options FullWeek() {
  return {.events = {"Weekly", "Gems", "Renovation", "Jigsaw"},
          .date = "2026-03-05T12:00",
          .level = FirstLevelWithAll(),
          .profiles = {R"({"records": {"JigsawProperties": {"DynamicLevelActivation":
              {"offsetFromUnlockDays": 0, "durationDays": 14, "coolDownDays": 7}}}})"},
          .asShipped = true};
}

// The weekly event gets no call of its own here. The renovation's first step is claimed last, when
// its event has been activated.
void JoinAll(EventGame& game) {
  game.DismissPopups();
  GemChallengeController::Get()->OnActivateChallenge();
  for (CycleController* cycle : std::initializer_list<CycleController*>{JigsawController::Get().Get(),
                                                                        RenovateController::Get().Get()}) {
    cycle->OnOffered();
    cycle->Activate();
  }
  RenovateController::Get()->ClaimStep(1);
}

void WearEveryCrown() {
  auto& streak = DataManager::Get()->WinningStreakController();
  DataManager::Get()->BuyUnlimitedItemFromStore("winning_streak", 24 * 60);
  // IncreaseStreak does the work inside the condition and gives the streak reached, so the body
  // stays empty.
  while (streak.IncreaseStreak() < streak.WinningStreakBehaviour().MaxStreak) {
  }
}

// The tokens that find room on the board of that level, all of them collected.
std::vector<Metagame::CollectableData> TokensOn(int level) {
  DataManager::Get()->DebugSetGlobalLevelIndex(level);
  std::vector<std::shared_ptr<Metagame::CollectableData>> wanted;
  for (const auto& wishes : {DataManager::Get()->WinningStreakController().GetStreakCollectables(level),
                             CollectablesManager::Get()->GetAllActiveCollectableScriptablesWithAmount()}) {
    for (Metagame::CollectableGameplayData wish : wishes) {
      wish.AmountMultiplier = 1;  // the time of double tokens may run out unused
      // A wish becomes one shared object. The pieces it is dealt to point to that same object, so
      // what is collected through a piece can be read from wanted afterwards.
      wanted.push_back(std::make_shared<Metagame::CollectableData>(wish));
    }
  }
  // This is a copy of the pieces, so the tokens dealt here do not stay in the built-in level for
  // the next deal.
  auto pieces = Puzzle::LevelsLibrary::BuiltIn().GetLevel(level).levelId->pieces;
  Puzzle::DealCollectables(pieces, wanted);

  for (const auto& piece : pieces) {
    if (piece.collectable) piece.collectable->CollectAmount(1);
  }
  std::vector<Metagame::CollectableData> collected;
  for (const auto& tokens : wanted) {
    // A wish that found no place has collected nothing and is left out.
    if (tokens->AmountCollected() > 0) collected.push_back(*tokens);
  }
  return collected;
}

// Entries with the same name are added up. A kind that had no place on the board has no entry.
std::map<std::string, int> CountKinds(const std::vector<Metagame::CollectableData>& collected) {
  std::map<std::string, int> found;
  for (const auto& tokens : collected)
    found[tokens.Name()] += tokens.AmountCollected();
  return found;
}

// Gives how many tokens there were of each kind.
std::map<std::string, int> Win(int level) {
  const auto collected = TokensOn(level);
  CollectablesManager::Get()->OnLevelComplete(collected);
  return CountKinds(collected);
}

// As a player does who looks in after every level.
void ClaimAll() {
  if (const auto gems = GemChallengeController::Get(); gems->ShouldShowForGift())
    gems->CurrentTier()->claimed = true;
  const auto site = RenovateController::Get();
  // Each step of the tier is tried, full or not, which leaves it to ClaimStep to tell them apart.
  for (const auto& step : site->StepsOfTier())
    site->ClaimStep(step.stepType);
  const auto jigsaw = JigsawController::Get();
  // Pieces may be left over when the picture has no free place, so both counts are asked. The
  // tiers are paid after the placing, which may have completed some.
  while (jigsaw->Data().availablePieces > 0 && jigsaw->Data().FreeCount() > 0)
    jigsaw->Data().PlaceRandomPiece();
  jigsaw->PayOwedTiers();
}

struct Ladder {
  // The name that CollectableData gives, used as the key into what Win returns.
  const char* token;
  int days;
  int inTwentyLevels;  // on the first boards, which are the smallest
  std::function<bool()> isClimbed;
  // Zero levels stands for not climbed yet. Once set, the number is kept, whatever isClimbed says
  // later.
  int levels = 0, tokensAtFirst = 0;
};

// A crown's tokens take places, too: up to a quarter of what an event has without.
struct Ladders : testing::TestWithParam<bool> {};
INSTANTIATE_TEST_SUITE_P(AndCrowns, Ladders, testing::Bool());

TEST_P(Ladders, EachIsClimbedInTimeWhileAllOthersRun) {
  EventGame game(FullWeek());
  JoinAll(game);
  if (GetParam()) WearEveryCrown();
  Engine::Random::Seed(1);
  std::vector<Ladder> ladders{
      {"Weekly", 7, 20, [] { return WeeklyChallengeController::Get()->Data().isCompleted; }},
      {"Gem", 4, 20, [] { return !GemChallengeController::Get()->CurrentTier(); }},
      {"Renovation", 7, 9, [] { return RenovateController::Get()->Data().isCompleted; }},
      {"Jigsaw", 14, 10, [] { return JigsawController::Get()->Data().IsWhole(); }}};

  const int boards = Puzzle::LevelsLibrary::BuiltIn().GetLevelsCount();
  // Days are only counted here, at 15 levels each, so 14 days make 210 levels. The wrap comes
  // before Win, because the number of boards is already one past the last index.
  for (int played = 1, level = FullWeek().level; played <= 14 * LevelsADay; ++played, ++level) {
    if (level == boards) level = Play::RuvDataManager::EndlessModeWrapStart;
    std::map<std::string, int> found = Win(level);
    ClaimAll();
    for (Ladder& ladder : ladders) {
      if (played <= 20) ladder.tokensAtFirst += found[ladder.token];
      if (!ladder.levels && ladder.isClimbed()) ladder.levels = played;
    }
  }
  for (const Ladder& ladder : ladders) {
    // With crowns three quarters are enough: 20 becomes 15, and 9 becomes 6.75, which takes seven
    // tokens. The time limit stays the same, for example 4 days or 60 levels for the gems. Gt(0)
    // fails a ladder that was not climbed at all.
    EXPECT_GE(ladder.tokensAtFirst, ladder.inTwentyLevels * (GetParam() ? 0.75 : 1)) << ladder.token;
    EXPECT_THAT(ladder.levels, testing::AllOf(testing::Gt(0), testing::Le(ladder.days * LevelsADay)))
        << ladder.token;
  }
}

// The first boards with all events have mostly four or five places. Nothing is won here: no step is full, and
// each event asks for all that it can.
TEST(TokensOfAllKinds, FewLevelsHaveNoneForAnEvent) {
  constexpr int Levels = 20, Deals = 10;
  EventGame game(FullWeek());
  JoinAll(game);
  Engine::Random::Seed(1);
  std::map<std::string, int> levelsWith;
  for (int deal = 0; deal < Deals * Levels; ++deal) {
    for (const auto& [kind, amount] : CountKinds(TokensOn(FullWeek().level + deal % Levels)))
      ++levelsWith[kind];
  }
  // Of the 200 boards dealt, 130 must have the kind, as if 13 of the 20 levels had it in all ten
  // deals. The jigsaw is not held to this.
  for (const char* kind : {"Weekly", "Gem", "Renovation"})
    EXPECT_GE(levelsWith[kind], (Levels - 7) * Deals) << kind;
}

// A week of theirs is four levels of the gems and seven of the renovation.
TEST(TokensOfAllKinds, WhoPlaysOneLevelADayOftenGetsTheFirstGifts) {
  constexpr int Weeks = 60;
  EventGame game(FullWeek());
  JoinAll(game);
  Engine::Random::Seed(1);
  const auto gems = GemChallengeController::Get();
  const auto site = RenovateController::Get();
  int chests = 0, gifts = 0;
  for (int week = 0; week < Weeks; ++week) {
    gems->DevelopmentReset();
    gems->OnActivateChallenge();
    site->DevelopmentReset();
    site->Activate();
    site->ClaimStep(1);
    for (int day = 1; day <= 7; ++day) {
      // The levels go round through 100 boards: day 2 of week 14 gives 100 % 100 and is back at
      // the first.
      Win(FullWeek().level + (7 * week + day) % 100);
      // Nothing claims the gems during the week, so a gift earned on an earlier day is still
      // waiting on the fourth.
      if (day == 4) chests += gems->ShouldShowForGift();
      for (const auto& step : site->StepsOfTier())
        site->ClaimStep(step.stepType);
    }
    gifts += site->Data().tierSave.tierNumber > 1;
  }

  // The product comes first: 60 * 2 / 5 is 24, while 2 / 5 alone would be 0 in whole numbers.
  EXPECT_GE(chests, Weeks * 2 / 5);
  EXPECT_GE(gifts, Weeks / 2);
}

// A board with room for them all.
TEST(TokensOfAllKinds, ALevelCountsTokensOfAllKindsBesideItsClock) {
  EventGame::Options late = FullWeek();
  late.level = 80;
  EventGame game(late);
  JoinAll(game);
  game.DismissPopups();
  game.OpenLevel();
  game.SitThroughLessons();
  game.DragOutThePieces();
  const auto hud = Engine::Scenes::Find<Play::TopHud>();
  int shown = 0;
  for (const auto* counter : hud->collectablesParent->Children()) {
    if (!counter->ActiveSelf()) continue;
    ++shown;
    // The right edge of a counter must lie to the left of the clock's left edge. Hidden counters
    // are skipped above and do not add to the four.
    EXPECT_LT(counter->Need<Engine::Rectangle>().WorldBounds().Max().x,
              hud->clock->Need<Engine::Rectangle>().WorldBounds().x);
  }
  EXPECT_EQ(shown, 4);
  Photograph(game, "level-with-all-tokens");
}

}  // namespace
