/*
 * Builds the ladder page and brings it up to date with the controller. Requests arrive through
 * UpdateView or the end of the tutorial and meet in StartRefresh, which runs a single coroutine:
 * locks first, then the top bar, the rows from the top down and the limit bar.
 * _currentInProgressTier and _currentStars remember what the page shows, so that an animated
 * refresh can play the difference. _willAnimate and _removeLocksAnimation are requests that a
 * refresh uses up, and touches are blocked while it runs.
 */
#include "liveops/pass/MonthlyPassViewMain.h"

#include "engine/base/Log.h"
#include "framework/native/Native.h"
#include "liveops/pass/MonthlyPassBonusPrizeView.h"
#include "liveops/pass/MonthlyPassController.h"
#include "liveops/pass/MonthlyPassLimitBar.h"
#include "liveops/pass/MonthlyPassProgressBar.h"
#include "liveops/pass/MonthlyPassTierView.h"
#include "liveops/pass/MonthlyPassTutorial.h"
#include "liveops/pass/MonthlyPassVipButton.h"
#include "presentation/common/LwkTooltipWithPointer.h"
#include "presentation/common/RectTransformExtensions.h"
#include "presentation/localization/LocalizationController.h"

namespace LiveOps {

using namespace Engine;

MonthlyPassController& MonthlyPassViewMain::Pass() const {
  return Controller<MonthlyPassController>();
}

// --- building ---

void MonthlyPassViewMain::OnAfterInitialize() {
  _tooltip = Instantiate<Presentation::LwkTooltipWithPointer>(tooltipPrefab, tooltipsPoolParent);
  _tooltip->Initialize();
  OpenInfoWith(*infoButton);
  limitBar->button->onClick.Add(
      this, [this] { ShowTooltip(*limitBar->circleRectTransform, MonthlyPassTooltipType::LimitBar); });
  blocker->blocksTouches = false;

  const auto height =
      static_cast<float>(Quillon::Native::IsTablet() ? tabletContentHeight : phoneContentHeight);
  headerRectTransform->SetHeight(height);
  LoomwickCommon::Extensions::RectTransformExtensions::SetTop(*scrollRectTransform, height);

  // The page starts level with the controller, so the first refresh doesn't count up from zero.
  _currentInProgressTier = Pass().GetInProgressTier();
  _currentStars = Pass().GetInProgressTierStars();
  CreateEntries();
  Brisoka::Localization::Core::LocalizationController::OnLocalizationUpdateEvent().Add(
      this, &MonthlyPassViewMain::UpdateAmounts);
}

void MonthlyPassViewMain::CreateEntries() {
  for (int index = 0; const MonthlyPassTier& tier : Pass().GetCastProperties().tiers) {
    // The first row already stands in the page; the others are made from the prefab.
    auto& row =
        index == 0 ? *firstElement : Instantiate<MonthlyPassTierView>(tierViewPrefab, &content->Object());
    row.Object().SetName("Tier" + std::to_string(index));
    AppendRow(row);
    row.Initialise(index++, tier, *this);
    _entries.emplace_back(row);
  }
  _bonusPrizeView = Instantiate<MonthlyPassBonusPrizeView>(bonusViewPrefab, &content->Object());
  AppendRow(*_bonusPrizeView);
  _bonusPrizeView->Initialize(Pass(), {this, &MonthlyPassViewMain::OnClaimBonusReward});
}

// Placed once and not by a layout, so that the list has its length while it is closed, too.
void MonthlyPassViewMain::AppendRow(Component& row) {
  Rectangle& box = row.Need<Rectangle>();
  // The height so far is the offset of the new row: with content at 0, two rows of 200 land at 0
  // and 200 and leave it at 400.
  box.Put(Place::Top(box.Height(), content->Height()));
  content->SetHeight(content->Height() + box.Height());
}

void MonthlyPassViewMain::UpdateAmounts() {
  for (const auto& row : _entries)
    row->UpdateAmounts();
}

// --- showing ---

void MonthlyPassViewMain::OnBeforeShow() {
  const bool knowsPass = Pass().Data().tutorialCompleted;
  if (!knowsPass) ShowVip();  // the lesson comes before the refresh
  parentCanvas->Fit();        // the window may have changed while it was closed
  ScrollTo(knowsPass ? _currentInProgressTier - 1 : 0, knowsPass);
}

void MonthlyPassViewMain::ShowVip() {
  // The locks are drawn afresh below, so an unlock animation still pending has nothing left to
  // show.
  _removeLocksAnimation = false;
  vipButton->Setup();
  progressBar->SetupVip();
  for (const auto& row : _entries)
    row->ShowVip();
}

Task<void> MonthlyPassViewMain::RunTutorialAndRefresh() {
  if (_isInTutorial) co_return;
  if (!Pass().Data().tutorialCompleted) {
    SetInTutorial(true);
    // The first step ends once the free reward of tier 0 is no longer waiting.
    co_await tutorial->ShowTutorial([this] { return !Pass().IsUnclaimed(0, false); });
    SetInTutorial(false);
    Pass().Data().SetTutorialCompleted(true);
  }
  // Also plays a climb that UpdateView put off during the lesson, since _willAnimate is still set.
  StartRefresh();
}

// Scrolling would carry what the tutorial has lifted out of sight; it may have begun while the page opened.
void MonthlyPassViewMain::SetInTutorial(bool inTutorial) {
  _isInTutorial = inTutorial;
  scrollRect->interactable = !inTutorial;
  if (inTutorial) ScrollTo(0, false);
}

void MonthlyPassViewMain::OnBackButtonPressed() {
  if (!_isInTutorial) ChallengeMainPanel::OnBackButtonPressed();
}

void MonthlyPassViewMain::OnBeforeClose() {
  if (!_isInTutorial) return;
  SetInTutorial(false);
  tutorial->Cancel();
}

void MonthlyPassViewMain::ScrollTo(int index, bool animate) {
  const int rows = static_cast<int>(_entries.size());
  // 1 is the top and 0 the bottom. With 10 rows, index 5 gives 1 - 4/8 = 0.5, while indexes below
  // 2 stay at the top and those from 8 on at the bottom. With two rows one of those cases always
  // applies, so the division by rows - 2 never meets a zero.
  const float position = rows <= 1   ? 0.5f
                         : index < 2 ? 1
                         : index >= rows - 2
                             ? 0
                             : 1 - static_cast<float>(index - 1) / static_cast<float>(rows - 2);
  scrollRect->SetVerticalPosition(position, animate ? 0.5f : 0);
}

// --- refreshing ---

void MonthlyPassViewMain::UpdateView() {
  if (_willAnimate && _isInTutorial) return ShowVip();  // the climb comes after the lesson
  // A climb asked for while the page is closed isn't started; _willAnimate keeps it for a later
  // refresh.
  if (!_willAnimate || IsOpen()) StartRefresh();
}

// One at a time: two would climb the same tiers against each other.
void MonthlyPassViewMain::StartRefresh() {
  // Set even when a refresh is running, whose loop then makes another round with the newest state.
  _refreshAgain = true;
  if (std::exchange(_isRefreshing, true)) return;
  _cancellationTokenSource = CancellationSource::Linked({DestroyToken()});
  UpdateViewAsync(_cancellationTokenSource.Token())
      .Detach([self = Ref<MonthlyPassViewMain>(*this)](std::exception_ptr error) {
        Log::Exception(error, "MonthlyPassViewMain");
        if (self) self->_isRefreshing = self->blocker->blocksTouches = false;  // or it could never be left
      });
}

void MonthlyPassViewMain::CancelIfAnimating() {
  // Cancelled before the motion is completed, so that the coroutine, once woken, meets the
  // cancelled token in Await and goes no further. It won't reach its own clean-up then, which is
  // why the flags are cleared here.
  _cancellationTokenSource.Cancel();
  _motion.Complete();
  _isRefreshing = _willAnimate = blocker->blocksTouches = false;
  Close(true);
  ScrollTo(0, false);
}

Task<void> MonthlyPassViewMain::UpdateViewAsync(CancellationToken token) {
  blocker->blocksTouches = true;
  while (std::exchange(_refreshAgain, false)) {
    // Locks go before the climb, because the rows redraw them by the VIP state and would hide them
    // without the animation. Each request is cleared as it is taken, so another round doesn't
    // repeat it.
    if (std::exchange(_removeLocksAnimation, false)) co_await Await(RemoveLocks(), token);
    co_await Climb(std::exchange(_willAnimate, false), token);
  }
  // Nothing is awaited between the last look at _refreshAgain and this line, so no request can
  // slip in between and be lost.
  _isRefreshing = blocker->blocksTouches = false;
}

Task<void> MonthlyPassViewMain::Climb(bool animate, CancellationToken token) {
  const int tier = Pass().GetInProgressTier();
  // Compared before SetupTopContent, which overwrites _currentInProgressTier with the new tier.
  const bool tierIncreased = _currentInProgressTier < tier, isFull = Pass().IsLadderFull();
  co_await Await(SetupTopContent(animate), token);
  // The limit bar leaves its old row before the rows fill, moves to the row of the tier in
  // progress during the loop, and appears there afterwards. On a full ladder it stays hidden.
  if (tierIncreased || isFull) co_await Await(limitBar->Disappear(animate), token);
  for (int index = 0; const auto& row : _entries) {
    // One row at a time, so that newly reached tiers light up in order.
    co_await Await(row->UpdateView(animate), token);
    if (index++ == tier) limitBar->Object().SetParent(&row->Object(), false);
  }
  if (!isFull) co_await Await(limitBar->Appear(animate), token);
  _bonusPrizeView->UpdateView();
}

Task<void> MonthlyPassViewMain::Await(Tween motion, CancellationToken token) {
  // Kept so that CancelIfAnimating can bring it to its end. An empty tween isn't active and costs
  // no wait, but the token is checked all the same.
  _motion = motion;
  if (motion.IsActive()) co_await motion.Ended();
  token.ThrowIfCancelled();
}

Tween MonthlyPassViewMain::RemoveLocks() {
  const Tween sequence = Sequence();
  for (const auto& row : _entries)
    sequence.Insert(0.3f, row->RemoveLockAnimation());
  return sequence;
}

Tween MonthlyPassViewMain::SetupTopContent(bool animate) {
  vipButton->Setup();
  progressBar->SetupVip();
  const int tier = Pass().GetInProgressTier(), stars = Pass().GetInProgressTierStars();
  const int cost = Pass().GetCurrentTierCost();
  const int shownTier = std::exchange(_currentInProgressTier, tier);
  int shownStars = std::exchange(_currentStars, stars);
  const auto settle = [this, tier, stars, cost] { progressBar->UpdateProgressBar(tier, stars, cost); };
  if (!animate) {
    settle();
    return {};
  }
  const Tween sequence = Sequence();
  // From tier 2 with 5 stars to tier 4 with 3: the bar counts from 5 to the cost of tier 2 and
  // turns to 3, counts from 0 to the cost of tier 3 and turns to 4, then counts from 0 to 3. The
  // exchange gives the old stars to the first count only.
  for (int filled = shownTier; filled < tier; ++filled) {
    const int full = Pass().GetCastProperties().GetTierCost(filled);
    sequence.Append(progressBar->AnimateProgressBarSequence(std::exchange(shownStars, 0), full, full, 1))
        .Append(progressBar->AnimateProgressBarWhenFull(filled + 1, true));
  }
  if (stars > 0)
    sequence.Append(progressBar->AnimateProgressBarSequence(shownStars, stars, cost, Pass().GetFillAmount()));
  // No next tier follows here, so the bar is left full instead of emptied.
  if (Pass().IsLadderFull()) sequence.Append(progressBar->AnimateProgressBarWhenFull(tier, false));
  // Writes the values captured above once more, so that the bar ends on the same state as without
  // animation.
  return sequence.OnComplete(this, settle);
}

}  // namespace LiveOps
