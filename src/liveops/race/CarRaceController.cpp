/*
 * Settles which dates a race follows and which panel the player gets. Before a start the window
 * comes from the current properties, after it from the settings stored with the race. Unless the
 * event is locked, both ways in, the popup and the button, ask PanelThatSettles about a race that
 * is decided before they turn to the other panels.
 */
#include "liveops/race/CarRaceController.h"

#include "analytics/events/AnalyticStrings.h"
#include "framework/Debug.h"
#include "liveops/race/CarRaceFooter.h"
#include "liveops/race/CarRaceHomeButton.h"
#include "liveops/race/CarRaceMachine.h"
#include "liveops/race/CarRaceViewEnded.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

using Analytics::AnalyticStrings;

ChallengeReporter CarRaceController::Report() const {
  return {AnalyticStrings::CAR_STATE, AnalyticStrings::CAR_NAME};
}

void CarRaceController::Initialise(Screens::ButtonScreenManager* home,
                                   Screens::ButtonScreenManager* results) {
  // A second pass would add the footer and loss pages again.
  if (Initialised) return;
  BaseChallengeController::Initialise(home, results);
  AddFooterAndLossPages<CarRaceFooter>();
  FollowLevels();
  Report().SetState(AnalyticStrings::NOT_VISIBLE);
  FollowHours();
}

// --- the window ---

// A race keeps the window in which it was started, also when the river adventure unlocks meanwhile.
DateSettings CarRaceController::SettingsInForce() const {
  if (!RaceStarted()) return GetCastProperties().GetDateProperties();
  const DateSettings& cached = Data().cachedDateSettings;
  // A duration of 0 hours is taken to mean that no settings were stored with the race.
  return cached.durationHours != 0 ? cached : GetCastProperties().GetNormalSettings();
}

// Goes by the current properties rather than SettingsInForce, so a running race does not pass its
// old dates on to the next one.
EventWindow CarRaceController::WindowForNextRace() const {
  return EventWindow::Weekly(GetCastProperties().GetDateProperties(), Now(), WeekShift::OnSunday);
}

bool CarRaceController::HasTimeForNextRace() const {
  return IsActiveNow() && WindowForNextRace().Holds(Now());
}

std::string CarRaceController::FindCurrentActivePeriod() const {
  return WindowForNextRace().ActivePeriod(Now(), "car race");
}

void CarRaceController::UpdateDateData() {
  Quillon::Debug::Log("CAR RACE TIME" + Now().ToString());
  ApplyWeeklyWindow(SettingsInForce());
  UpdateEventData();
  if (IsLocked()) Report().SetState(AnalyticStrings::NOT_VISIBLE);
}

void CarRaceController::LoadBoard() {
  machine->LoadData(HasOnlineTime());
}

void CarRaceController::OnComplete() {
  Data().isExpired = false;
  Data().Save();
}

void CarRaceController::DevelopmentReset() {
  Report().SetPeriod({});
  Data().ResetPeriod();
  SetButtonsWaitingStart(true);
}

// --- which panel ---

bool CarRaceController::CanEndedBeShown() const {
  // Without online time a race is not declared over.
  return Initialised && DateDataUpdated && !IsEventPeriodActive() && RaceStarted() && HasOnlineTime() &&
         IsPeriodOver();
}

// A race that was won in time is claimed on its track, however late.
ChallengePanel* CarRaceController::PanelThatSettles() const {
  const bool timeIsUp = CanEndedBeShown();
  // A win inside the period returns null: a click then goes on to the main panel, while the popup
  // opens it only if forceOpenCarRace is set.
  if (PlayerHasWon()) return timeIsUp ? GetMainPanel() : nullptr;
  // Cannot be true together with timeIsUp, which needs the period to be inactive. So restart is
  // true for a race lost inside the period and false once time has run out.
  const bool beaten = RaceStarted() && Data().raceLost && IsEventPeriodActive();
  if (!timeIsUp && !beaten) return nullptr;
  auto& ended = dynamic_cast<CarRaceViewEnded&>(*challengeEndedPanel);
  ended.restart = beaten;
  return &ended;
}

Presentation::IPopup* CarRaceController::HandlePopupToShow() {
  RaceStarted() ? CatchUpWithCalendar() : UpdateDateData();  // the last win may have moved the races
  if (IsLockedAnsShouldSkip()) return nullptr;
  if (ChallengePanel* settling = PanelThatSettles()) return settling;
  if (CanActivatorBeShown()) return GetActivatorPanel();
  return RaceStarted() && Data().forceOpenCarRace ? GetMainPanel() : nullptr;
}

void CarRaceController::OnShowButtonClick() {
  if (IsLocked()) return ShowActivatorPanel();
  if (!IsEventPeriodActive()) UpdateDateData();
  // Loaded before a panel is shown, because that panel may be the main one with the track.
  machine->LoadData(true);
  if (ChallengePanel* settling = PanelThatSettles()) return settling->Show();
  if (RaceStarted()) return ShowMainPanel();
  if (IsEventPeriodActive()) ShowActivatorPanel();
}

// --- buttons ---

void CarRaceController::UpdateButtonsRanks(int place) {
  for (auto* button : Buttons<CarRaceHomeButton>())
    button->UpdateRank(place);
}

}  // namespace LiveOps
