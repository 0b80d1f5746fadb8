#pragma once

#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/flow/Task.h"
#include "presentation/shared/RewardsScreenOrigin.h"

namespace Store {
enum class StoreOpenOrigin;
}

namespace Metagame {

class LevelRuntimeData;
struct BaseReward;

// The screens around a level, as the level flow asks for them. Each hands the player's choice back through
// one of its callbacks.
class ILoomwickView {
 public:
  using Action = Engine::Callback<>;
  // Paid with coins, and: the player had first pressed close.
  using ReviveAction = Engine::Callback<bool, bool>;

  virtual ~ILoomwickView() = default;

  virtual bool CanProceedToGameplay() const = 0;
  virtual void ShowResultsPanel(const LevelRuntimeData& levelRuntimeData, Action onResultsPanelClosed) = 0;
  virtual void ShowRevivePanel(const LevelRuntimeData& levelRuntimeData, ReviveAction onRevive,
                               Action onAbandon) = 0;
  virtual void ShowRestartPanel(const LevelRuntimeData& levelRuntimeData, Action onContinueLevel,
                                Action onRestartLevel, bool skipFirstPage) = 0;
  virtual void ShowPausePanel(const LevelRuntimeData& levelRuntimeData, Action onContinueLevel,
                              Action onLevelAbandoned) = 0;
  virtual void ShowLevelFailedLivesPanel(bool hasUnlimitedLives, int livesCount, Action onPlayLevel,
                                         Action onReturnToHome) = 0;
  virtual void OpenHomeScreen() = 0;
  virtual void ShowGetMoreLivesPopup() = 0;
  virtual void ShowLivesPanel(Action onLivesRefilled, Action onPopupClosed) = 0;
  virtual void ShowBoosterPanel(int globalLevelIndex, bool isWinningStreakActive, int currentWinningStreak,
                                Action openLevel, Action onClosedWithoutPlaying) = 0;
  virtual bool BoostersAreOnOffer() const = 0;
  virtual void EnableTimeCheckingOnChallenges(bool enable) = 0;
  virtual void UpdateTopHudCoinsAndLives() = 0;
  // They fly to their targets on that screen.
  virtual Engine::Task<void> AnimateRewards(const std::vector<BaseReward>& rewards,
                                            Presentation::RewardsScreenOrigin origin) = 0;

  // For a player who is short of something.
  virtual void OpenCompactStore(Store::StoreOpenOrigin origin, bool isExpand, Action onCloseCallback) = 0;
  virtual void OpenConsumablesStore(const std::string& itemKey, Action onClose) = 0;
  virtual void ShowWaitForRewardedPopup(Action showRewardedVideoAction, Action resumeLevelTimerAction) = 0;

  // The player's settings, which the saved game in the cloud takes along.
  struct Switches {
    bool music = false, sound = false, vibration = false;
  };
  virtual Switches GetSettingsForCloudData() const = 0;
  virtual void UpdateSettingsFromCloudData(bool musicEnabled, bool soundEnabled, bool vibrationEnabled) = 0;
};

}  // namespace Metagame
