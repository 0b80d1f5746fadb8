/*
 * Runs the weekly event: it keeps the window and the saved week in step with the calendar, gives
 * levels their tokens, and refreshes the buttons and the notch. A change of week passes through
 * SetWeeklyIndex, which loads the assets, stores the index and then redraws. Tokens come back
 * through NotifyCollectableObtained, which changes the save before a button is marked to animate.
 * Initialise has to run before there is a notch to update.
 */
#include "liveops/weekly/WeeklyChallengeController.h"

#include <algorithm>

#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/weekly/WeeklyChallengeHomeButton.h"
#include "liveops/weekly/WeeklyChallengeProgressNotch.h"
#include "metagame/DataManager.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/collectables/CollectablesManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/time/AppTime.h"
#include "screens/LoomwickView.h"

namespace LiveOps {

using Metagame::CollectablesManager;
using Metagame::DataManager;

namespace {

// The first is inclusive: at index 16 a level still gets the early minimum, at 17 it does not.
constexpr int LastEarlyLevel = 16, EarlyLevelTokens = 3;

}  // namespace

// --- the week ---

void WeeklyChallengeController::Initialise(Screens::ButtonScreenManager* home,
                                           Screens::ButtonScreenManager* results) {
  // Going on a second time would add another notch and follow days and levels twice.
  if (Initialised) return;
  BaseChallengeController::Initialise(home, results);
  _progressNotch = Screens::LoomwickView::Get()->AddNotchToBoosterPanel<WeeklyChallengeProgressNotch>(
      progressNotchPrefab, *this);
  UpdateNotch();
  FollowDays();
  FollowLevels(*this);
}

void WeeklyChallengeController::UpdateDateData() {
  EventWindow window = EventWindow::Weekly(GetCastProperties().DateHandler(), Now(), WeekShift::OnSunday);
  // A window that starts tomorrow is made to start today; one that began earlier keeps its day.
  window.startDay = std::min(window.startDay, Now().Date());  // the week is entered before its window opens
  ApplyWindow(window);
  UpdateEventData();
}

void WeeklyChallengeController::ForgetPeriod() {
  DevelopmentReset();
  CloseAllPanels(false);
  // Written after the reset, so that the reset cannot overwrite it. It is the week of the event's
  // start, which need not be the current one.
  Data().SetPreSavedWeekIndex(GetAppTime().GetSpecifiedWeekIndex(EventStartDate));
}

void WeeklyChallengeController::UpdateEventData() {
  if (!Properties().isEnabled) DisableButtonsOnScreen();
  // The week is not swapped under an open panel; the load is left to a later call.
  if (IsVisible()) return LogEvent("failed to update data because " + GetChallengeName() + " is on screen");
  LoadWeeklySave();
}

void WeeklyChallengeController::DevelopmentReset() {
  Data().Reset();
  // Takes the week from the clock, where LoadWeeklySave takes it from the save.
  SetWeeklyIndex(GetAppTime().GetCurrentWeekIndex());
}

void WeeklyChallengeController::LoadWeeklySave() {
  SetWeeklyIndex(Data().GetActiveWeekIndex());
}

void WeeklyChallengeController::SetWeeklyIndex(int weekOfTheYear) {
  weeklyChallengeWeekLoader->LoadAssetsForWeek(GetCastProperties().GetCurrentWeeklyChallenge(weekOfTheYear));
  Data().SetWeeklyIndex(weekOfTheYear);
  // The redraws come last, so that they find the new week's assets and index in place.
  UpdateButtonsView();
  UpdateButtonsIconView();
  UpdateNotch();
}

void WeeklyChallengeController::OnComplete() {
  Data().SetIsCompleted(true);
  UpdateNotch();
}

// --- views ---

Presentation::IPopup* WeeklyChallengeController::HandlePopupToShow() {
  // Done before the question is answered, so that the answer is about the present week. A nullptr
  // means that there is nothing to show.
  CatchUpWithCalendar();
  UpdateButtonsView();
  if (!CanActivatorBeShown()) return nullptr;
  UpdateButtonsIconView();
  return GetActivatorPanel();
}

void WeeklyChallengeController::OnShowButtonClick() {
  // Once the week is completed, a tap opens nothing.
  if (Data().isCompleted) return;
  UpdateButtonsView();
  UpdateButtonsIconView();
  UpdateNotch();
  // The activator comes up while the save still counts this as the first showing, the main panel
  // after that.
  Data().firstTimeShowing ? ShowActivatorPanel() : ShowMainPanel();
}

void WeeklyChallengeController::UpdateButtonsView() {
  for (auto* button : Buttons<WeeklyChallengeHomeButton>()) {
    if (!button->WillAnimate()) button->SetupViewUi();  // a prize of last week's end is still to be shown
  }
}

void WeeklyChallengeController::UpdateButtonsIconView() {
  for (auto* button : Buttons<WeeklyChallengeHomeButton>())
    button->UpdateIconView();
}

void WeeklyChallengeController::UpdateNotch() {
  // Callers need not check whether Initialise has added the notch yet.
  if (_progressNotch) _progressNotch->ForceUpdate();
}

void WeeklyChallengeController::SetButtonsWillAnimate(const WeeklyChallengeHomeButton* animating) {
  // The marked button is not redrawn here, and UpdateButtonsView passes over it too while its
  // flight is pending. The others show the new state at once; with nullptr that goes for all of
  // them.
  for (auto* button : Buttons<WeeklyChallengeHomeButton>())
    button == animating ? button->SetWillAnimate() : button->SetupViewUi();
}

Engine::Task<std::optional<Metagame::BaseReward>> WeeklyChallengeController::DebugWeeklyAnimation() {
  auto* button = ButtonAfterWin<WeeklyChallengeHomeButton>();
  // A button that is switched off is replaced by the home button. If that is of another type the
  // cast gives nullptr, and the task ends without a reward.
  if (button && !button->Object().IsActive())
    button = dynamic_cast<WeeklyChallengeHomeButton*>(GetChallengeHomeButton());
  SetButtonsWillAnimate(button);
  if (!button) co_return std::nullopt;
  co_return co_await button->WeeklyAnimation(true);
}

// --- tokens ---

bool WeeklyChallengeController::HandlesTokens() const {
  return IsActive();
}

Engine::Record<Metagame::Collectable> WeeklyChallengeController::GetCollectable() {
  return CollectablesManager::CollectablesDatabase().weeklyChallengeCollectable;
}

std::vector<Metagame::CollectableGameplayData> WeeklyChallengeController::GetCollectablesGameplayData() {
  // No tokens are given out until a week's assets have been loaded once.
  if (!weeklyChallengeWeekLoader->DidDoFirstLoad()) return {};
  LogEvent("trying to add weekly tokens");
  if (!IsActive()) {
    LogEvent("didnt add weekly tokens, event was not active");
    return {};
  }
  const auto player = DataManager::Get();
  int amount = GetCastProperties().tokenAmountProbabilities.GetRandomAmount();
  // A draw of 1 is raised to 3, a draw of 5 stays 5.
  if (player->GlobalLevelIndex() <= LastEarlyLevel) amount = std::max(amount, EarlyLevelTokens);
  // Doubling does not change how many tokens are placed: 3 stay 3, each with a multiplier of 2.
  const bool doubled = player->GetUnlimitedStateOf(Metagame::ConstantsLWK::DOUBLE_WEEKLY_TOKENS_KEY);
  return {
      {.Collectable = GetCollectable(), .AmountToInstantiate = amount, .AmountMultiplier = doubled ? 2 : 1}};
}

void WeeklyChallengeController::NotifyCollectableObtained(int amount, int /*iconVariationIndex*/) {
  // The save goes first, because the next line redraws the buttons that do not animate. The
  // callback marks the week as completed.
  Data().OnCollectWeeklyChallengeCollectable(amount, [this] { OnComplete(); });
  SetButtonsWillAnimate(ButtonAfterWin<WeeklyChallengeHomeButton>());
}

WeeklyStanding WeeklyChallengeController::Standing() const {
  // Read once, so that the tier and the amount it requires belong together.
  const int tier = Data().GetCurrentChallengeRewardTier();
  return {tier, Data().GetCurrentChallengeCollectables(),
          GetCastProperties().GetTierReward(tier).collectablesRequired};
}

}  // namespace LiveOps
