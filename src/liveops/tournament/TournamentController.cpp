/*
 * Runs the weekly star tournament: it finds the window that holds the present moment, switches the
 * buttons, picks the popup and pays the prize. Calendar changes go through UpdateDateData to
 * UpdateEventData, while won levels go through the star listener to TournamentMachine, which adds
 * tokens and ranks the player. Both paths meet in the saved record. There isExpired turns true
 * with the first stars and stays so until ClaimPrize or a reset, so it means that a prize is owed,
 * not that time is up.
 */
#include "liveops/tournament/TournamentController.h"

#include "analytics/events/AnalyticStrings.h"
#include "framework/Debug.h"
#include "liveops/tournament/views/ShowTournamentButton.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeEndedPanel.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/time/AppTime.h"

namespace LiveOps::Tournament {

using Analytics::AnalyticStrings;
using Quillon::Debug;

ChallengeReporter TournamentController::Report() {
  return {AnalyticStrings::TOURNAMENT_STATE, AnalyticStrings::TOURNAMENT_NAME};
}

// --- the period ---

void TournamentController::Initialise(Screens::ButtonScreenManager* home,
                                      Screens::ButtonScreenManager* results) {
  // A second call must not add the listener again, or one win could be counted twice.
  if (Initialised) return;
  BaseChallengeController::Initialise(home, results);
  Metagame::LoomwickEventsManager::Get()->OnLevelWonStarsEvent.Add(
      this, &TournamentController::IncreaseTotalLevelPlayedAndCollectStarsEvent);
  Report().SetStateOfNewcomer();
  FollowHours();
}

// Monday still belongs to the week before, so that a window can reach over the weekend and end on it.
EventWindow TournamentController::WindowOf(const DateHandler& settings) {
  return EventWindow::Weekly(settings, Now(), WeekShift::OnSundayAndMonday);
}

void TournamentController::UpdateDateData() {
  // Windows are tried in the order of the list and the first that holds the present wins. If none
  // does, the last one tried stays applied. EventStartDate goes with it, and CreateNewEntries
  // measures the joining time from there.
  for (const DateHandler& settings : GetCastProperties().dateSettings) {
    const EventWindow window = WindowOf(settings);
    ApplyWindow(window);
    EventStartDate = window.start;
    if (window.Holds(Now())) break;
  }
  DateDataUpdated = true;
  UpdateEventData();
}

// A tournament in which the player has tokens keeps its end, whatever becomes of the calendar.
void TournamentController::SetNewEndTime(DateTime newEnd) {
  BaseChallengeController::SetNewEndTime(Data().isExpired ? DateTime(Data().eventEndTime) : newEnd);
}

void TournamentController::ForgetPeriod() {
  DisableButtonsOnScreen();
  DevelopmentReset();
  Report().SetState(AnalyticStrings::NOT_VISIBLE);
}

// Brings the buttons into line with the record. While joining is still possible, they are on once
// the invitation has been accepted and the prize is not yet claimed. Otherwise they stay on just
// for an owed prize.
void TournamentController::UpdateEventData() {
  const bool running = IsEventPeriodActive();
  if (running && !ShouldRemoveIconBecauseNoInteraction()) {
    if (IsVisible()) return;
    tournamentMachine->UpdateSavedEntries();
    const bool isOn = !Data().firstTimeShowing && !Data().isCompleted;
    return isOn ? EnableButtonsOnScreen() : DisableButtonsOnScreen();
  }
  if (running) Debug::Log("[QHXTOURNAMENT] button was disabled because of minimum start time");
  if (Data().isExpired) {
    EnableButtonsOnScreen();
  } else {
    DisableButtonsOnScreen();
    // Reached while running only when it is too late to join and no tokens are held. An untrusted
    // calendar must not wipe the record.
    if (running && CalendarIsTrusted()) DevelopmentReset();
  }
  tournamentMachine->UpdateSavedEntries();
}

bool TournamentController::ShouldRemoveIconBecauseNoInteraction() const {
  // Exactly MinimumStartHours left already counts as too late, but a single token keeps the
  // tournament on show.
  return TimeUntilEndOfEvent().TotalHours() <= MinimumStartHours && !IsTournamentActive();
}

void TournamentController::OnApplicationFocusCallback(bool hasFocus) {
  BaseChallengeController::OnApplicationFocusCallback(hasFocus);
  // The opponents score by the clock, so the standings are out of date after time in the
  // background.
  if (hasFocus && Initialised) tournamentMachine->UpdateSavedEntries();
}

DateHandler TournamentController::FindCurrentDateHandler() const {
  // Same order and same test as in UpdateDateData, so both settle on the same window when two
  // overlap.
  for (const DateHandler& settings : GetCastProperties().dateSettings) {
    if (WindowOf(settings).Holds(Now())) return settings;
  }
  throw Engine::Error("i should get an activation date here for " + GetChallengeName());
}

std::string TournamentController::FindCurrentActivePeriod() const {
  return PeriodId(WindowOf(FindCurrentDateHandler()).startDay);
}

// --- the player ---

bool TournamentController::CanEndedBeShown() const {
  // The time checks are needed beside isExpired, which is already true in the middle of a
  // tournament.
  return Initialised && DateDataUpdated && !IsEventPeriodActive() && HasOnlineTime() && Data().isExpired &&
         IsPeriodOver();
}

// The dates are brought up to date first, since the checks below depend on them. An owed prize
// comes before a new invitation, and the leaderboard opens by itself only when neither is due and
// tokens are held.
Presentation::IPopup* TournamentController::HandlePopupToShow() {
  CatchUpWithCalendar();
  if (CanEndedBeShown()) return GetEndedPanel();
  if (CanActivatorBeShown()) return GetActivatorPanel();
  return Data().forceOpenTournament && IsTournamentActive() ? GetMainPanel() : nullptr;
}

void TournamentController::OnShowButtonClick() {
  if (!IsEventPeriodActive()) return CanEndedBeShown() ? ShowEndedPanel() : UpdateDateData();
  // Somebody who has joined but holds no tokens yet gets the invitation panel again; the
  // tokensAreOn check in ActivateTournament then keeps the bots already made.
  IsTournamentActive() ? ShowMainPanel() : ShowActivatorPanel();
}

// The window may have ended while the invitation was open.
void TournamentController::ActivateTournament() {
  if (Data().tokensAreOn || !IsEventPeriodActive()) return;
  // Comes before the flags: it throws if no window holds the present, and the player then stays
  // not joined.
  tournamentMachine->CreateNewEntries();
  Data().tokensAreOn = Data().forceOpenTournament = true;
  Data().SetFirstTimeShowing(false);
  Report().SetState(AnalyticStrings::VISIBLE_BUT_INACTIVE);
}

void TournamentController::IncreaseTotalLevelPlayedAndCollectStarsEvent(int amount) {
  // Counted before the checks below, because the levels per day set the strength of later
  // opponents even when these stars don't count.
  TournamentMachine::IncreaseTotalLevelsPlayed();
  if (!HasOnlineTime()) return Debug::Log("[QHXLOGGER]cant collect my stars because i have no internet");
  if (!IsActive()) return;
  if (!Data().tokensAreOn) return Debug::Log("[QHXLOGGER]cant collect my stars tokens are not active");
  if (auto* button = ButtonAfterWin<ShowTournamentButton>()) button->SetWillAnimateAndStarsAmount(amount);
  tournamentMachine->IncreaseToken(amount);
}

void TournamentController::UpdateButtonsRankText(int rank) {
  for (auto* button : Buttons<ShowTournamentButton>())
    button->UpdateRankText(rank);
}

void TournamentController::UpdateEntriesDevButton() {
  // UpdateView draws the standings as last worked out, so they must be renewed first.
  tournamentMachine->UpdateSavedEntries();
  tournamentMachine->UpdateView();
}

// Takes a rank from 0. Without an owed prize it pays nothing and returns empty rewards, so a
// second call for the same tournament does not pay twice.
Metagame::Rewards TournamentController::ClaimPrize(int rank) {
  if (!Data().isExpired) return {};
  const Metagame::Rewards& prize = GetCastProperties().RewardsOf(rank);
  // Read before EndPeriod, because the report below needs the count as it stood at the end.
  const int tokens = Data().tokensHeld;
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(prize, false);
  Data().isExpired = false;
  Data().isCompleted = true;
  EndPeriod();

  Report().Conclude({.state = tokens,
                     .result = rank + 1,
                     .reason = AnalyticStrings::EXPIRED,
                     .resultExtra = std::to_string(tokens)});
  return prize;
}

}  // namespace LiveOps::Tournament
