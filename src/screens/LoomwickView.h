/*
 * Declares the one object through which other code reaches the screens around a level. A call ends
 * in a panel that is either a public reference or a private one filled from a template while Start
 * runs. Start therefore fixes the order: panels, then stores, then the challenges, which are
 * handed the button managers of those panels. The member templates wrap the plain calls that add a
 * button, notch or footer, and give back the made part as the type that the caller names.
 */
#pragma once

#include <vector>

#include "engine/flow/Task.h"
#include "engine/storage/Record.h"
#include "metagame/ILoomwickView.h"
#include "metagame/rewards/AnimationOrigin.h"
#include "presentation/common/SingletonMonoBehaviourWithGet.h"
#include "presentation/shared/ChallengeButtonPlacement.h"
#include "presentation/shared/RewardsScreenOrigin.h"
#include "screens/booster/BoosterPanel.h"
#include "screens/chest/NextWeeklyReward.h"
#include "screens/chest/RewardAnimationCanvasActions.h"

namespace Engine {
class Rectangle;
}
namespace Metagame {
class Challenges;
}
namespace Presentation {
class HapticsManager;
class LwkAudioManager;
class SettingsBooleanEntry;
}  // namespace Presentation
namespace Quillon::CrossPromotion {
class UiMiniStoreIconsPanel;
}
namespace Store {
class ConsumablesStorePanel;
class FullScreenStorePanel;
}  // namespace Store

namespace Screens {

// Names are enough for types that are only held in a Ref or passed by reference or pointer.
// BoosterPanel is included in full because inline members below call it.
class APlayButton;
class AResultsPanel;
class ARevivePanel;
class ButtonScreenManager;
class CompactStorePopupPanel;
class HomeScreenPanel;
class LevelFailedLivesPanel;
class LivesPanel;
class LookingForRewardedPanel;
class PausePanel;
class RestartPanel;
class RewardAnimationCanvas;
class RewardView;
class WeeklyRewardAnimationCanvas;

// Owns the screens around a level and is everybody's way to them; each brings its own canvas and order. One
// source file a topic: start and settings, panels, stores.
class LoomwickView final : public Presentation::SingletonMonoBehaviourWithGet<LoomwickView>,
                           public Metagame::ILoomwickView {
 public:
  // Needed as early as OnEnable, like hapticsManager, since the stored switches are applied there.
  Engine::Ref<Presentation::LwkAudioManager> audioManagerBase;
  Engine::Ref<Presentation::HapticsManager> hapticsManager;
  // Start initializes it before it makes the other panels; the calls that give a home button or
  // manager go through it.
  Engine::Ref<HomeScreenPanel> homeScreenPanel;
  // May be absent, in a game that has no booster panel.
  Engine::Ref<BoosterPanel> boosterPanel;
  Engine::Ref<LivesPanel> livesPanel;
  // Optional: OnCreate links its opening and closing to the settings only when it is there.
  Engine::Ref<Quillon::CrossPromotion::UiMiniStoreIconsPanel> miniStore;
  Engine::Ref<Store::ConsumablesStorePanel> consumablesStorePanel;
  Engine::Ref<RewardAnimationCanvas> rewardAnimationCanvas;
  Engine::Ref<WeeklyRewardAnimationCanvas> weeklyRewardAnimationCanvas;
  // Start waits for these to initialize before gameplay may proceed.
  Engine::Ref<Metagame::Challenges> challenges;
  // The stored switches; OnEnable and the cloud data both read them from here.
  Engine::Record<Presentation::SettingsBooleanEntry> music, sound, vibration;

  // --- start and settings (LoomwickView.cpp) ---
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnStart() override;
  // False until Start has waited for the challenges; once true it stays so.
  bool CanProceedToGameplay() const override { return _canProceedToGameplay; }
  // The reference is tested first, so without a booster panel the answer is false.
  bool BoostersAreOnOffer() const override { return boosterPanel && boosterPanel->IsOnOffer(); }
  void EnableTimeCheckingOnChallenges(bool enable) override;
  void SetMusic(bool on);
  void SetSounds(bool on);
  void SetVibration(bool on);
  void UpdateSettingsFromCloudData(bool musicEnabled, bool soundEnabled, bool vibrationEnabled) override;
  Switches GetSettingsForCloudData() const override;

  // --- panels (LoomwickViewPanels.cpp) ---
  void OpenHomeScreen() override;
  void ShowBoosterPanel(int globalLevelIndex, bool isWinningStreakActive, int currentWinningStreak,
                        Action openLevel, Action onClosedWithoutPlaying) override;
  void ShowPausePanel(const Metagame::LevelRuntimeData& levelRuntimeData, Action onContinueLevel,
                      Action onLevelAbandoned) override;
  // Needs a restart panel template in the prefab factory, as the panel is not made without one.
  void ShowRestartPanel(const Metagame::LevelRuntimeData& levelRuntimeData, Action onContinueLevel,
                        Action onRestartLevel, bool skipFirstPage) override;
  void ShowRevivePanel(const Metagame::LevelRuntimeData& levelRuntimeData, ReviveAction onRevive,
                       Action onAbandon) override;
  // Only for a game with lives enabled, because MakePanels makes this panel only then.
  void ShowLevelFailedLivesPanel(bool hasUnlimitedLives, int livesCount, Action onPlayLevel,
                                 Action onReturnToHome) override;
  // Like OpenHomeScreen, this turns the time checks of the challenges on.
  void ShowResultsPanel(const Metagame::LevelRuntimeData& levelRuntimeData,
                        Action onResultsPanelClosed) override;
  void ShowGetMoreLivesPopup() override;
  // Goes straight to livesPanel, whereas ShowGetMoreLivesPopup asks the home screen.
  void OpenGetMoreLivesPopup();
  void ShowLivesPanel(Action onLivesRefilled, Action onPopupClosed) override;
  void UpdateTopHudCoinsAndLives() override;
  void ForceOpenHomeScreen(Action onBeforeOpen);
  void ForceCloseHomeScreen(Action onBeforeClose, Action onAfterClose, float hideSpeed);
  void ForceCloseResults();
  // Also decides where a chest's rewards go: to the home screen when this is false, even if the
  // results are open.
  bool ResultsSupportsChallengeButtons() const;
  // Only Results and Home have an animation. Another origin is logged as an error and gives a
  // finished task, so a caller that awaits it simply goes on.
  Engine::Task<void> AnimateRewards(const std::vector<Metagame::BaseReward>& rewards,
                                    Presentation::RewardsScreenOrigin origin) override;
  // Opens a chest with rewards that the caller has granted. Gives them as the player got them, with what the
  // chest added and doubled; none when the origin has no chest.
  Engine::Task<Metagame::Rewards> ShowChestAnimation(Metagame::AnimationOrigin origin,
                                                     Metagame::Rewards rewards,
                                                     bool sendRewardsToHomeScreenAnimation,
                                                     Engine::Ref<Engine::Rectangle> chestIconTransform = {},
                                                     RewardAnimationCanvasActions actions = {});
  // Gives the view that takes the place of the current one; absent when no reward follows.
  Engine::Task<Engine::Ref<Screens::RewardView>> ShowWeeklyAnimation(Screens::RewardView& currentRewardObject,
                                                                     Engine::SceneObject& parentObject,
                                                                     NextWeeklyReward nextReward);
  void OpenLivesBank();
  APlayButton& GetHomePlayButton() const;
  ButtonScreenManager& GetHomeButtonScreenManager() const;
  Engine::SceneObject& AddButtonToHome(const Engine::ObjectTemplate& button,
                                       Presentation::ChallengeHomeButtonPlacement placement);
  template <class T>
  T& AddButtonToHome(const Engine::ObjectTemplate& button,
                     Presentation::ChallengeHomeButtonPlacement placement) {
    // T cannot be deduced from these arguments, so this picks the overload that is no template and
    // does not call itself.
    return AddButtonToHome(button, placement).Need<T>();
  }
  // Both give nullptr in a game without the booster panel, or without a template.
  template <class T, class Controller>
  T* AddNotchToBoosterPanel(const Engine::ObjectTemplate& notchPrefab, Controller& controller) {
    // The check comes first, so boosterPanel is not touched when the feature is off or the
    // template is empty.
    return FitsBoosterPanel(notchPrefab) ? &boosterPanel->AddProgressNotch<T>(notchPrefab, controller)
                                         : nullptr;
  }
  // T has to be named by the caller, while Controller follows from the argument.
  template <class T, class Controller>
  T* AddFooterToBoosterPanel(const Engine::ObjectTemplate& footerPrefab, Controller& controller) {
    return FitsBoosterPanel(footerPrefab) ? &boosterPanel->AddFooter<T>(footerPrefab, controller) : nullptr;
  }
  // These give nullptr unless the results support challenge buttons.
  ButtonScreenManager* GetResultsButtonScreenManager() const;
  Engine::SceneObject* AddButtonToResults(const Engine::ObjectTemplate& button,
                                          Presentation::ChallengeResultsButtonPlacement placement);
  template <class T>
  T* AddButtonToResults(const Engine::ObjectTemplate& button,
                        Presentation::ChallengeResultsButtonPlacement placement) {
    Engine::SceneObject* made = AddButtonToResults(button, placement);
    // Passes a nullptr on, as there is no object to look for a T on.
    return made ? &made->Need<T>() : nullptr;
  }
  // The template's root is a IWhatYouWillLosePage.
  void AddWhatYouLosePageToPausePanel(const Engine::ObjectTemplate& pagePrefab);
  // An empty template is skipped, here and for the pause panel, so callers need no test of their
  // own.
  void AddWhatYouLosePageToRevivePanel(const Engine::ObjectTemplate& pagePrefab);

  // --- stores (LoomwickViewStores.cpp) ---
  void OpenStore(Store::StoreOpenOrigin origin);
  // OpenStore comes here too, expanded and without a callback, when the store's page is out of
  // sight.
  void OpenCompactStore(Store::StoreOpenOrigin origin, bool isExpand, Action onCloseCallback) override;
  void OpenConsumablesStore(const std::string& itemKey, Action onClose) override;
  void ShowWaitForRewardedPopup(Action showRewardedVideoAction, Action resumeLevelTimerAction) override;

 private:
  // Run once by OnStart, which does not wait for it.
  Engine::Task<void> Start();
  void MakePanels();
  // Asks the feature switch and the template, not the boosterPanel reference; the feature must
  // therefore be on only where that reference is set.
  static bool FitsBoosterPanel(const Engine::ObjectTemplate& what);
  void MakeStores();
  Engine::Task<void> StartChallenges();
  Presentation::RewardsScreenOrigin DestinationOfRewards() const;

  // This and the panels below are empty until Start has made them.
  Engine::Ref<AResultsPanel> _resultsPanel;
  Engine::Ref<ARevivePanel> _revivePanel;
  Engine::Ref<PausePanel> _pausePanel;
  // Stays empty when the factory has no template for it.
  Engine::Ref<RestartPanel> _restartPanel;
  // Stays empty when lives are not enabled.
  Engine::Ref<LevelFailedLivesPanel> _levelFailedLivesPanel;
  Engine::Ref<CompactStorePopupPanel> _compactStorePanel;
  Engine::Ref<LookingForRewardedPanel> _lookingForRewardedPanel;
  Engine::Ref<Store::FullScreenStorePanel> _fullScreenStorePanel;  // only without the footer
  bool _canProceedToGameplay = false;
};

}  // namespace Screens
