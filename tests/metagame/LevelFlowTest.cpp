/*
 * Takes levels through opening, play, loss, revive, win and return, and checks what is saved,
 * paid, shown and told at each step. SmallFlow stands in for the game and its screens: shown names
 * the last panel, while yes, no and revive answer it. Each answer moves the state on, so the order
 * of calls in a test is the player's path. Money, lives and boosters are read from the inventory
 * afterwards, and listeners or LevelEventsWith tell what other parts heard.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "analytics/core/Pipeline.h"
#include "engine/base/Application.h"
#include "engine/input/Pointer.h"
#include "engine/storage/Preferences.h"
#include "engine/storage/Profile.h"
#include "engine/storage/Records.h"
#include "framework/EventManager.h"
#include "framework/native/BackButtonController.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/collectables/CollectablesManager.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/config/NormalGameMode.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/inventory/PowerUpPriceSettings.h"
#include "metagame/progress/LevelAttemptData.h"
#include "metagame/time/AppTime.h"
#include "platform/ads/TestAdPanel.h"
#include "platform/popups/AlertPanel.h"
#include "support/OwnValues.h"
#include "support/SmallFlow.h"

using namespace Metagame;
using Engine::Preferences;
using Metagame::LevelRuntimeData;
using State = GameFlowState;

namespace {

constexpr const char* AdFunded = R"({"records": {"GameConfiguration": {"MonetizationStrategy": "AD"}}})";

// The level events that wait for analytics to start, each with those of the named values that it has.
std::vector<std::string> LevelEventsWith(const std::vector<std::string>& names) {
  constexpr std::string_view Prefix = "qz_level_";
  std::vector<std::string> lines;
  for (const auto& event : Analytics::Pipeline::Current().CachedEvents) {
    if (!event.EventId.starts_with(Prefix)) continue;
    std::string& line = lines.emplace_back(event.EventId.substr(Prefix.size()));
    // Names form the outer loop, so values come in the order asked for and not in that of the
    // event. A name the event lacks adds nothing, which lets a test prove that it is missing.
    for (const std::string& name : names) {
      for (const auto& parameter : event.Parameters) {
        if (parameter.name == name)
          std::visit([&](const auto& value) { line += fmt::format(" {}", value); }, parameter.value);
      }
    }
  }
  return lines;
}

}  // namespace

// The level won is 30, and the stars are told when the index is already 31, so a listener sees the
// next level. The key level-started is 1 while a level is being played and 0 once it is won.
TEST(LevelFlow, AWinIsCountedOnceAndToldInOrder) {
  Stage stage;
  SmallFlow flow(stage);
  flow.Open();
  EXPECT_EQ(Preferences::GetInt("level-started"), 1);
  std::string told;
  flow.hub->OnGameFlowStateChangedEvent.Add([&](State state) { told += Engine::EnumName(state) + " "; });
  flow.hub->OnLevelWonStarsEvent.Add(
      [&](int stars) { told += fmt::format("{} stars at {} ", stars, flow.data->GlobalLevelIndex()); });
  flow.hub->OnCalculateWisdomEvent.Add([&](auto&) { told += "wisdom "; });
  flow.hub->OnLevelWonRuntimeDataEvent.Add([&](auto&) { told += "data "; });
  flow.hub->OnLevelActiveChangedEvent.Add([&](bool active) { told += active ? "active " : "inactive "; });

  flow.data->OnLevelWon();
  // Asks for the win a second time. The request is refused and logged, and the string below shows
  // that the listeners heard of one win.
  flow.Win();
  EXPECT_TRUE(stage.Logged("Transition requested from LevelWon to LevelWon which is not allowed"));
  EXPECT_TRUE(stage.Logged("DataManager::OnLevelWon()")) << "the way to the request";
  flow.screens->yes();
  EXPECT_EQ(told, "LevelWon 3 stars at 31 wisdom data inactive LevelVisuallyCompleted Results Home ");
  EXPECT_EQ(Preferences::GetInt("game-data"), 31);
  EXPECT_EQ(Preferences::GetInt("level-started"), 0);
  EXPECT_TRUE(flow.screens->isHomeOpen);
  EXPECT_FALSE(flow.data->CurrentLevelRuntimeData());
}

TEST(LevelFlow, AListenerThatFailsStopsNeitherTheFlowNorTheOthers) {
  Stage stage;
  SmallFlow flow(stage, 30);
  // Takes any arguments, so that one function fits events of every signature used here.
  const auto fail = [](auto&&...) { throw Engine::Error("out of order"); };
  flow.hub->OnGameFlowStateChangedEvent.Add(fail);
  flow.hub->OnLevelOpeningEvent.Add(fail);
  flow.hub->OnLevelActiveChangedEvent.Add(fail);
  flow.hub->OnLevelWonRuntimeDataEvent.Add(fail);
  flow.hub->OnLevelAbandonedForChallengesEvent.Add(fail);
  Quillon::EventManager::Instance().GameRoundStarted.Add(fail);
  Quillon::EventManager::Instance().GameRoundFinished.Add(fail);
  int wins = 0;
  // Added after the failing listener of the same event, so it counts the win only if the failure
  // didn't end the round of calls.
  flow.hub->OnLevelWonRuntimeDataEvent.Add([&](auto&) { ++wins; });

  flow.Open();
  flow.Win();
  EXPECT_EQ(std::pair(flow.Now(), wins), std::pair(State::Results, 1));
  EXPECT_EQ(Preferences::GetInt("level-started"), 0);
  flow.screens->yes();
  flow.Open();
  flow.Quit();
  EXPECT_EQ(std::pair(flow.screens->shown, flow.Owned("lives")), std::pair(std::string("failed"), 4));
  EXPECT_TRUE(stage.Logged("out of order"));
}

// No Open is needed: level 1 runs from the start, and the answer to its results leads straight
// into level 2. The home screen comes after the second win.
TEST(LevelFlow, TheFirstLevelsFollowEachOtherWithoutTheHomeScreen) {
  Stage stage(Engine::Profile({OwnValues()}).Over({}));
  SmallFlow flow(stage, 1);
  for (int level : {1, 2}) {
    EXPECT_FALSE(flow.screens->isHomeOpen);
    ASSERT_EQ(flow.Now(), State::LevelTimerRunning);
    EXPECT_EQ(flow.Level().GlobalLevelIndex, level);
    flow.Win();
    flow.screens->yes();
  }
  EXPECT_EQ(flow.Now(), State::Home);
  EXPECT_TRUE(flow.screens->isHomeOpen);
}

TEST(LevelFlow, StarsGoByTheShareOfTimeThatIsLeft) {
  Stage stage;
  SmallFlow flow(stage);
  flow.Open();
  LevelRuntimeData& level = flow.Level();
  // With 100 seconds the time left is also the share in percent. Three stars need 60, two need 30,
  // and 59 and 29 fall just short.
  level.AdjustedLevelTime = 100;
  for (auto [left, stars] : {std::pair{60, 3}, {59, 2}, {30, 2}, {29, 1}}) {
    // Adds the difference to the wanted time, which is negative when the clock has to go down.
    flow.data->IncreaseTimer(left - static_cast<int>(level.TimeRemaining()));
    EXPECT_EQ(flow.game->CalculateStars(level), stars) << left;
  }
}

// Takes one level through three revives: for coins after the time ran out, for a video after it
// ran out again, and on a stuck board with time left. The first gives 60 seconds, the second 15,
// and the third gives none.
TEST(LevelFlow, RevivesBuyTimeAndAllOfItCountsAsPlayed) {
  Stage stage;
  SmallFlow flow(stage);
  flow.Own("coins", 100);
  flow.Open();
  flow.data->IncreaseTimer(30);  // the booster's
  const int lives = flow.Owned("lives"), allowed = flow.Level().AdjustedLevelTime;
  flow.RunOutOfTime();
  ASSERT_EQ(flow.screens->shown, "revive");
  // The price of 101 exceeds the 100 coins owned, so nothing is taken and the exact price can
  // still be paid.
  EXPECT_FALSE(flow.data->BuyRevive(101));
  EXPECT_TRUE(flow.data->BuyRevive(100));
  flow.screens->revive(true, false);
  EXPECT_FLOAT_EQ(flow.Level().TimeRemaining(), 60);

  flow.RunOutOfTime();
  flow.screens->revive(false, true);
  EXPECT_FLOAT_EQ(flow.Level().TimeRemaining(), 15);
  flow.PlayFor(5);
  // Lost with 10 seconds on the clock, so this counts as a lack of moves and not of time.
  flow.data->OnLevelLost();
  flow.data->OnLevelVisualyCompleted();
  flow.screens->revive(true, false);

  const LevelRuntimeData& level = flow.Level();
  EXPECT_NEAR(level.TimeRemaining(), 10, 0.01) << "a stuck board is no reason for more time";
  // All time granted was played but for the last 10 seconds: the level's own, the booster's 30,
  // the first revive's 60 and 5 of the video's 15.
  EXPECT_NEAR(level.CompletionTime(), allowed + 30 + 60 + 5, 0.01);
  EXPECT_EQ(std::tuple(level.TimeIsUpRevivesCountUsingCoins, level.TimeIsUpRevivesCountUsingRewardedVideo,
                       level.TimeIsUpRevivesUsedAfterStep1, level.NoMoreMovesRevivesCountUsingCoins,
                       level.TotalRevives()),
            std::tuple(1, 1, 1, 1, 3));
  // BuyRevive takes the coins, not the panel's answer. The third revive is counted as one for
  // coins, yet it wasn't bought here and adds nothing.
  EXPECT_EQ(level.CoinsSpent, 100);
  EXPECT_EQ(flow.Owned("coins"), 0);
  EXPECT_EQ(flow.Owned("lives"), lives);
}

// Quitting takes one of 5 lives, and the replay is attempt 2. Under unlimited lives the next loss
// leaves the 4 as they are. The first no turns down the revive and the second the replay, which
// leads home.
TEST(LevelFlow, GivingUpCostsALifeUnlessLivesAreUnlimited) {
  Stage stage;
  SmallFlow flow(stage);
  flow.Open();
  flow.Quit();
  EXPECT_EQ(flow.Owned("lives"), 4);
  ASSERT_EQ(flow.screens->shown, "failed");
  flow.screens->yes();
  EXPECT_TRUE(flow.game->restarted);
  EXPECT_EQ(flow.data->LevelAttemptData().AttemptNumber(), 2);

  flow.data->BuyUnlimitedItemFromStore("lives", 30);
  flow.RunOutOfTime();
  flow.screens->no();
  EXPECT_EQ(flow.Owned("lives"), 4);
  flow.screens->no();
  EXPECT_TRUE(flow.screens->isHomeOpen);
}

TEST(LevelFlow, AnOpeningThatComesToNothingLeavesThePlayerSomewhere) {
  for (const bool hasLives : {true, false}) {
    Stage stage;
    SmallFlow flow(stage);
    const auto decline = [&] {
      EXPECT_EQ(flow.screens->shown, hasLives ? "boosters" : "lives");
      flow.screens->no();
    };
    flow.Open();
    // Taken away once the level is open, because without lives an opening asks for them first.
    if (!hasLives) flow.Own("lives", 0);
    flow.data->ShowRestartPanel();
    flow.screens->yes();
    EXPECT_EQ(flow.Now(), State::LevelRestart) << "the clock stands as long as something is asked";
    decline();
    // Nothing came of the restart, so the level that was open goes on.
    ASSERT_EQ(flow.Now(), State::LevelTimerRunning);

    flow.Win();
    flow.data->ContinueToNextLevel();
    decline();
    EXPECT_EQ(flow.Now(), State::Home);
    EXPECT_TRUE(flow.screens->isHomeOpen);
  }
}

// Of the 8 seconds played here 2 count: one after the tutorial and one at the end. The other 6
// pass under the tutorial and under two pauses.
TEST(LevelFlow, TheClockStandsUnderPanelsAndTutorials) {
  Stage stage;
  SmallFlow flow(stage);
  flow.Open();
  const float time = flow.Level().TimeRemaining();
  flow.data->OnTutorialBecomesActive();
  flow.PlayFor(2);
  flow.data->OnTutorialBecomesInactive();
  flow.PlayFor(1);
  Engine::Application::Current().SetFocus(false);
  // In the first round the player is still away when the panel closes, so the level must pause
  // again. In the second the focus is back first, and the clock runs on.
  for (const bool returns : {false, true}) {
    flow.PlayFor(2);
    ASSERT_EQ(std::exchange(flow.screens->shown, ""), "pause");
    Engine::Application::Current().SetFocus(returns);
    flow.screens->yes();  // its panel closes only now, when the player may have left again
  }
  flow.PlayFor(1);
  EXPECT_NEAR(flow.Level().TimeRemaining(), time - 2, 0.01);
}

// The panel named before the sleep is the one from the opening, so up to there no pause has come.
// After the sleep the level pauses once, and having gone on it doesn't pause again.
TEST(LevelFlow, ALevelWaitsForWhoWakesTheMachine) {
  Stage stage;
  SmallFlow flow(stage);
  flow.Open();
  flow.PlayFor(1);
  EXPECT_EQ(flow.screens->shown, "boosters");
  stage.clock.asleep = 1;
  AppTime::Get().Tick();
  // The first Tick notices the sleep, and a second one before the next frame must not make the
  // level miss it.
  AppTime::Get().Tick();  // as when the focus comes back
  flow.PlayFor(0.1f);
  EXPECT_EQ(std::exchange(flow.screens->shown, ""), "pause");
  flow.screens->yes();
  flow.PlayFor(1);
  EXPECT_EQ(flow.screens->shown, "");
}

TEST(LevelFlow, ALevelWaitsBehindWhatCoversItWhichAloneHearsTheBackKey) {
  Stage stage;
  SmallFlow flow(stage);
  Quillon::BackButtonController::Create();
  int heard = 0;
  Quillon::BackButtonController::OnBackButtonPressedEvent().Add([&] { ++heard; });
  // Gives how often the key was heard and which panel is named, and clears both, so that each
  // press is judged by itself.
  const auto pressBack = [&] {
    Engine::Pointer::InjectBack();
    stage.Frame();
    return std::pair(std::exchange(heard, 0), std::exchange(flow.screens->shown, ""));
  };
  flow.Open();
  EXPECT_EQ(pressBack(), std::pair(1, std::string("boosters")));
  Platform::AlertPanel& notice = Platform::AlertPanel::Show({.message = "Saved"}, nullptr);
  // The notice covers the level: the key doesn't reach the level's listener, and the level pauses.
  EXPECT_EQ(pressBack(), std::pair(0, std::string("pause")));
  notice.Close();
  flow.screens->yes();
  // A closed notice still keeps the key to itself until its fading has ended, 0.3 seconds later at
  // most.
  EXPECT_EQ(pressBack(), std::pair(0, std::string())) << "while it fades out";
  flow.PlayFor(0.3f);
  EXPECT_EQ(pressBack(), std::pair(1, std::string()));
  Platform::TestAdPanel::Show(Platform::TestCreative::Numbered(0, Platform::AdFormat::Interstitial), false);
  EXPECT_EQ(pressBack(), std::pair(0, std::string("pause")));
}

// The focus was lost before there was a level to pause, so the level has to look for itself when
// it opens.
TEST(LevelFlow, ALevelThatOpensWhileThePlayerIsAwayWaits) {
  Stage stage;
  SmallFlow flow(stage);
  Engine::Application::Current().SetFocus(false);
  flow.Open();
  stage.Frame();
  EXPECT_EQ(flow.screens->shown, "pause");
}

// Both boosters are chosen with one of each in stock. The first is used up, and the replay must do
// without it. The second is free for 30 minutes, so its stock stays at 1.
TEST(LevelFlow, AChosenBoosterIsUsedUpButNeverOverdrawn) {
  Stage stage;
  SmallFlow flow(stage);
  flow.Own("booster1", 1);
  flow.Own("extra_time_booster", 1);
  flow.data->BuyUnlimitedItemFromStore("extra_time_booster", 30);
  for (const char* key : {"booster1", "extra_time_booster"})
    flow.data->GetInventoryManager().Item(key).Active = true;
  flow.Open();
  EXPECT_TRUE(flow.game->booster1 && flow.game->booster2);
  flow.Quit();
  flow.screens->yes();
  EXPECT_FALSE(flow.game->booster1);
  EXPECT_EQ(flow.Owned("booster1"), 0);
  EXPECT_EQ(flow.Owned("extra_time_booster"), 1);
}

// The first level uses the free minute and leaves both boosters in stock. Each of the next two
// takes one, and the fourth finds none although the choice still stands. The reports show the
// stock after the booster was taken: 2, 1, 0 and 0.
TEST(LevelFlow, ABoosterStaysChosenThroughWinsAndTheEndOfItsFreeTime) {
  Stage stage(Engine::Profile({OwnValues()}).Over({}));
  SmallFlow flow(stage);
  flow.Own("extra_time_booster", 2);
  flow.data->BuyUnlimitedItemFromStore("extra_time_booster", 1);
  flow.data->GetInventoryManager().Item("extra_time_booster").Active = true;
  for (const bool helps : {true, true, true, false}) {
    flow.Open();
    EXPECT_EQ(flow.game->booster2, helps);
    // One second more than the free minute, so it is over before the next level opens.
    stage.PassTime(61);
    stage.Frame();
    flow.Win();
    flow.screens->yes();
  }
  EXPECT_EQ(LevelEventsWith({"booster2_used", "booster2_remaining"}),
            (std::vector<std::string>{"start 1 2", "end 1 2", "start 1 1", "end 1 1", "start 1 0", "end 1 0",
                                      "start 0 0", "end 0 0"}));
}

TEST(LevelFlow, ExtraTimeIsKeptWhereNoTimeRuns) {
  Stage stage;
  SmallFlow flow(stage);
  GameFeatures::UpdateCountdownTimerFeature(false);
  flow.Own("extra_time_booster", 1);
  flow.data->GetInventoryManager().Item("extra_time_booster").Active = true;
  flow.Open();
  EXPECT_EQ(flow.Owned("extra_time_booster"), 1);
}

// OpenLevel alone must reach a running clock, with no booster panel to answer. The replay after a
// loss starts just as directly, and quitting goes home without a question. None of it takes a
// life.
TEST(LevelFlow, AGameFundedByAdsHasNeitherLivesNorBoosterPanel) {
  Stage stage(Engine::Profile({AdFunded}).Over({}));
  SmallFlow flow(stage);
  flow.data->OpenLevel();
  ASSERT_EQ(flow.Now(), State::LevelTimerRunning);
  flow.RunOutOfTime();
  flow.data->OpenLevel(true);  // the revive offer's replay
  ASSERT_EQ(flow.Now(), State::LevelTimerRunning);
  flow.Quit();
  EXPECT_TRUE(flow.screens->isHomeOpen);
  EXPECT_EQ(flow.Owned("lives"), 5);
}

TEST(LevelFlow, AGameModeDecidesWhatALevelChangesAndShows) {
  struct Practice final : NormalGameMode {
    // With no actions a win must neither raise the level index nor be told to the hub, and giving
    // up isn't told to the challenges.
    GameModeLevelActions LevelActions() const override { return GameModeLevelActions::None; }
    // Returning true says that the mode shows its own results, so the usual panel must stay away.
    bool ShowCustomResultsPanel(Level&, Engine::Callback<>) override { return true; }
  };
  Stage stage;
  SmallFlow flow(stage);
  int told = 0;
  flow.hub->OnLevelWonStarsEvent.Add([&](int) { ++told; });
  flow.hub->OnCalculateWisdomEvent.Add([&](auto&) { ++told; });
  flow.hub->OnLevelAbandonedForChallengesEvent.Add([&] { ++told; });
  flow.Open(std::make_shared<Practice>());
  flow.Quit();
  flow.screens->yes();
  flow.Win();
  EXPECT_EQ(told, 0);
  EXPECT_EQ(flow.data->GlobalLevelIndex(), 30);
  EXPECT_NE(flow.screens->shown, "results");
}

// Level n is played for n seconds, so a saved time tells which level it belongs to. The skill is
// judged from three levels, the last being 4, and it is known from level 5 on. Levels 5 and 6
// change neither the judgement nor the saved list.
TEST(LevelFlow, SkillIsJudgedOnceFromTheTrackedLevels) {
  Stage stage;
  SmallFlow flow(stage, 1);
  for (int level = 1; level <= 6; ++level) {
    // The first levels may follow each other without the home screen, and a running level must not
    // be opened again.
    if (flow.Now() == State::Home) flow.Open();
    EXPECT_EQ(flow.game->SkillCalculated(), level > 4);
    flow.PlayFor(static_cast<float>(level));
    flow.Win();
    flow.screens->yes();
  }
  EXPECT_EQ(flow.game->skillLevels, 3);
  // Reads the list back from storage, so that the checks below hold for what was saved.
  flow.data->Load();
  const auto& saved = flow.data->LevelDataForSkillCategorization();
  ASSERT_EQ(saved.size(), 3u);
  EXPECT_EQ(saved.back().GlobalLevelIndex, 4);
  EXPECT_NEAR(saved.back().CompletionTime, 4, 0.01);
  EXPECT_EQ(Preferences::GetInt("SkillCalculated"), 1);
}

// With 99 coins the store opens and nothing is refilled. With 100 the whole stock is filled from 1
// to 5 for the one price.
TEST(Paying, LivesAreRefilledForAHundredCoinsOrTheStoreOpens) {
  Stage stage;
  SmallFlow flow(stage);
  Engine::Records::Get<Metagame::PowerUpPriceSettings>("lives")->coinsCost = 100;
  flow.Own("lives", 1);
  flow.Own("coins", 99);
  EXPECT_FALSE(flow.data->RefillLives());
  EXPECT_EQ(flow.screens->shown, "store for Lives");
  flow.Own("coins", 100);
  EXPECT_TRUE(flow.data->RefillLives());
  EXPECT_EQ(flow.Owned("coins"), 0);
  EXPECT_EQ(flow.Owned("lives"), 5);
}

TEST(Paying, APowerUpThatCannotBePaidPausesTheLevelForAStore) {
  Stage stage;
  SmallFlow flow(stage);
  flow.Own("powerup2", 1);
  flow.Own("coins", 150);
  flow.Open();
  // While a store is open the level's clock is paused, and closing the store must set it going
  // again.
  const auto expectStore = [&](const char* store) {
    EXPECT_EQ(flow.screens->shown, store);
    EXPECT_EQ(flow.Now(), State::LevelTimerPaused);
    flow.screens->yes();
    EXPECT_EQ(flow.Now(), State::LevelTimerRunning);
  };
  // The first use takes the one in stock, and the second finds none and offers the pack.
  for (int i = 0; i < 2; ++i)
    flow.data->UsePowerUp("powerup2");
  expectStore("pack of powerup2");
  // The first purchase leaves 50 of 150 coins, too few for the second, which opens the store.
  // Together with the one from stock two power-ups were applied.
  for (int i = 0; i < 2; ++i)
    flow.data->UsePowerUp1WithCoins("powerup2", 100, {}, Store::StoreOpenOrigin::PowerUp2);
  expectStore("store for PowerUp2");

  EXPECT_EQ(flow.game->applied, (std::vector<std::string>{"powerup2", "powerup2"}));
  EXPECT_EQ(flow.Level().PowerUpsUsed["powerup2"], 2);
  EXPECT_EQ(flow.Owned("coins"), 50);
}

// The first use stops the clock, so 5 seconds of play change nothing. While it stands still
// neither a second piece nor 100 coins are taken. The remaining time is compared exactly because
// nothing may have been subtracted from it.
TEST(Paying, AFrozenClockIsNotFrozenAgain) {
  Stage stage;
  SmallFlow flow(stage);
  flow.Own("freeze", 2);
  flow.Own("coins", 100);
  flow.Open();
  const float time = flow.Level().TimeRemaining();
  flow.data->UseFreezePowerUp();
  flow.PlayFor(5);
  flow.data->UseFreezePowerUp();
  flow.data->UsePowerUp1WithCoins("freeze", 100, {}, Store::StoreOpenOrigin::Menu);
  EXPECT_EQ(flow.Level().TimeRemaining(), time);
  EXPECT_EQ(flow.Owned("freeze"), 1);
  EXPECT_EQ(flow.Owned("coins"), 100);
  EXPECT_TRUE(flow.game->applied.empty());
}

TEST(LevelFlow, TokensReachTheirEventOnlyFromAWonLevel) {
  struct GemEvent final : Engine::Component, ICollectableHandler {
    std::string obtained;
    Engine::Record<Collectable> GetCollectable() override {
      return CollectablesManager::CollectablesDatabase().gemCollectable;
    }
    void NotifyCollectableObtained(int amount, int icon) override {
      obtained += fmt::format("{} of icon {}", amount, icon);
    }
    std::vector<CollectableGameplayData> GetCollectablesGameplayData() override {
      // Each entry gives the amount wanted, the worth of a token and its icon. The one with -1 is
      // left out, so the level starts with two kinds.
      return {{GetCollectable(), 3, 2, 0}, {GetCollectable(), 2, 1, 1}, {GetCollectable(), -1, 1, 2}};
    }
  };
  Stage stage;
  SmallFlow flow(stage);
  auto& event = stage.Add<GemEvent>();
  CollectablesManager::Get()->StartHandler(&event);
  flow.Open();
  // A copy, since the level it comes from is replaced by the replay further down.
  const auto tokens = flow.Level().GetStartingCollectables();
  ASSERT_EQ(tokens.size(), 2u);
  flow.data->OnCollectCollectable(tokens[0], 2);
  flow.data->OnCollectCollectable(tokens[1], 1);
  EXPECT_EQ(flow.data->GetCollectedCollectableAmount(tokens[1]), 1);
  // Both kinds belong to one group: two tokens worth 2 and one worth 1 make 5.
  EXPECT_EQ(flow.data->GetGroupCollectedCollectableAmount(tokens[1]), 5);
  // No token of icon 2 is part of the level, so it is logged and the event gets nothing for it.
  flow.data->OnCollectCollectable(CollectableData({event.GetCollectable(), 1, 1, 2}), 1);
  EXPECT_TRUE(stage.Logged("OnCollectCollectable: Gem, amount: 1"));

  // What was collected before giving up is lost. In the replay one token worth 2 is found, and the
  // win reports just that, with no entry for the kind that wasn't found.
  flow.Quit();
  flow.screens->yes();
  flow.data->OnCollectCollectable(tokens[0], 1);
  flow.Win();
  EXPECT_EQ(event.obtained, "2 of icon 0");
}

// Running out of time is reported with 5 lives, as a revive could still save the attempt. Turning
// it down ends the same attempt as quit, now with 4, so attempt 1 has two ends. Unlimited lives
// keep the 4 through the second attempt.
TEST(LevelReports, EachAttemptIsReportedWithItsEndAndTheLivesThatRemain) {
  Stage stage;
  SmallFlow flow(stage);
  flow.Open();
  flow.RunOutOfTime();
  flow.screens->no();
  flow.screens->yes();
  flow.data->BuyUnlimitedItemFromStore("lives", 30);
  flow.Quit();
  flow.screens->yes();
  flow.Win();
  EXPECT_EQ(LevelEventsWith({"attempt_number", "end_reason", "lives_remaining"}),
            (std::vector<std::string>{"start 1 5", "end 1 failed_time 5", "end 1 quit 4", "start 2 4",
                                      "end 2 quit 4", "start 3 4", "end 3 success 4"}));
}

// The values for lives and boosters must be missing altogether, not 0, so the lines end after the
// name or the reason.
TEST(LevelReports, AGameFundedByAdsTellsOfNeitherLivesNorBoosters) {
  Stage stage(Engine::Profile({AdFunded}).Over({}));
  SmallFlow flow(stage);
  flow.Open();
  flow.Win();
  EXPECT_EQ(LevelEventsWith({"end_reason", "lives_remaining", "booster1_used"}),
            (std::vector<std::string>{"start", "end success"}));
}
