/*
 * Makes the panels around a level and passes requests on to them. MakePanels runs once from Start
 * and fills the private references; most other methods hand their arguments and callbacks straight
 * to one panel, so the behaviour behind them lives there. What is decided here is small: which
 * panels a game has, when the challenges check the time, and whether rewards fly to the results or
 * to the home screen. Methods that use a made panel must not be called before MakePanels.
 */
#include "framework/Debug.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/config/PrefabFactory.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/rewards/BaseReward.h"
#include "metagame/streak/WinningStreakConfiguration.h"
#include "screens/LoomwickView.h"
#include "screens/booster/BoosterPanel.h"
#include "screens/chest/RewardAnimationCanvas.h"
#include "screens/chest/WeeklyRewardAnimationCanvas.h"
#include "screens/economy/RewardView.h"
#include "screens/home/ButtonScreenManager.h"
#include "screens/home/FooterController.h"
#include "screens/home/HomeScreenPanel.h"
#include "screens/lives/LevelFailedLivesPanel.h"
#include "screens/lives/LivesPanel.h"
#include "screens/pause/PausePanel.h"
#include "screens/pause/RestartPanel.h"
#include "screens/results/AResultsPanel.h"
#include "screens/revive/ARevivePanel.h"

namespace Screens {

using Engine::Instantiate;
using Presentation::RewardsScreenOrigin;

// The results, revive and pause panels are made for every game; the others depend on a template or
// a feature, and their references stay empty otherwise.
void LoomwickView::MakePanels() {
  const Metagame::PrefabFactory& prefabs = *Metagame::GameConfiguration::Get().Prefabs;
  _resultsPanel = Instantiate<AResultsPanel>(prefabs.resultsPanelPrefab);
  _revivePanel = Instantiate<ARevivePanel>(prefabs.revivePanelPrefab);
  _pausePanel = Instantiate<PausePanel>(prefabs.pausePanelPrefab);
  if (prefabs.restartPanelPrefab) {
    // The panel is looked up among the children of what was made, so the template's root may be a
    // mere holder.
    _restartPanel = Instantiate(prefabs.restartPanelPrefab).GetInChildren<RestartPanel>();
  }
  const Metagame::WinningStreakConfiguration& streak =
      *Metagame::GameConfiguration::Get().WinningStreakConfig;
  // Either popup may be missing from the streak configuration. No reference is kept here to the
  // ones that are made.
  for (const auto& popup : {streak.winningStreakActivationPanelPrefab, streak.winningStreakInfoPanelPrefab}) {
    if (popup) Instantiate(popup);
  }
  // ShowLevelFailedLivesPanel relies on this, so it must be called only in a game with lives.
  if (Metagame::GameFeatures::LivesEnabled()) {
    _levelFailedLivesPanel = Instantiate<LevelFailedLivesPanel>(prefabs.levelFailedLivesPanelPrefab);
  }
}

// The time checks are on before the event manager is asked to open the screen.
void LoomwickView::OpenHomeScreen() {
  EnableTimeCheckingOnChallenges(true);
  Metagame::LoomwickEventsManager::Get()->OpenHomeScreen(this);
}

void LoomwickView::ShowBoosterPanel(int globalLevelIndex, bool isWinningStreakActive,
                                    int currentWinningStreak, Action openLevel,
                                    Action onClosedWithoutPlaying) {
  boosterPanel->Show(globalLevelIndex, isWinningStreakActive, currentWinningStreak, openLevel,
                     onClosedWithoutPlaying);
}

void LoomwickView::ShowPausePanel(const Metagame::LevelRuntimeData& levelRuntimeData, Action onContinueLevel,
                                  Action onLevelAbandoned) {
  _pausePanel->Show(levelRuntimeData, onContinueLevel, onLevelAbandoned);
}

// Uses the optional panel: the prefab factory must have a restart template.
void LoomwickView::ShowRestartPanel(const Metagame::LevelRuntimeData& levelRuntimeData,
                                    Action onContinueLevel, Action onRestartLevel, bool skipFirstPage) {
  _restartPanel->Show(levelRuntimeData, onContinueLevel, onRestartLevel, skipFirstPage);
}

void LoomwickView::ShowRevivePanel(const Metagame::LevelRuntimeData& levelRuntimeData, ReviveAction onRevive,
                                   Action onAbandon) {
  _revivePanel->Show(levelRuntimeData, onRevive, onAbandon);
}

void LoomwickView::ShowLevelFailedLivesPanel(bool hasUnlimitedLives, int livesCount, Action onPlayLevel,
                                             Action onReturnToHome) {
  _levelFailedLivesPanel->Show(hasUnlimitedLives, livesCount, onPlayLevel, onReturnToHome);
}

// The time checks go on before the panel shows, as they do on the way to the home screen.
void LoomwickView::ShowResultsPanel(const Metagame::LevelRuntimeData& levelRuntimeData,
                                    Action onResultsPanelClosed) {
  EnableTimeCheckingOnChallenges(true);
  _resultsPanel->Show(levelRuntimeData, onResultsPanelClosed);
}

void LoomwickView::ShowGetMoreLivesPopup() {
  homeScreenPanel->OnClickMoreLivesPopup();
}

void LoomwickView::OpenGetMoreLivesPopup() {
  livesPanel->EnablePanel(false);
}

void LoomwickView::ShowLivesPanel(Action onLivesRefilled, Action onPopupClosed) {
  livesPanel->Show(onLivesRefilled, onPopupClosed);
}

void LoomwickView::UpdateTopHudCoinsAndLives() {
  homeScreenPanel->UpdateTopHudCoinsAndLives();
}

void LoomwickView::OpenLivesBank() {
  homeScreenPanel->footerController->GoToLives(true);
}

APlayButton& LoomwickView::GetHomePlayButton() const {
  return homeScreenPanel->HomePlayButton();
}

// Used by Start to tell the buttons that they are ready, and by StartChallenges as the place for
// the challenges' home buttons.
ButtonScreenManager& LoomwickView::GetHomeButtonScreenManager() const {
  return homeScreenPanel->HomeButtonScreenManager();
}

Engine::SceneObject& LoomwickView::AddButtonToHome(const Engine::ObjectTemplate& button,
                                                   Presentation::ChallengeHomeButtonPlacement placement) {
  return homeScreenPanel->AddButtonToHome(button, placement);
}

// The answer may be nullptr, which Start tests for; the panel itself must have been made already.
ButtonScreenManager* LoomwickView::GetResultsButtonScreenManager() const {
  return _resultsPanel->resultsButtonScreenManager.Get();
}

Engine::SceneObject* LoomwickView::AddButtonToResults(
    const Engine::ObjectTemplate& button, Presentation::ChallengeResultsButtonPlacement placement) {
  return _resultsPanel->AddButtonToResults(button, placement);
}

// An event without such a page can pass its empty template, and nothing is added.
void LoomwickView::AddWhatYouLosePageToPausePanel(const Engine::ObjectTemplate& pagePrefab) {
  if (pagePrefab) _pausePanel->AddPageToWhatYouLoseBox(pagePrefab);
}

void LoomwickView::AddWhatYouLosePageToRevivePanel(const Engine::ObjectTemplate& pagePrefab) {
  if (pagePrefab) _revivePanel->AddPageToWhatYouLoseBox(pagePrefab);
}

// Both have to hold: with the feature on, an empty template still gives false, and the callers
// then return nullptr.
bool LoomwickView::FitsBoosterPanel(const Engine::ObjectTemplate& what) {
  return Metagame::GameFeatures::BoosterPanelEnabled() && what;
}

void LoomwickView::ForceOpenHomeScreen(Action onBeforeOpen) {
  homeScreenPanel->ForceOpenPanel(onBeforeOpen);
}

void LoomwickView::ForceCloseHomeScreen(Action onBeforeClose, Action onAfterClose, float hideSpeed) {
  homeScreenPanel->ForceClosePanel(onBeforeClose, onAfterClose, hideSpeed);
}

void LoomwickView::ForceCloseResults() {
  _resultsPanel->ForceCloseResults();
}

bool LoomwickView::ResultsSupportsChallengeButtons() const {
  return _resultsPanel->supportsChallengeButtons;
}

// Open results are not enough. If they do not support challenge buttons, the rewards go to the
// home screen, just as they do when the results are closed.
RewardsScreenOrigin LoomwickView::DestinationOfRewards() const {
  const bool atResults = _resultsPanel->IsOpen() && ResultsSupportsChallengeButtons();
  return atResults ? RewardsScreenOrigin::Results : RewardsScreenOrigin::Home;
}

// Not a coroutine itself: it picks the panel at once and hands that panel's own task to the
// caller.
Engine::Task<void> LoomwickView::AnimateRewards(const std::vector<Metagame::BaseReward>& rewards,
                                                RewardsScreenOrigin origin) {
  if (origin == RewardsScreenOrigin::Results) return _resultsPanel->OnReceiveRewardAnimation(rewards);
  if (origin == RewardsScreenOrigin::Home) return homeScreenPanel->OnReceiveRewardAnimation(rewards, true);
  Quillon::Debug::LogError("Requested animation for rewards from an unknown origin");
  // A finished task instead of an exception lets a sequence that awaits this carry on after the
  // log entry.
  return Engine::Task<void>::Finished();
}

// A coroutine, so the arguments taken by value are kept in its frame while it waits for the chest.
Engine::Task<Metagame::Rewards> LoomwickView::ShowChestAnimation(
    Metagame::AnimationOrigin origin, Metagame::Rewards rewards, bool sendRewardsToHomeScreenAnimation,
    Engine::Ref<Engine::Rectangle> chestIconTransform, RewardAnimationCanvasActions actions) {
  const auto adjusted =
      co_await rewardAnimationCanvas->ShowChestAnimation(origin, rewards, chestIconTransform, actions);
  // No adjusted rewards means that no chest was shown; the caller gets an empty set and nothing
  // flies to a panel.
  if (!adjusted) co_return Metagame::Rewards();
  // The destination is worked out only now, after the chest: results that closed while it played
  // send the rewards to the home screen. The await also holds the answer back until they have
  // arrived.
  if (sendRewardsToHomeScreenAnimation) co_await AnimateRewards(*adjusted, DestinationOfRewards());
  // The caller must use this set rather than the one it passed in, as the chest may have added to
  // it or doubled it.
  co_return *adjusted;
}

Engine::Task<Engine::Ref<Screens::RewardView>> LoomwickView::ShowWeeklyAnimation(
    Screens::RewardView& currentRewardObject, Engine::SceneObject& parentObject,
    NextWeeklyReward nextReward) {
  // The reward is moved on, since this method has its own copy and no further use for it.
  return weeklyRewardAnimationCanvas->ShowAnimation(currentRewardObject, parentObject, std::move(nextReward));
}

}  // namespace Screens
