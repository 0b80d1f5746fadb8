/*
 * Leads an event through periods of a cycle that is anchored in the player's record.
 * UpdateDateData works out the window, and UpdateEventData then sets the buttons by it. A period
 * passes through OnOffered and Activate to OnComplete or OnExpired, which hand it on through the
 * flags of the record behind Period(). OnExpired schedules again at its end, so that the next run
 * can take the place of the old one.
 */
#include "liveops/cycle/CycleController.h"

#include "analytics/events/AnalyticStrings.h"
#include "liveops/cycle/CycleProperties.h"
#include "liveops/cycle/CycleShowButton.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeEndedPanel.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

using Analytics::AnalyticStrings;

void CycleController::Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) {
  // A second call would add the listeners below twice.
  if (Initialised) return;
  BaseChallengeController::Initialise(home, results);
  Report().SetStateOfNewcomer();

  FollowDays();
  Metagame::LoomwickEventsManager::Get()->OnLevelWonRuntimeDataEvent.Add(
      this, [this](Metagame::LevelRuntimeData&) {
        // The level just won may be the one that unlocks the event. Once the cycle has its anchor,
        // a win needs no new schedule.
        if (IsUnlocked() && !Period().eventActivated) UpdateDateData();
      });
  FollowLevels(*this);
}

// --- schedule ---

bool CycleController::IsUnlocked() const {
  return Period().eventActivated || BaseChallengeController::IsUnlocked();
}

// A clock that may be wrong neither anchors the cycle nor moves it on: the stored period stays.
void CycleController::UpdateDateData() {
  if (!IsUnlocked()) {
    // Without an unlock there is no period, so no end may remain from an earlier look.
    EndOfEventTime = {};
  } else if (CalendarIsTrusted()) {
    EnterCurrentRun();
  } else {
    EndOfEventTime = DateTime(Period().eventEndTime);
  }
  OnScheduled();
  DateDataUpdated = true;
  UpdateEventData();
}

EventWindow CycleController::CurrentRun() const {
  const auto& cycle = static_cast<const CycleProperties&>(Properties()).DynamicLevelActivation;
  return cycle.WindowOn(Now(), Period().CycleStart(Now(), cycle.GetCycleLengthDays()));
}

void CycleController::EnterCurrentRun() {
  // Has to come before CurrentRun, which counts from this date. The first call makes today the
  // anchor, and later ones leave it.
  Period().GetProperActivationDate(Now().Date());
  const EventWindow run = CurrentRun();
  const DateTime storedEnd(Period().eventEndTime);
  // With a stored end on the 10th and a run that now ends on the 12th, a started period still ends
  // on the 10th. One that is past its end, or whose end lies beyond the run's, takes the run's
  // window.
  if (Period().IsInProgress() && Now() < storedEnd && storedEnd < run.end) {
    ActivationTime = {};
    EndOfEventTime = storedEnd;  // a period keeps the end with which it was started
  } else {
    ApplyWindow(run);
  }
  if (IsEventPeriodActive() || (IsPeriodOver() && !HasEndToShow())) FollowCycle();
}

// --- buttons and panels ---

void CycleController::UpdateEventData() {
  if (IsLockedAnsShouldSkip()) return;
  // Decided before completion and content are looked at, so a period that is over is settled even
  // if the event has been disabled since.
  if (!IsEventPeriodActive()) return SettlePeriodThatIsOver();
  if (Period().isCompleted || !Properties().isEnabled || !HasContent()) return DisableButtonsOnScreen();
  ShowProgress();
  SetButtonsWaitingStart(Period().WantsAttention());
  Period().firstTimeShowing ? DisableButtonsOnScreen() : EnableButtonsOnScreen();
}

bool CycleController::IsLockedAnsShouldSkip() {
  if (!IsLocked()) return false;
  Properties().isEnabled ? EnableButtonsOnScreen() : DisableButtonsOnScreen();
  return true;
}

void CycleController::SetButtonsWaitingStart(bool show) {
  for (ChallengeShowButton* button : {GetChallengeHomeButton(), GetChallengeResultsButton()}) {
    if (auto* ours = dynamic_cast<CycleShowButton*>(button)) ours->SetWaitingStart(show);
  }
}

Presentation::IPopup* CycleController::HandlePopupToShow() {
  if (IsLockedAnsShouldSkip() || !IsUnlocked()) return nullptr;
  // Before the checks below, because they depend on the schedule. The ended panel then goes first
  // and needs neither content nor online time, while a new offer needs both.
  CatchUpWithCalendar();
  if (Period().IsInProgress() && IsOver()) return GetEndedPanel();
  if (!HasContent() || !HasOnlineTime()) return nullptr;
  if (CanActivatorBeShown()) return GetActivatorPanel();
  return WantsToOpen() && IsActive() ? GetMainPanel() : nullptr;
}

void CycleController::OnShowButtonClick() {
  if (IsLocked()) return ShowActivatorPanel();
  if (!IsEventPeriodActive()) return ShowEndedPanel();
  // The condition is the whole `||`: a period that was offered but not started leads back to the
  // activator, anything else to the main panel.
  CanActivatorBeShown() || Period().waitingStart ? ShowActivatorPanel() : ShowMainPanel();
}

// --- start and end of a period ---

void CycleController::OnOffered() {
  Period().firstTimeShowing = Period().forceOpenView = false;
  Period().SetWaitingStart(true);
  EnableButtonsOnScreen();
  SetButtonsWaitingStart(true);
  Report().SetState(AnalyticStrings::VISIBLE_BUT_INACTIVE);
}

bool CycleController::Activate() {
  CycleDataManager& period = Period();
  if (IsLocked() || !period.waitingStart) return false;
  // The window in use may stem from an earlier look or from the stored end, so the run is worked
  // out afresh as well. A panel left open past the end can't start the period.
  if (!IsEventPeriodActive() || !CurrentRun().Holds(Now())) {
    LogEvent(GetChallengeName() + " has ended and can't be started");
    return false;
  }
  period.firstTimeShowing = period.forceOpenView = period.waitingStart = false;
  // From here on the period counts as started, and OnComplete clears this again.
  period.isExpired = true;
  Report().SetState(AnalyticStrings::ACTIVE);
  OnStarted();
  // After OnStarted, so that its changes are stored together with the flags.
  period.Save();
  SetButtonsWaitingStart(false);
  return true;
}

void CycleController::OnComplete() {
  Period().isExpired = false;
  Period().SetIsCompleted(true);
  DisableButtonsOnScreen();
  ReportEnd(AnalyticStrings::COMPLETED);
}

void CycleController::OnExpired() {
  if (IsOver()) {
    PayWhatIsOwed();  // which may complete the period
    // Asked only after paying: if that has completed the period, OnComplete has reported the end
    // already, and a second report would call it expired.
    if (Period().IsInProgress()) ReportEnd(AnalyticStrings::EXPIRED);
    EndPeriod();
  }
  // Also when nothing was over, so a call that comes too early merely refreshes the schedule.
  UpdateDateData();
}

void CycleController::DevelopmentReset() {
  Period().Reset();
  OnReset();
  SetButtonsWaitingStart(true);
}

// --- tokens ---

bool CycleController::LevelsCarryTokens() const {
  return HasOnlineTime() && IsActive() && HasContent();
}

// --- analytics ---

std::string CycleController::FindCurrentActivePeriod() const {
  // The anchor alone would give an id at any time, so the gap between two runs has to be ruled out
  // here.
  if (!CurrentRun().Holds(Now()))
    throw Engine::Error("i should get an activation date here for " + GetChallengeName());
  return PeriodId(Period().properActivationDate);
}

void CycleController::ReportEnd(const std::string& reason) const {
  Report().Conclude({.state = Result(), .result = Result(), .reason = reason});
}

}  // namespace LiveOps
