/*
 * Runs the dispatch of the home screen: one coroutine takes six steps in turn, from the weekly
 * banner to the last popups, and holds an input lock meanwhile. It starts after the fade or from
 * OnLateNews, and _dispatchStarted keeps a second one from running beside it. Between steps it
 * looks at _leaving and IsDestroyed(), since a step can take long and the screen may be gone by
 * then.
 */
#include "engine/flow/Waits.h"
#include "engine/storage/Preferences.h"
#include "framework/Debug.h"
#include "framework/Guarded.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/popups/PopupManager.h"
#include "metagame/streak/WinningStreakController.h"
#include "metagame/tutorial/TutorialStep.h"
#include "screens/flights/RewardFlight.h"
#include "screens/home/APlayButton.h"
#include "screens/home/ButtonAnimations.h"
#include "screens/home/ButtonScreenManager.h"
#include "screens/home/HomeScreenPanel.h"
#include "screens/home/IWeeklyAnimation.h"

namespace Screens {

using namespace Engine;
using namespace Metagame;
using Presentation::RewardsScreenOrigin;
using Quillon::Guarded;

namespace {

void ReportStep(const std::string& noText, const std::exception& error) {
  Quillon::Debug::LogException(error);
  Quillon::ReportFailure(noText, error);
}

// Whatever fails, the player gets to the play button.
Task<void> GuardedStep(Task<void> step) {
  // An exception ends just its own step: it goes to ReportStep, and the loop takes the next one.
  return Guarded("", std::move(step), ReportStep);
}

}  // namespace

Task<void> HomeScreenPanel::TryDispatchFirst() {
  co_await DispatchAfterShowPanel();
  // Stays false if Hide came during the dispatch, so that news can't start another on a screen
  // that was left.
  _panelIsEnabled = !_leaving;
}

// During a dispatch, as while one of its windows is open, it is kept for later.
void HomeScreenPanel::OnLateNews() {
  // With a dispatch running, the call below returns at once and the running loop reads this flag.
  _newsHasCome = _dispatchStarted;
  if (_panelIsEnabled && IsOpen()) DispatchAfterShowPanel(true).Detach();
}

// It may come long after the time has settled without it.
void HomeScreenPanel::ChangeConnectivityStatus(bool connected) {
  if (connected) OnLateNews();
}

// A disk may fill while the player stays here, who must hear of it now.
void HomeScreenPanel::Update() {
  const bool savingWorks = Preferences::ReachDisk();
  // Asked at each update, so just a change counts as news. As _savingWorks begins true, a disk
  // that fails from the start counts too.
  if (savingWorks == _savingWorks) return;
  _savingWorks = savingWorks;
  OnLateNews();
}

Task<void> HomeScreenPanel::DispatchAfterShowPanel(bool byTheClock) {
  using Self = HomeScreenPanel;
  static constexpr Task<void> (Self::*Steps[])() = {&Self::AnimateWeekly,     &Self::AnimateTogether,
                                                    &Self::ShowFirstPopups,   &Self::AnimateAutoRewards,
                                                    &Self::AnimatePlayButton, &Self::ShowLastPopups};

  // The exchange gives the old value: the first caller sees false and goes on, a later one leaves
  // before it touches the lock.
  if (std::exchange(_dispatchStarted, true)) co_return;
  _dispatchLock.emplace();
  do {
    if (byTheClock) co_await NextFrame();  // the events hear of hour, day and online time after this screen
    if (IsDestroyed()) co_return;
    // Cleared after the wait and before the steps: news from that frame is covered by this round,
    // news during a step asks for another.
    _newsHasCome = false;
    homeButtonScreenManager->RefreshSideViews();
    for (const auto step : Steps) {
      if (!_leaving) co_await GuardedStep((this->*step)());  // a popup may have started a level
      if (IsDestroyed()) co_return;
    }
    // A repeat waits a frame as well. If news comes in step three, steps four to six still run,
    // then all six again.
    byTheClock = _newsHasCome;
  } while (byTheClock && !_leaving);
  _dispatchStarted = false;
  _dispatchLock.reset();
}

Task<void> HomeScreenPanel::AnimateWeekly() {
  if (!_weeklyChallengeHomeBanner) co_return;
  const std::optional<BaseReward> reward = co_await _weeklyChallengeHomeBanner->WeeklyAnimation(true);
  if (reward && !reward->RewardContents.empty()) co_await OnReceiveRewardAnimation(Rewards(1, *reward), true);
}

Task<void> HomeScreenPanel::AnimateTogether() {
  return AnimateAllTogether(_concurrentAnimButtonsHome, "", ReportStep);
}

Task<void> HomeScreenPanel::ShowFirstPopups() {
  co_await Metagame::PopupManager::Instance().InitialisePopupOrder(false, RewardsScreenOrigin::Home);
}

Task<void> HomeScreenPanel::AnimateAutoRewards() {
  return AnimateRewardsInTurn(_autoRewardAnimations, "", ReportStep);
}

Task<void> HomeScreenPanel::AnimatePlayButton() {
  co_await _homePlayButton->AnimationAfterShow();
}

Task<void> HomeScreenPanel::ShowLastPopups() {
  // Queued before the popups are ordered below, so that it can be among them.
  if (DataManager::Get()->WinningStreakController().StreakInfoTutorialStep().IsTutorialStepRunning) {
    LoomwickEventsManager::Get()->AddWinningStreakActivationPopupToQueue(this);
  }
  co_await Metagame::PopupManager::Instance().InitialisePopupOrder(true, RewardsScreenOrigin::Home);
}

Task<void> HomeScreenPanel::OnReceiveRewardAnimation(Rewards rewardsEarned, bool handleInput) {
  // Held until the flight is over, even if that throws. Without handleInput the input stays as the
  // caller has it.
  std::optional<InputLock> lock;
  if (handleInput) lock.emplace();
  co_await FlyRewards(std::move(rewardsEarned), {.origin = RewardsScreenOrigin::Home,
                                                 .coinItemId = coinItemId,
                                                 .flyingItemIds = boostersAndPowerUpsItemIds,
                                                 .coinsSpawn = rewardsEarnedSpawn,
                                                 .playButton = _homePlayButton->RewardAnimationParticles()});
}

void HomeScreenPanel::FollowInputLock() {
  // Both lock events lead here, so the state is read from InputLock and not taken from the event.
  blockerForAnimations->SetActive(InputLock::IsOn());
  _homePlayButton->SetInteractable(!InputLock::IsOn());
}

}  // namespace Screens
