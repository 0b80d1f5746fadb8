#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/flow/Task.h"
#include "metagame/flow/GameFlowState.h"
#include "metagame/flow/LevelDataForSkill.h"
#include "metagame/flow/LoseType.h"
#include "metagame/level/LevelRuntimeInformation.h"
#include "metagame/rewards/BaseReward.h"
#include "presentation/audio/GameAudioClip.h"
#include "presentation/common/SingletonMonoBehaviourWithGet.h"

namespace Ads {
class InterstitialMidGameController;
}
namespace Engine {
class DateTime;
class TimeSpan;
}  // namespace Engine
namespace Store {
class LwkMarket;
enum class StoreOpenOrigin;
}  // namespace Store

namespace Metagame {

class BaseTimerController;
class CollectableData;
class GameFlowStateMachine;
class GameplayTimer;
class IGameMode;
class ILoomwickView;
class InventoryManager;
class LevelAttemptData;
class LevelRuntimeData;
struct PlayerProfileData;
struct PowerUpPriceSettings;
class TutorialData;
class WelcomeBackBonusController;
class WinningStreakController;
namespace UserData {
class Data;
}

// Owns what the player has and where they stand, and leads them through a level. The game derives its own and
// says what the levels are. One source file a topic: start and saving, flow, items, power-ups, reports.
class DataManager : public Presentation::SingletonMonoBehaviourWithGet<DataManager> {
 public:
  using Action = Engine::Callback<>;
  using GameAudioClip = Presentation::GameAudioClip;

  static constexpr const char* LevelIsActiveKey = "level-started";
  static constexpr const char* LastSaveVersionDataCacheKey = "last-save-version";
  static constexpr const char* FirstLaunchCacheKey = "first-launch";
  static constexpr const char* LevelDataForSkillKey = "level-data-for-skill";
  static constexpr const char* SuccessString = "success";  // how a level ended, for analytics
  static constexpr const char* QuitString = "quit";
  static constexpr const char* Default = "Default";  // the kind of round, for the framework
  static constexpr int SecondsForCoinRevive = 60;

  DataManager();
  ~DataManager() override;

  // --- start and saving (DataManager.cpp) ---
  void OnCreate() override;
  void Update() override;
  void OnApplicationFocus(bool focus) override;
  // Nothing of the level flow may be used before this has ended.
  virtual Engine::Task<void> Initialize(Engine::Ref<ILoomwickView> view);
  virtual void Save(bool syncToCloud);
  virtual void Load();

  UserData::Data& UserProgressionSave() const { return *_userProgressionSave; }
  Metagame::LevelAttemptData& LevelAttemptData() const { return *_levelAttemptData; }
  InventoryManager& GetInventoryManager() const { return *_inventory; }
  Metagame::WinningStreakController& WinningStreakController() const { return *_winningStreak; }
  Metagame::TutorialData& TutorialData() const { return *_tutorialData; }
  Metagame::PlayerProfileData& PlayerProfileData() const { return *_playerProfile; }
  Metagame::WelcomeBackBonusController& WelcomeBackBonusController() const { return *_welcomeBack; }
  const Engine::Ref<ILoomwickView>& View() const { return _view; }  // absent before Initialize

  // --- which level (DataManagerFlow.cpp, as all of the flow) ---
  int GlobalLevelIndex() const;                // the number of the level to play, from 1
  int CurrentLevelIndexInProgression() const;  // of the open level, else of the next one
  const LevelRuntimeInformation& GetLevelInformationForCurrentLevel() const { return _nextLevelInformation; }
  virtual std::optional<int> GetLevelDefaultTimeDuration(int levelNumber);
  virtual bool IsEndless() const = 0;
  GameFlowState CurrentState() const;  // None before Initialize
  bool LevelIsActive() const { return _levelIsActive; }
  // None between levels.
  const std::shared_ptr<Metagame::LevelRuntimeData>& CurrentLevelRuntimeData() const { return _level; }

  // --- the flow: a step that may not follow the last one is reported and does nothing ---
  // Asks for a life and offers the boosters first. No game mode: the normal one.
  void OpenLevel(bool isRestart = false, std::shared_ptr<IGameMode> gameMode = nullptr);
  virtual void OnLevelWon();
  virtual void OnLevelLost(LoseType loseType = LoseType::NoMoreMoves);
  void OnLevelVisualyCompleted();  // leads to the results or to the revive offer
  void ReturnToHomeScreen();       // the first levels lead straight into the next one instead
  void ContinueToNextLevel();
  void AbandonAndReplayLevel();  // at the full cost of giving up
  void ShowPauseGamePanel();
  void ShowRestartPanel(bool skipFirstPage = false, Action onContinueCallback = {});
  void ManualRestartTransition();  // the level stands still for a panel of the game's own
  void ManualContinueGame() { ContinueGame(); }
  void OnTutorialBecomesActive() { StopLevelTimer(); }
  void OnTutorialBecomesInactive() { StartLevelTimer(); }

  // --- within the open level ---
  void IncreaseTimer(int seconds);
  void DecreaseTimer(int seconds);
  void UpdateNoMoreMovesRewardedVideoAvailable();
  void UpdateTimeIsUpRewardedVideoAvailable();
  void UpdatePowerUpCount(const std::string& key);
  void OnCollectCollectable(const CollectableData& collectable, int amount);
  int GetCollectedCollectableAmount(const CollectableData& collectable) const;
  int GetGroupCollectedCollectableAmount(const CollectableData& collectable) const;

  // --- what the player has (DataManagerItems.cpp) ---
  // For icons, texts and tutorials of items ask the inventory.
  int GetInventoryAmountOf(const std::string& key) const;
  bool GetUnlimitedStateOf(const std::string& key) const;
  Engine::Ref<BaseTimerController> GetUnlimitedTimerOf(const std::string& key) const;
  std::string GetConstantItemKey(const std::string& id) const;
  void InvokeItemChangedEvent(const std::string& id);
  int LivesCount() const;
  bool HasUnlimitedLives() const;
  bool LivesAllowPlay() const;
  Engine::Ref<BaseTimerController> LivesTimer() const;
  Engine::Ref<BaseTimerController> UnlimitedLivesTimer() const;
  bool IsWinningStreakActive() const;
  int GetCurrentWinningStreak() const;
  void ResetStreak();

  bool RefillLives();  // short of coins: the store opens instead
  void GetLifeFromLivesBank(int amount);
  bool BuyRevive(int coinsRequired);
  void BuyItem(const PowerUpPriceSettings& pack);  // the caller has counted the coins
  // For money; LwkMarket says what the callbacks, which get the product's id, can count on.
  bool PurchaseProduct(const std::string& productId, const std::string& origin, const std::string& storeType,
                       Engine::Callback<const std::string&> onPurchased,
                       Engine::Callback<const std::string&> onFailed,
                       const std::vector<BaseReward>& goods = {});
  void BuyItemFromStore(const std::string& key, int amount, bool notifyListeners = true);
  void BuyUnlimitedItemFromStore(const std::string& key, int minutes, bool notifyListeners = true);
  // Coins come quietly unless asked: their flight updates the counter when they land.
  void UpdateUserInventoryFromReward(const BaseReward& reward, bool updateCoinsAmountOnUI = false);
  void UpdateUserInventoryFromRewards(const std::vector<BaseReward>& rewards,
                                      bool updateCoinsAmountOnUI = false);
  void OnPowerUpsBought(const BaseReward& reward);
  void OpenCompactStore(Store::StoreOpenOrigin origin, bool isExpand = false, bool stopLevelTimer = false);

  // --- power-ups (DataManagerPowerUps.cpp): what can't be paid pauses the level and opens a store ---
  bool TryToConsumeInventoryItem(const std::string& key, int amount);
  void UsePowerUp(const std::string& id, Action onCanConsumePowerUp = {}, const GameAudioClip& sound = {});
  void UsePowerUp1WithCoins(const std::string& id, int coins, Action onCanConsumePowerUp,
                            Store::StoreOpenOrigin origin, const GameAudioClip& sound = {});
  void UsePowerUpWIthRewardedVideo(const std::string& id, const std::string& origin, Action onRewardUser = {},
                                   Action onAdCancelled = {}, Action onPreShowRewarded = {},
                                   bool showWaitPopupIfRewardUnavailable = true,
                                   const GameAudioClip& sound = {});
  void UseFreezePowerUp(Action onCanConsumePowerUp = {});
  bool MayUse(const std::string& powerUp) const;  // whether it would do anything now
  void ShowRewardedVideoForPowerUp(bool showWaitPopupIfRewardUnavailable, Action onRewardUser,
                                   Action onAdCancelled, const std::string& origin,
                                   Action onPreShowRewarded = {});

  // --- analytics and skill (DataManagerReports.cpp) ---
  virtual std::string GetProgressionIdForAnalytics() const { return "base"; }
  const std::vector<LevelDataForSkill>& LevelDataForSkillCategorization() const { return _skillLevels; }
  void UpdateSkillDataFromCloud(std::vector<LevelDataForSkill> levels, float totalCompletionTime,
                                bool calculated);
  void SetSkillCategorizationUserProperty();
  void SetCustomUserEngagement(const std::string& engagement);
  void OnWatchRewardedVideo();
  Engine::DateTime GetLastTimeRewardedVideoWasWatched() const;

  // --- for testers ---
  virtual void DebugSetGlobalLevelIndex(int levelNumber);  // not saved
  virtual std::string DebugGetLevelName() const = 0;
  void DebugTransitionToState(GameFlowState state);
  void DebugChangeInventoryItemAmount(const std::string& key, int delta);
  void DebugChangeUnlimitedItemState(const std::string& key, Engine::TimeSpan time);

 protected:
  virtual Engine::Task<void> LoadProgressionData() = 0;
  virtual LevelRuntimeInformation GetLevelInformation(int levelNumber, IGameMode& gameMode) = 0;

 private:
  // --- start ---
  void MakePlayerRecords();
  void MakeMidGameBreak();
  void MakeMarket();
  void PunishLevelLeftOpen();
  void Subscribe();

  // --- flow ---
  bool MoveTo(GameFlowState state);
  Metagame::LevelRuntimeData& Level() const;  // NullReferenceError between levels

  void SetLevelIsActive(bool active);
  void OfferLevel(bool isRestart, std::shared_ptr<IGameMode> gameMode, Action onNotOpened);
  void OpenLevelInternal(std::shared_ptr<IGameMode> gameMode, bool isRestart);
  std::shared_ptr<GameplayTimer> CreateGameplayTimer();
  std::vector<CollectableData> DefaultLevelCollectablesDataList(int levelNumber);
  bool TakeBooster(const std::string& key);
  void StartLevel();
  bool AwaitsResults() const;
  void StartLevelTimer();
  void StopLevelTimer();
  void PauseGame();
  void ContinueGame();
  void OnTimeRunsOut();
  void IncreaseGlobalLevelIndex();
  void AnnounceWin(int stars);
  void ShowResultsPanel();
  void ShowRevivePanel();
  void Revive(bool usingCoins, bool userInitiallyPressedCloseOnRevive);
  void OnReviveVisualyCompleted();
  bool AbandonLevel();
  void OnLevelAbandoned();
  void ResetStreakAndReductLife(bool costsALife);
  bool CloseLevel();

  // --- items and power-ups ---
  static bool IsAdFunded();
  bool QuittingCostsALife() const;
  void SpendCoins(int coins);
  bool TryToSpendCoins(int coins);
  void ApplyPaidPowerUp(const std::string& id, const Action& onPaid, const GameAudioClip& sound);

  // --- reports ---
  void SendLevelStartAnalytics();
  void SendLevelEndAnalytics(const std::string& endReason);
  void TrackSkill();
  Engine::Routine SetSkillCategorizationUserPropertyAsync();

  std::unique_ptr<UserData::Data> _userProgressionSave;
  std::unique_ptr<Metagame::LevelAttemptData> _levelAttemptData;
  std::unique_ptr<InventoryManager> _inventory;
  std::unique_ptr<Metagame::WinningStreakController> _winningStreak;
  std::unique_ptr<Metagame::TutorialData> _tutorialData;
  std::unique_ptr<Metagame::PlayerProfileData> _playerProfile;
  std::unique_ptr<Metagame::WelcomeBackBonusController> _welcomeBack;
  std::unique_ptr<Store::LwkMarket> _market;
  std::unique_ptr<GameFlowStateMachine> _stateMachine;
  std::unique_ptr<Ads::InterstitialMidGameController> _midGameBreak;
  std::vector<LevelDataForSkill> _skillLevels;

  Engine::Ref<ILoomwickView> _view;
  std::shared_ptr<IGameMode> _normalGameMode, _currentGameMode;
  std::shared_ptr<Metagame::LevelRuntimeData> _level;
  LevelRuntimeInformation _nextLevelInformation;
  bool _levelIsActive = false;
  bool _firstLaunch = false;
};

}  // namespace Metagame
