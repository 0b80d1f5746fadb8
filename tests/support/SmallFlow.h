/*
 * Lets a test play the metagame without real screens or a real board. The data manager asks
 * ScreensOfTest for a panel, which stores a name and callbacks; the test reads the name and calls
 * yes or no to go on. GameOfTest answers gameplay requests at once and records what it was asked.
 * SmallFlow puts both on the stage beside the data manager and keeps a reference to the stage,
 * which must outlive it.
 */
#pragma once

#include "engine/base/EnumName.h"
#include "metagame/DataManager.h"
#include "metagame/ILoomwickView.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/level/AGameplayManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "store/StoreOpenOrigin.h"
#include "support/Stage.h"

// Remembers the screen that was asked for last, and its two ways out.
struct ScreensOfTest final : Engine::Component, Metagame::ILoomwickView {
  std::string shown;
  Action yes, no;
  ReviveAction revive;
  bool isHomeOpen = false;

  // A new screen replaces the one before, callbacks included, so a test that still needs an
  // earlier yes or no must copy it first. Callbacks that aren't passed become empty.
  void Show(std::string screen, Action first = {}, Action second = {}) {
    shown = std::move(screen), yes = std::move(first), no = std::move(second);
  }
  bool CanProceedToGameplay() const override { return true; }
  void ShowResultsPanel(const Metagame::LevelRuntimeData&, Action close) override { Show("results", close); }
  // The way on has its own type, so it goes into revive and yes stays empty; no gives up.
  void ShowRevivePanel(const Metagame::LevelRuntimeData&, ReviveAction goOn, Action giveUp) override {
    revive = goOn;
    Show("revive", {}, giveUp);
  }
  // Here yes restarts and no goes on with the level, the reverse of the parameter order.
  void ShowRestartPanel(const Metagame::LevelRuntimeData&, Action goOn, Action restart, bool) override {
    Show("restart", restart, goOn);
  }
  // SmallFlow::Quit relies on this order: no is the callback that quits.
  void ShowPausePanel(const Metagame::LevelRuntimeData&, Action goOn, Action quit) override {
    Show("pause", goOn, quit);
  }
  void ShowLevelFailedLivesPanel(bool, int, Action again, Action home) override {
    Show("failed", again, home);
  }
  // Leaves shown and the callbacks as they were. Nothing here sets the flag back, so a test that
  // needs a second visit must clear it.
  void OpenHomeScreen() override { isHomeOpen = true; }
  void ShowGetMoreLivesPopup() override { Show("lives"); }
  void ShowLivesPanel(Action refilled, Action closed) override { Show("lives", refilled, closed); }
  void ShowBoosterPanel(int, bool, int, Action play, Action close) override { Show("boosters", play, close); }
  bool BoostersAreOnOffer() const override { return false; }
  void EnableTimeCheckingOnChallenges(bool) override {}
  void UpdateTopHudCoinsAndLives() override {}
  // Awaits nothing, so no animation holds up the flow.
  Engine::Task<void> AnimateRewards(const std::vector<Metagame::BaseReward>&,
                                    Presentation::RewardsScreenOrigin) override {
    co_return;
  }
  // The origin becomes part of the text, so a test can tell from where the store was opened.
  void OpenCompactStore(Store::StoreOpenOrigin origin, bool, Action close) override {
    Show("store for " + Engine::EnumName(origin), close);
  }
  void OpenConsumablesStore(const std::string& key, Action close) override { Show("pack of " + key, close); }
  void ShowWaitForRewardedPopup(Action video, Action goOn) override { Show("waiting", video, goOn); }
  Switches GetSettingsForCloudData() const override { return {}; }
  void UpdateSettingsFromCloudData(bool, bool, bool) override {}
};

// Stands in for the board: it reports requests as done straight away, so the flow moves on without
// pieces or animation.
struct GameOfTest final : Metagame::AGameplayManager {
  bool restarted = false, booster1 = false, booster2 = false;
  std::vector<std::string> applied;
  int skillLevels = 0;

  // The arguments are noted before start runs, so whatever start sets off can already read them.
  void OpenLevel(const Metagame::LevelRuntimeData&, bool isRestart, bool first, bool second,
                 Metagame::IGameMode&, Engine::Callback<> start) override {
    restarted = isRestart, booster1 = first, booster2 = second;
    start();
  }
  void Revive(bool, int, Metagame::LoseType, Engine::Callback<> done) override { done(); }
  void CloseLevel() override {}
  Engine::Task<bool> ApplyPowerUp(std::string id) override {
    applied.push_back(id);
    co_return true;
  }
  // Points equal the level's index, so expected sums are easy to work out: levels 30 and 31 give
  // 61.
  int GetWisdomPointsForLevel(const Metagame::LevelRuntimeData& level) override {
    return level.GlobalLevelIndex;
  }
  int GetMinimumTrackingLevelForSkillCategorization() const override { return 2; }
  int GetMaximumTrackingLevelForSkillCategorization() const override { return 4; }
  // Keeps only the size of the last list; the levels themselves stay unchanged.
  void CalculateSkill(std::vector<Metagame::LevelDataForSkill>& levels) override {
    skillLevels = static_cast<int>(levels.size());
  }
  std::string GetPlayerSkill() const override { return "fine"; }
};

// The real data manager, hub, clock and inventory on a small stage, between doubles of the screens and of the
// game. Levels last from 30 to 59 seconds. The clock moves when the test calls AppTime::Get().Tick().
//   Stage stage;
//   SmallFlow flow(stage, 30);
//   flow.Open();
//   flow.Win();
struct SmallFlow {
  explicit SmallFlow(Stage& stage, int level = 30);

  void Open(std::shared_ptr<Metagame::IGameMode> mode = nullptr);  // past the booster panel
  void Win();   // up to the results; screens->yes() closes them
  void Quit();  // up to the panel of a failed level
  void PlayFor(float seconds);
  // Overshoots by 0.2 s because PlayFor rounds to tenths: with 45.04 s left it plays 452 frames,
  // or 45.2 s, and so still passes the end.
  void RunOutOfTime() { PlayFor(Level().TimeRemaining() + 0.2f); }
  // Buys the difference: with 2 owned and 5 wanted it buys 3. With more owned than wanted the
  // amount is negative.
  void Own(const std::string& key, int amount) { data->BuyItemFromStore(key, amount - Owned(key)); }
  int Owned(const std::string& key) const { return data->GetInventoryAmountOf(key); }
  // Dereferences the manager's current data, so a level must have been opened before.
  Metagame::LevelRuntimeData& Level() const { return *data->CurrentLevelRuntimeData(); }
  Metagame::GameFlowState Now() const { return data->CurrentState(); }

  Stage& stage;
  Engine::Ref<Metagame::LoomwickEventsManager> hub;
  Engine::Ref<GameOfTest> game;
  Engine::Ref<ScreensOfTest> screens;
  Engine::Ref<Metagame::DataManager> data;
};
