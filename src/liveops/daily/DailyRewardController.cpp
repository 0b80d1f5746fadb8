/*
 * Runs the daily gift: it creates the machine that shows it, keeps buttons and record in step with
 * the calendar, and searches for a video when a cell has none. A date update switches the buttons
 * off, offers the day if its window applies, and then refreshes the machine, which in turn calls
 * back to update the buttons. The machine must exist before its panels can be taken over.
 */
#include "liveops/daily/DailyRewardController.h"

#include "ads/RewardedVideoManager.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Preferences.h"
#include "liveops/daily/ADailyRewardMachine.h"
#include "liveops/daily/DailyRewardsButton.h"
#include "metagame/config/PrefabFactory.h"
#include "screens/popups/DailyRewardVideoNotFoundController.h"

namespace LiveOps {

using Ads::RewardedVideoManager;

void DailyRewardController::Initialise(Screens::ButtonScreenManager* home,
                                       Screens::ButtonScreenManager* results) {
  // Keeps a repeated call from creating a second machine.
  if (Initialised) return;
  machine = Engine::Instantiate<ADailyRewardMachine>(
      Metagame::GameConfiguration::Get().Prefabs->dailyRewardMachine, &Object());
  machine->Initialize(*this);
  SetPanels();
  BaseChallengeController::Initialise(home, results);
  if (notFoundPopupController) {
    notFoundPopupController->Hide();
    notFoundPopupController->Object().MoveLast();
  }
  FollowDays();
}

void DailyRewardController::SetPanels() {
  challengeActivatorPanel = machine->activatorPanel;
  challengeMainPanel = machine->mainPanel;
  challengeEndedPanel = machine->endedPanel;
  devMenuParent = machine->devMenuParent;
}

// --- the calendar ---

void DailyRewardController::UpdateDateData() {
  // The buttons go off first, so they stay off when the calendar check below ends the update
  // early.
  DisableButtonsOnScreen();
  if (!CalendarIsTrusted()) return;
  if (ApplyWeeklyWindows(GetCastProperties().dateSettings)) OfferToday();
  // Runs whether or not a window applies, and nothing here waits for it: the view may be refreshed
  // later.
  UpdateEventData().Detach();
}

void DailyRewardController::OfferToday() {
  // A new day is recorded even while the gift is locked or disabled; only the buttons depend on
  // those two.
  if (Data().IsNewDay(Now())) Data().MakeDueOn(Now());
  if (Properties().isEnabled && IsUnlocked()) EnableButtonsOnScreen();
}

Engine::Task<void> DailyRewardController::UpdateEventData() {
  // While a claim holds updates, neither the record nor the view may move on to another day.
  // Without online time the record is left alone, but the view is still redrawn.
  co_await Engine::Until([this] { return !machine || !machine->HoldsUpdates(); }, DestroyToken());
  if (HasOnlineTime()) Data().FollowClock(Now());
  UpdateMachineView();
}

void DailyRewardController::DevelopmentReset() {
  Data().SetCurrentDailyRewardStreak(0);
  Data().SetRewardClaimedToday(false);
  // Clears what the machine itself counts for the day; it has to come before the redraw, which
  // reads that count.
  machine->Reset();
  UpdateMachineView();
  CloseMainPanel(false);
}

// --- showing ---

// The win that unlocks the gift brings its buttons, also when it isn't asked for a popup.
int DailyRewardController::Priority() const {
  if (CanActivatorBeShown()) {
    for (auto* button : Buttons<ChallengeShowButton>())
      button->EnableOnScreen();
  }
  return Engine::Preferences::GetInt(FirstForceKey) == 0 ? 0 : BaseChallengeController::Priority();
}

Presentation::IPopup* DailyRewardController::HandlePopupToShow() {
  LogEvent("will now ask " + GetChallengeName() + " for popup");
  if (Data().IsNewDay(Now())) UpdateDateData();  // at midnight the home screen hears first
  if (!CanActivatorBeShown()) return nullptr;
  EnableButtonsOnScreen(true);
  LogEvent("will now show main of " + GetChallengeName());
  return GetMainPanel();
}

void DailyRewardController::OnShowButtonClick() {
  // With a video at hand the search ends without running its action. Otherwise it goes on behind
  // the opened panel.
  if (RewardedVideoManager::IsRewardedAvailable()) {
    UpdateSearchingStateOnButtons(false);
    StopRoutine(_rewardedCheckCoroutine);
  }
  ShowMainPanel();
}

void DailyRewardController::UpdateMachineView() {
  machine->UpdateView();
}

void DailyRewardController::UpdateButtonsView(int todayDayNumber) {
  for (auto* button : Buttons<DailyRewardsButton>()) {
    button->UpdateView(todayDayNumber);
    button->LayOutColumn();
  }
}

// --- the search for a video ---

void DailyRewardController::OnNoRewarded(Engine::Callback<> onRewardedVideoFoundAction) {
  // One search at a time: a new request replaces the old one, whose action is then dropped.
  StopRoutine(_rewardedCheckCoroutine);
  UpdateSearchingStateOnButtons(true);
  if (notFoundPopupController) notFoundPopupController->Show();
  _rewardedCheckCoroutine = StartRoutine(CheckForRewarded(std::move(onRewardedVideoFoundAction)));
}

// It waits first: a video that is there but won't start would otherwise be asked for without end.
Engine::Routine DailyRewardController::CheckForRewarded(Engine::Callback<> onFound) {
  do {
    co_await Engine::Seconds(1);
  } while (!RewardedVideoManager::IsRewardedAvailable());
  // Read before Hide, which closes the popup. If the player has closed it already, or the game has
  // no such popup, the views are refreshed but the action doesn't run.
  const bool playerWaits = notFoundPopupController && notFoundPopupController->IsPopupOpen();
  if (notFoundPopupController) notFoundPopupController->Hide();
  UpdateSearchingStateOnButtons(false);
  UpdateMachineView();
  if (playerWaits) onFound();
}

void DailyRewardController::UpdateSearchingStateOnButtons(bool searching) {
  for (auto* button : Buttons<DailyRewardsButton>())
    button->SetSearching(searching);
}

}  // namespace LiveOps
