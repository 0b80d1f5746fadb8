/*
 * Slides a banner in, holds it and slides it out, in two roles: awaited after a win to fill the
 * bar, or queued as a popup to say that the streak begins. It remembers the tiers and the streak
 * it last took from the rule and compares them with the present ones, so a win can be drawn as a
 * step from old to new. SlideIn starts the shared _sequence and StayAndSlideOut must follow it,
 * since it extends and awaits that same sequence. The banner may be destroyed during a wait, so
 * the code tests for that before it touches the views again.
 */
#include "screens/streak/WinningStreakTopBannerPopup.h"

#include "engine/flow/Waits.h"
#include "engine/motion/Views.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "framework/Debug.h"
#include "framework/screen/DeviceNotchUtility.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"

namespace Screens {

Engine::Task<void> WinningStreakTopBannerPopup::InitializeAsync() {
  ShowContent(nullptr);
  _backgroundAlpha = backgroundImage->Alpha();
  backgroundImage->SetAlpha(0);
  backgroundButton->SetInteractable(false);
  backgroundButton->onClick.Add(this, &WinningStreakTopBannerPopup::KillAnimation);
  co_await Engine::NextFrame(DestroyToken());

  // The resting height, which SlideIn moves to and StayAndSlideOut restores.
  _onScreenY = rectTransform->AnchoredPosition().y;
  _rule = StreakQueries::TierRule();
  // Without a rule nothing is subscribed, and both roles decline to show, as their tests need one.
  if (!_rule) {
    Quillon::Debug::LogException(
        Engine::Error("WinningStreakTopBannerPopup: WinningStreakBehaviour is not "
                      "WinningStreakTierAndTimeBehaviour. Will not show top banner"));
    co_return;
  }
  _rule->OnStreakResetCompletely.Add(this, &WinningStreakTopBannerPopup::OnStreakResetCompletely);
  _rule->OnCurrentWinningStreakReset.Add(this, &WinningStreakTopBannerPopup::OnCurrentWinningStreakReset);
  // Draws the starting state, as no reset has been heard yet.
  OnStreakResetCompletely();
}

void WinningStreakTopBannerPopup::Remember() {
  _previousTiersCompleted = _rule->GetTierCompleted();
  _previousStreak = _rule->GetCurrentWinningStreak();
}

void WinningStreakTopBannerPopup::OnStreakResetCompletely() {
  Remember();
  progress.ShowBar(*_rule);
  ShowCrowns();
}

void WinningStreakTopBannerPopup::OnCurrentWinningStreakReset(int streak) {
  _previousStreak = streak;
  ShowCrowns();
}

void WinningStreakTopBannerPopup::ShowCrowns() const {
  progress.ShowCrowns(*_rule, _previousTiersCompleted, _previousStreak);
}

// --- after a win ---

bool WinningStreakTopBannerPopup::ShouldAnimateInProgressConditions() const {
  // Once the last tier has been remembered there is nothing to fill; before that, a new tier or
  // some progress in the present one is enough.
  return _rule && _previousTiersCompleted < _rule->MaxStreak &&
         Metagame::DataManager::Get()->IsWinningStreakActive() &&
         (_rule->GetTierCompleted() > _previousTiersCompleted || _rule->GetCurrentLevelProgress() > 0);
}

Engine::Task<void> WinningStreakTopBannerPopup::AnimateWinningStreakInProgressBanner() {
  ShowContent(nullptr);
  if (!ShouldAnimateInProgressConditions()) co_return;
  // Who hasn't heard of the streak yet is told first.
  if (!ActivationPopupAlreadyShown())
    co_return Metagame::LoomwickEventsManager::Get()->AddWinningStreakActivationPopupToQueue(this);

  // Uses the remembered state, so it must precede Remember: going from one tier to two, the next
  // crown is still 2, the one just won.
  ShowCrowns();
  if (_previousTiersCompleted < _rule->MaxStreak - 1) {
    streakInProgressTitleTMP->SetLocalizationKey(InProgressTitleLocalizationKey, "STREAK GIFT");
  } else {
    streakInProgressTitleTMP->SetLocalizationKey(BeforeUltimateTitleLocalizationKey, "ULTIMATE STREAK");
  }
  // A finished tier is drawn full by its own requirement: going from 0 tiers to 1, with 3 levels
  // needed for the first, shows 2/3 and then 3/3.
  const bool completed = _rule->GetTierCompleted() > _previousTiersCompleted;
  const int needed = _rule->GetLevelsToUnlock(_rule->GetTierCompleted() - (completed ? 1 : 0));
  const int wins = completed ? needed : _rule->GetCurrentLevelProgress();
  // A requirement of 0 counts as a full bar, which avoids dividing by it.
  const auto share = [needed](int count) { return needed > 0 ? float(count) / float(needed) : 1; };
  Remember();

  // From one win less: a level that was given up since the last showing has emptied the bar unannounced.
  progress.ShowWins({wins - 1, needed});
  progress.winningStreakPanelFillBar->fillAmount = share(wins - 1);
  // The fill starts as the slide ends at 0.5 seconds and runs to 1.3; the count changes at 1,
  // during the fill.
  SlideIn(*streakInProgressParent)
      .Insert(
          0.5f,
          Engine::Fill(*progress.winningStreakPanelFillBar, share(wins), 0.8f).Ease(Engine::Ease::OutSine))
      .InsertCallback(1, this, [this, wins, needed] {
        progress.ShowWins({wins, needed});
      });
  co_await StayAndSlideOut();
  // Once hidden, the bar takes the rule's present state, which after a finished tier belongs to
  // the next one.
  if (!IsDestroyed()) progress.ShowBar(*_rule);
}

// --- as a popup ---

bool WinningStreakTopBannerPopup::ActivationPopupAlreadyShown() const {
  return _rule && _rule->GetActivationPopupAlreadyShown();
}

void WinningStreakTopBannerPopup::SendMyselfToPopup() {
  // The activation panel hears the same request and queues only before it was shown, so one
  // request brings just one of the two.
  if (ActivationPopupAlreadyShown()) AQueuedStreakPopup::SendMyselfToPopup();
}

// The home screen's passes ask too; there it would hold the player up unseen.
Presentation::IPopup* WinningStreakTopBannerPopup::HandlePopupToShow() {
  return Engine::Interface::StateOf(Object()).hidden ? nullptr : this;
}

void WinningStreakTopBannerPopup::Show() {
  SlideIn(*streakIsStartingParent);
  const Engine::Task<void> leaving = StayAndSlideOut();
  leaving.OnEnd({this, [this] { LeaveQueue(); }});
  leaving.Detach();
}

// --- motion ---

void WinningStreakTopBannerPopup::ShowContent(Engine::SceneObject* content) const {
  rectTransform->Object().SetActive(content != nullptr);
  backgroundImage->Object().SetActive(content != nullptr);
  streakIsStartingParent->SetActive(streakIsStartingParent == content);
  streakInProgressParent->SetActive(streakInProgressParent == content);
}

float WinningStreakTopBannerPopup::OffScreenY() const {
  // The notch is divided by the scale to get canvas units: 120 at a scale of 2 adds 60 to the
  // banner's height.
  return rectTransform->Height() +
         Quillon::DeviceNotchUtility::TopNotchHeight() / Engine::Canvas::RootOf(Object())->ScaleFactor();
}

Engine::Tween WinningStreakTopBannerPopup::SlideIn(Engine::SceneObject& content) {
  // Moved out before it becomes visible, or it would flash at its resting place.
  rectTransform->SetAnchoredPosition({rectTransform->AnchoredPosition().x, OffScreenY()});
  ShowContent(&content);
  backgroundButton->SetInteractable(true);
  _sequence = Engine::Sequence()
                  .Target(this)
                  .Append(Engine::MoveAnchoredY(*rectTransform, _onScreenY, 0.5f).Ease(Engine::Ease::OutBack))
                  .Join(Engine::Fade(*backgroundImage, _backgroundAlpha, 0.3f));
  return _sequence;
}

Engine::Task<void> WinningStreakTopBannerPopup::StayAndSlideOut() {
  co_await _sequence.AppendInterval(0.5f).Ended();
  if (IsDestroyed()) co_return;
  backgroundButton->SetInteractable(false);
  const Engine::Tween leaving =
      Engine::Sequence()
          .Target(this)
          .Append(Engine::MoveAnchoredY(*rectTransform, OffScreenY(), 0.5f).Ease(Engine::Ease::InBack))
          .Join(Engine::Fade(*backgroundImage, 0, 0.5f));
  co_await leaving.Ended();
  if (IsDestroyed()) co_return;
  ShowContent(nullptr);
  rectTransform->SetAnchoredPosition({rectTransform->AnchoredPosition().x, _onScreenY});
}

void WinningStreakTopBannerPopup::KillAnimation() {
  backgroundButton->SetInteractable(false);
  // Cuts only the slide in and the stay; the slide out is a tween of its own and still runs.
  _sequence.Kill();
}

}  // namespace Screens
