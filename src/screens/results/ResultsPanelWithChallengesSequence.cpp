/*
 * Runs one showing of the results as a chain of coroutines and callbacks. Show resets the elements
 * and opens the panel, AfterShowPanel plays the stars, ShowContent fades the page in, and Dispatch
 * then awaits its steps in a fixed order before it turns the buttons on. IsShowing is asked again
 * after waits, because a popup or a close can end the showing in between. _buttonsOn marks the end
 * of the sequence; news of time or network that comes earlier has to wait for it.
 */
#include <algorithm>

#include "engine/flow/Waits.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "framework/Debug.h"
#include "framework/EventManager.h"
#include "framework/Guarded.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/flow/ResultsScreenFlow.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/popups/PopupManager.h"
#include "metagame/streak/WinningStreakController.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "presentation/shared/IHomeAsynchronousAnimation.h"
#include "screens/flights/RewardFlight.h"
#include "screens/home/ButtonAnimations.h"
#include "screens/home/ButtonScreenManager.h"
#include "screens/home/HomeProgressIndicator.h"
#include "screens/home/IWeeklyAnimation.h"
#include "screens/home/PlayButtonWithStreakCrown.h"
#include "screens/results/ResultsLimitedTimeRewardView.h"
#include "screens/results/ResultsPanelWithChallenges.h"
#include "screens/results/ResultsSpeedUpOnClick.h"
#include "screens/results/StarsScreenAnimator.h"
#include "screens/startup/LoomwickController.h"

// One showing of the results, from the win to the moment at which the player can go on.
namespace Screens {

using namespace Engine;
using namespace Metagame;
using Presentation::RewardsScreenOrigin;
using Quillon::Guarded;

namespace {

// Whatever fails, the player gets to the button.
constexpr const char* ResultsStepFailed = "A step of the results failed";

// Those that are still there; equals keep their order.
template <class Part>
std::vector<Ref<Part>> ByPriority(std::vector<Ref<Part>> parts, int (Part::*priority)() const) {
  // Dead references go first, because the comparison below dereferences each part. The list is a
  // copy, so the caller's own stays as it is.
  std::erase_if(parts, [](const Ref<Part>& part) { return !part; });
  // The lowest number comes first: priorities 2, 1, 2 give the 1, then the two 2s as they stood in
  // the list.
  std::stable_sort(parts.begin(), parts.end(), [=](const Ref<Part>& a, const Ref<Part>& b) {
    return ((*a).*priority)() < ((*b).*priority)();
  });
  return parts;
}

}  // namespace

void ResultsPanelWithChallenges::Show(const Metagame::LevelRuntimeData& levelRuntimeData,
                                      Callback<> onResultsPanelClose) {
  playButton->SetupBeforeShow();
  PrepareElements();
  // Both groups start unseen. AfterShowPanel brings the background back at once, ShowContent fades
  // the results page in after the stars.
  backgroundRawImageCanvasGroup->alpha = resultsScreenCanvasGroup->alpha = 0;
  // Touches stay off until the fade in ShowContent has ended, so the half visible page can't be
  // tapped.
  resultsScreenCanvasGroup->blocksTouches = false;
  ShowThemeOf(levelRuntimeData);
  BeginShowing(levelRuntimeData, std::move(onResultsPanelClose));
  LoomwickEventsManager::Get()->OnDataUpdatedFromCloudEvent.AddOnce(
      this, &ResultsPanelWithChallenges::OnDataUpdatedFromCloud);
  SetButtonsInteractable(false);
  for (const auto& badge :
       {unlimitedStreakRewardView, unlimitedBooster1RewardView, unlimitedBooster2RewardView})
    badge->UpdateState(DataManager::Get()->GetUnlimitedStateOf(badge->inventoryItemKey));

  _goalReachedInterstitial = GameConfiguration::Get().ResultsScreenFlow().showGoalReached;
  // With the celebration on, the normal opening below is skipped, and ShowStars later goes to the
  // content without an interstitial of its own.
  if (_goalReachedInterstitial) return ShowCongratulations().Detach();
  AnnounceOpening();
  ShowPanel(-1, true, {this, [this] {
                         // The panel may have been closed while it was opening; then the stars
                         // must not start.
                         if (IsShowing()) AfterShowPanel(*CurrentLevelRuntimeData);
                       }});
}

void ResultsPanelWithChallenges::PrepareElements() {
  // ShowButtons scales it up again at the end of the sequence.
  closeButton->Object().SetLocalScale(0);
  starsScreenAnimator->SetupBeforeShow();
  resultsButtonScreenManager->SetupBeforeResultsAppear();
  playButton->SetupBeforeResultsAppear();
  // Without a banner, or while it is locked, the whole container is hidden.
  weeklyContainer->Object().SetActive(_weeklyChallengeHomeBanner && _weeklyChallengeHomeBanner->IsUnlocked());
  for (const auto& element : _appearAnimations) {
    if (element) element->SetupBeforeResultsAppear();
  }
  // An indicator with its own asynchronous animation is left alone here. Any other gets the
  // player's value at once.
  if (!_progressIndicator->Get<Presentation::IHomeAsynchronousAnimation>())  // it doesn't count by itself
    _progressIndicator->SetProgress(HomeProgressIndicator::ProgressOfThePlayer());
}

// The scene stays as it was on the board; the next one comes with its own board.
void ResultsPanelWithChallenges::ShowThemeOf(const Metagame::LevelRuntimeData& level) {
  const auto theme = level.GetRuntimeInformation().LevelTheme;
  const Image texture = theme ? theme->BackgroundTexture() : Image();
  backgroundRawImage->image = texture;
  backgroundRawImage->SetEnabled(bool(texture));
  // Without a theme texture the picture is already disabled, and the divisions below would have no
  // size to work with.
  if (!texture) return;
  // Width over height: a texture of 2048 by 1024 gives 2.
  themedBackgroundAspectRatioFitter->aspect = texture.Size().x / texture.Size().y;
  backgroundRawImage->Box().SetPivot(texture.Pivot());  // so that it lies where the board had it
}

// The button names the level that it opens.
void ResultsPanelWithChallenges::OnDataUpdatedFromCloud(bool) {
  if (IsShowing()) playButton->SetupBeforeShow();
}

void ResultsPanelWithChallenges::AfterShowPanel(const Metagame::LevelRuntimeData& levelData) {
  backgroundRawImageCanvasGroup->alpha = starsScreenCanvasGroup->alpha = mainResultScreenCanvas->alpha = 1;
  ShowStars(levelData.Stars).Detach();
}

Task<void> ResultsPanelWithChallenges::ShowStars(int stars) {
  // The lock covers just the stars. It is released before the interstitial, and Dispatch takes it
  // anew for its steps.
  SequenceLock.emplace();
  co_await Guarded(ResultsStepFailed, starsScreenAnimator->StarsScreenSequence(stars, true));
  SequenceLock.reset();
  // The level data or panel may have moved on while the stars played, so nothing follows once the
  // showing is over.
  if (!IsShowing()) co_return;
  // One interstitial per showing is enough: after the celebration the content comes directly,
  // otherwise it is the callback of the interstitial.
  if (_goalReachedInterstitial) co_return ShowContent();
  ShowInterstitial({this, &ResultsPanelWithChallenges::ShowContent},
                   Ads::InterstitialShowEvent::EndGameBeforeResults);
}

void ResultsPanelWithChallenges::ShowContent() {
  Sequence()
      .Append(Fade(*resultsScreenCanvasGroup, 1, 0.2f))
      .AppendCallback(
          this, [] { LoomwickController::Get()->AdUnitsAvailabilityController().CheckAdsStartingLevel(); })
      .OnComplete(this, [this] {
        // Touches, the ad and the dispatch wait for the end of the fade, and are dropped if the
        // panel was closed during it.
        if (!IsShowing()) return;
        resultsScreenCanvasGroup->blocksTouches = true;
        ShowMrecAd();
        Dispatch().Detach();
      });
}

// --- the dispatch ---

Task<void> ResultsPanelWithChallenges::Dispatch() {
  using Self = ResultsPanelWithChallenges;
  // The order matters: AnimateStreak can put a popup into the queue, so it stands before
  // ShowPopups, and ShowButtons stands last because the player may leave from then on.
  static constexpr Task<void> (Self::*Steps[])() = {
      &Self::AppearOneByOne,     &Self::AnimateOneByOne, &Self::SlideColumnsIn, &Self::AnimateTogether,
      &Self::AnimateAutoRewards, &Self::AnimateStreak,   &Self::ShowPopups,     &Self::ShowButtons};

  // A second call during a running dispatch returns here, so no element is animated twice.
  if (std::exchange(_dispatchStarted, true)) co_return;
  SequenceLock.emplace();
  for (const auto step : Steps) {
    if (IsShowing())
      co_await Guarded(ResultsStepFailed, (this->*step)());  // a popup may have started a level
  }
  // Cleared on the way out even if the showing ended early; otherwise the next showing would
  // return at the check above and never reach its buttons.
  _dispatchStarted = false;
  SequenceLock.reset();
  if (!IsShowing()) co_return;
  playButton->Object().SetLocalScale(1);  // also when its own animation has failed
  SetButtonsInteractable(true);
  Quillon::EventManager::Instance().EmitOnCanDistractUser();
}

Task<void> ResultsPanelWithChallenges::AppearOneByOne() {
  // Taken before the first wait, so that the pauses end with the panel.
  const CancellationToken gone = DestroyToken();
  for (const auto& element :
       ByPriority(_appearAnimations, &Presentation::IResultsAppearAnimation::AppearPriority)) {
    // An element can vanish while the ones before it animate, so it is checked again after the
    // sorting.
    if (!element) continue;
    // Read before the animation is awaited, since the element may be gone afterwards.
    const int delay = element->MillisecondsDelayAfterAppear();
    co_await Guarded(ResultsStepFailed, element->ResultsAppearAnimation());
    // Milliseconds become seconds, 250 giving 0.25; the 1000.0 keeps the fraction. Zero or less
    // means no pause.
    if (delay > 0) co_await Seconds(delay / 1000.0, gone);
  }
}

Task<void> ResultsPanelWithChallenges::AnimateOneByOne() {
  for (const auto& element : ByPriority(_asynchronousAnimButtonsHome,
                                        &Presentation::IHomeAsynchronousAnimation::AsynchronousPriority)) {
    // Each animation ends before the next begins, and a failed one doesn't keep the rest from
    // running.
    if (element) co_await Guarded(ResultsStepFailed, element->AnimateAsynchronous());
  }
}

Task<void> ResultsPanelWithChallenges::SlideColumnsIn() {
  co_await resultsButtonScreenManager->ResultsAppearAnimation();
}

Task<void> ResultsPanelWithChallenges::AnimateTogether() {
  return AnimateAllTogether(_synchronousAnimButtonsHome, ResultsStepFailed);
}

Task<void> ResultsPanelWithChallenges::AnimateAutoRewards() {
  co_await AnimateRewardsInTurn(_autoRewardAnimations, ResultsStepFailed);
  if (!_weeklyChallengeHomeBanner) co_return;
  // The weekly banner comes after the automatic rewards. It may return no reward, or one without
  // contents; neither starts a flight.
  const std::optional<BaseReward> reward = co_await _weeklyChallengeHomeBanner->WeeklyAnimation(false);
  if (reward && !reward->RewardContents.empty()) co_await OnReceiveRewardAnimation(Rewards(1, *reward));
}

Task<void> ResultsPanelWithChallenges::AnimateStreak() {
  co_await winningStreakTopBannerPopup->AnimateWinningStreakInProgressBanner();
  const Metagame::WinningStreakController& streak = DataManager::Get()->WinningStreakController();
  // What follows belongs to the streak's tutorial step; in other showings the banner's animation
  // is all.
  if (!streak.StreakInfoTutorialStep().IsTutorialStepRunning) co_return;
  // Under another streak rule the cast gives null. The hidden levels are then left out, but the
  // popup is still queued.
  if (auto* tiers =
          dynamic_cast<Metagame::WinningStreakTierAndTimeBehaviour*>(&streak.WinningStreakBehaviour()))
    tiers->CompleteHiddenLevelsOnUnlock();
  LoomwickEventsManager::Get()->AddWinningStreakActivationPopupToQueue(this);
}

Task<void> ResultsPanelWithChallenges::ShowPopups() {
  // Popups run at normal speed. IsSpedUp remains true, by which ShowButtons knows that it has to
  // speed up again.
  if (resultsSpeedUpOnClick->IsSpedUp()) ResultsSpeedUpOnClick::RevertToNormalSpeed();
  co_await Metagame::PopupManager::Instance().InitialisePopupOrder(false, RewardsScreenOrigin::Results);
  // The first pass may have led the player away from the results, and then the second is left out.
  if (IsShowing())
    co_await Metagame::PopupManager::Instance().InitialisePopupOrder(true, RewardsScreenOrigin::Results);
}

Task<void> ResultsPanelWithChallenges::ShowButtons() {
  OnCoinsChanged(
      DataManager::Get()->GetInventoryAmountOf(ConstantsLWK::COINS_KEY));  // some come without a flight
  if (resultsSpeedUpOnClick->IsSpedUp()) resultsSpeedUpOnClick->SpeedUp();
  // Not awaited, so the close button grows while the play button appears.
  Scale(closeButton->Object(), 1, 0.3f).Ease(Ease::OutBack);
  co_await playButton->ResultsAppearAnimation();
  if (IsShowing()) co_await playButton->AnimationAfterShow();
}

// During the sequence it starts nothing.
void ResultsPanelWithChallenges::OnHourChange() {
  if (_buttonsOn) OnLateNews();
}

void ResultsPanelWithChallenges::OnLateNews() {
  // A second call while one pass is pending is dropped, because that pass will cover its news too.
  if (IsShowing() && !_followsTheClock) ShowPopupsThatFellDue().Detach();
}

// After the sequence, whose own pass may have been too early. A frame later and once for hour and day
// together: then the events have heard of both, and none is asked twice.
Task<void> ResultsPanelWithChallenges::ShowPopupsThatFellDue() {
  _followsTheClock = true;
  co_await NextFrame(DestroyToken());
  // A change of connectivity can arrive in the middle of the sequence, so the pass waits for the
  // buttons. Closing the panel ends the wait as well, and then no popup opens.
  co_await Until([this] { return _buttonsOn || !IsShowing(); }, DestroyToken());
  if (IsShowing()) co_await Guarded(ResultsStepFailed, ShowPopups());
  // From here on later news can start a new pass. The member is written only if the panel still
  // exists.
  if (!IsDestroyed()) _followsTheClock = false;
}

void ResultsPanelWithChallenges::SetButtonsInteractable(bool interactable) {
  _buttonsOn = interactable;
  closeButton->SetInteractable(interactable);
  FollowInputLock();
}

void ResultsPanelWithChallenges::FollowInputLock() {
  AResultsPanel::FollowInputLock();
  // Two conditions must hold: the sequence is over and no input lock is on, such as the one held
  // during a reward flight.
  continueButton->SetInteractable(_buttonsOn && !InputLock::IsOn());
}

// --- rewards ---

Task<void> ResultsPanelWithChallenges::OnReceiveRewardAnimation(Rewards rewards) {
  // Lives as long as the coroutine, so input stays locked until the flight has ended.
  const InputLock lock;
  co_await FlyRewards(std::move(rewards), {.origin = RewardsScreenOrigin::Results,
                                           .coinItemId = coinItemId,
                                           .flyingItemIds = boostersAndPowerUpsItemIds,
                                           .coinsSpawn = rewardsEarnedSpawn,
                                           .playButton = playButton->RewardAnimationParticles(),
                                           .risesAndFades = true});
}

Task<void> ResultsPanelWithChallenges::DebugRunAppearSequence() {
  // Plays the current showing again with the stored level data and close callback, after half a
  // second of pause.
  HidePanel();
  co_await Seconds(0.5, DestroyToken());
  Show(*CurrentLevelRuntimeData, ResultsPanelClose);
}

}  // namespace Screens
