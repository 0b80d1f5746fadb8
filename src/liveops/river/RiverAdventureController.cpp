/*
 * Runs the player's river adventure from the offer to its end and decides which panel a popup
 * check or a button press opens. The saved record behind Data() is the shared state: the panel
 * choices read it, and the steps of the adventure change it, then refresh the machine's entries,
 * the home buttons and the analytics. A won level leads through CanMoveForward to GetPoint and a
 * lost one to LoseRace. Finish closes the event for the player, while DropOutReset clears the
 * adventure and sets up the wait for another, if one still fits.
 */
#include "liveops/river/RiverAdventureController.h"

#include "analytics/events/AnalyticStrings.h"
#include "engine/values/Period.h"
#include "framework/Debug.h"
#include "liveops/river/RiverAdventureMachine.h"
#include "liveops/river/views/RiverAdventureFooter.h"
#include "liveops/river/views/RiverAdventureHomeButton.h"
#include "liveops/river/views/RiverAdventureViewCheckpoint.h"
#include "liveops/river/views/RiverAdventureViewEnded.h"
#include "liveops/river/views/RiverAdventureViewMain.h"
#include "liveops/river/views/RiverAdventureViewRetry.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "metagame/DataManager.h"
#include "metagame/popups/PopupManager.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

using Analytics::AnalyticStrings;

namespace {

// DropOutReset writes the end of the wait with this length and RetryTimeRemaining measures it with
// the same one, so both must use this constant.
constexpr int RiverRetryMinutes = 30;

}  // namespace

// --- the period ---

void RiverAdventureController::Initialise(Screens::ButtonScreenManager* home,
                                          Screens::ButtonScreenManager* results) {
  // A second call would follow levels and days twice.
  if (Initialised) return;
  BaseChallengeController::Initialise(home, results);

  AddFooterAndLossPages<RiverAdventureFooter>();
  FollowLevels();
  Report().SetStateOfNewcomer();
  FollowDays();
}

void RiverAdventureController::UpdateDateData() {
  Quillon::Debug::Log("RIVER ADVENTURE TIME" + Now().ToString());
  ApplyWeeklyWindow(GetCastProperties().DateHandler());
  UpdateEventData();
}

void RiverAdventureController::LoadBoard() {
  machine->UpdateSavedEntries();
  UpdateButtonsFill(Progress());
}

void RiverAdventureController::DevelopmentReset() {
  Data().Reset();
  UpdateButtonsFill(0);
  SetButtonsWaitingStart(true);
}

std::string RiverAdventureController::FindCurrentActivePeriod() const {
  return EventWindow::Weekly(GetCastProperties().DateHandler(), Now(), WeekShift::OnSunday)
      .ActivePeriod(Now(), GetChallengeName());
}

Engine::TimeSpan RiverAdventureController::GetTimeUntilEndOfEventForRemainingTime() const {
  return Data().isExpired ? ThisAdventureTimeRemaining() : TimeUntilEndOfEvent();
}

// After a checkpoint the player waits until midnight, after a loss half an hour.
Engine::TimeSpan RiverAdventureController::RetryTimeRemaining() const {
  const DateTime end(Data().retryLimitTime);
  // The record does not say which wait it holds, so an end at exactly midnight marks the one after
  // a checkpoint. That end was taken from Now() and the other from HomeNow(), and each is measured
  // against its own clock.
  if (end == end.Date()) return Engine::Period::Until(end, TimeSpan::FromDays(1)).Left(Now());
  return Engine::Period::Until(end, TimeSpan::FromMinutes(RiverRetryMinutes)).Left(HomeNow());
}

// --- panels ---

Presentation::IPopup* RiverAdventureController::HandlePopupToShow() {
  // The calendar comes first because all the checks below read the dates it brings up to date. A
  // null result means that there is nothing to show.
  CatchUpWithCalendar();
  if (IsLockedAnsShouldSkip() || Data().isCompleted || ShouldShowRetryPanel()) return nullptr;
  if (Data().HasReachedFinish()) return GetMainPanel();  // reached in time, it is paid however late

  if (TimeIsUp()) return EndedView(true);
  if (HasOnlineTime()) {
    // An unseen loss goes before a new offer, so the player learns of the end before being asked
    // to start again.
    if (Data().HasUnseenLoss()) return EndedView(false);
    if (CanActivatorBeShown() || (Data().activeRetrySequence && IsEnabled())) return GetActivatorPanel();
    if (CheckpointConditionalShow()) return GetMainPanel();
  }
  return Data().forceOpenCarRace ? GetMainPanel() : nullptr;
}

void RiverAdventureController::OnShowButtonClick() {
  if (IsLocked()) return ShowActivatorPanel();
  // Stands before the period check so that the prize can still be collected once the event has
  // closed.
  if (Data().HasReachedFinish()) return ShowMainPanel();
  if (!IsEventPeriodActive() && !HasEndToShow()) return UpdateDateData();
  if (CanEndedBeShown()) return EndedView(true)->Show();
  if (ShouldShowRetryPanel()) return retryView->OnShow();
  // ShowBoard also handles the unseen loss, by opening the ended panel instead of the board.
  if (Data().HasUnseenLoss() || !(CanActivatorBeShown() || Data().waitingStart)) return ShowBoard();
  ShowActivatorPanel();
}

bool RiverAdventureController::CanEndedBeShown() const {
  return Initialised && DateDataUpdated && !IsEventPeriodActive() && HasOnlineTime() && HasEndToShow() &&
         IsPeriodOver();
}

// The finish counts too: the game may have been closed between the last hop and the prize.
bool RiverAdventureController::CheckpointConditionalShow() const {
  return Data().BoatWaits() || Data().HasReachedFinish();
}

bool RiverAdventureController::TimeIsUp() const {
  // Without online time an adventure is not called expired, and reaching the finish rules it out
  // altogether.
  return Data().isExpired && !Data().HasReachedFinish() && HasOnlineTime() && ShouldShowEarlyEndedPanel();
}

void RiverAdventureController::ShowBoard() {
  if (Data().HasUnseenLoss()) return EndedView(false)->Show();
  TimeIsUp() ? EndedView(true)->Show() : MainViewWithGenericText()->Show();
}

void RiverAdventureController::ShowEndAfterBoard() {
  // The end is queued before the board closes, so it is already waiting when the board goes.
  Metagame::PopupManager::Instance().ForceAddToQueue(EndedView(true), 0);
  CloseMainPanel(false);
}

ChallengeEndedPanel* RiverAdventureController::EndedView(bool kickPlayerOnly) {
  // The panel is one shared object, so the mode is set before each showing. The cast is unchecked:
  // the field must hold the river's own ended view, and likewise for the main view below.
  static_cast<RiverAdventureViewEnded&>(*challengeEndedPanel).SetNoMovement(kickPlayerOnly);
  return GetEndedPanel();
}

ChallengeMainPanel* RiverAdventureController::MainViewWithGenericText() {
  static_cast<RiverAdventureViewMain&>(*challengeMainPanel).ShowGenericText();
  return GetMainPanel();
}

RiverAdventureViewCheckpoint& RiverAdventureController::GetCheckpointView() const {
  return *machine->checkpointView;
}

const RiverBot& RiverAdventureController::GetPlayerToken() const {
  machine->UpdateSavedEntries();  // the player may have taken a name since
  return machine->GetPlayerData();
}

// --- the adventure ---

void RiverAdventureController::OfferAdventure() {
  Report().SetState(AnalyticStrings::VISIBLE_BUT_INACTIVE);
  Data().Offer();
  EnableButtonsOnScreen();
  SetButtonsWaitingStart(true);
}

bool RiverAdventureController::ActivateRiverAdventure(bool fromFooter) {
  if (IsLocked() || Data().RaceStarted()) return false;
  if (!IsEnabled()) {
    LogEvent("refused to start " + GetChallengeName() + " because it is not open any more");
    return false;
  }
  std::string period;
  // The steps that may throw come before Begin, so a failure returns false without starting an
  // adventure.
  try {
    period = FindCurrentActivePeriod();
    machine->CreateNewEntries();
  } catch (const Engine::Error& error) {
    Quillon::Debug::LogError("Refused to start " + GetChallengeName() + ": " + error.what());
    return false;
  }

  Data().DropCopy();
  // An adventure lasts a day at most and never outlives the event: with three days left it gets 24
  // hours, with five hours left only five.
  Data().Begin((HomeNow() + std::min(TimeSpan::FromDays(1), TimeUntilEndOfEvent())).Ticks());
  SetButtonsWaitingStart(false);
  UpdateButtonsFill(0);
  ChallengeMainPanel* board = MainViewWithGenericText();
  fromFooter ? board->Show() : Metagame::PopupManager::Instance().ForceAddToQueue(board, 0);

  const ChallengeReporter report = Report();
  // The period goes first, since ReportState stays silent until the reporter has one.
  report.SetPeriod(period);
  report.SetState(AnalyticStrings::ACTIVE);
  report.Start(Data().GetAttempt());
  return true;
}

bool RiverAdventureController::StartRaceFromFooter() {
  if (Data().HasUnseenLoss()) {
    ShowBoard();
  } else if (ShouldShowRetryPanel()) {
    retryView->OnShow();
  } else {
    // Only this branch can return true, so the result tells whether a new adventure began.
    return ActivateRiverAdventure(true);
  }
  return false;
}

void RiverAdventureController::CanMoveForward(bool canMove) {
  if (!Data().showWhatYouLose || Data().HasReachedFinish()) return;
  // A loss counts even without online time. A win without it, or after the time is up, brings
  // neither a point nor a loss.
  if (!canMove) return LoseRace();
  if (HasOnlineTime() && !ShouldShowEarlyEndedPanel()) GetPoint();
}

void RiverAdventureController::GetPoint() {
  Data().Advance();
  // The entries take the player's island from the score, so they are refreshed after it has
  // advanced.
  machine->UpdateSavedEntries();
  SetButtonsWaitAnimations();
  ReportState(std::to_string(Data().currentScore));
}

void RiverAdventureController::LoseRace() {
  UpdateButtonsFill(0);
  Data().Lose();
  machine->UpdateSavedEntries();
}

void RiverAdventureController::EndAdventure(const std::string& reason) {
  // Must come before the reset, which forgets the island that the report reads.
  ReportEnd(reason);
  if (Data().BoatWaits()) {  // nobody took it in time, so it pays now, and no copy leads back to it
    GrantRewards(GetCastProperties().GetRewardBasedOnLevel(Data().currentScore));
  } else if (IsPeriodOver()) {
    ReportState(AnalyticStrings::NOT_VISIBLE);
    EndPeriod();
    return UpdateDateData();
  } else if (reason == AnalyticStrings::EXPIRED) {
    // The copy has to be made before DropOutReset forgets the adventure. A boat that was paid out
    // above gets none, so its reward cannot be reached twice.
    Data().KeepCopy();
  }
  DropOutReset(false);
}

void RiverAdventureController::QuitAtCheckpoint(const Metagame::Rewards& rewards) {
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(rewards, false);
  DropOutReset(true);
}

void RiverAdventureController::Finish(const Metagame::Rewards& prize) {
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(prize, false);
  // Once this is off, CanMoveForward ignores further levels. The completed flag below keeps
  // HandlePopupToShow from offering anything more.
  Data().showWhatYouLose = false;
  Data().SetIsCompleted(true);
  DisableButtonsOnScreen();
  ReportEnd(AnalyticStrings::COMPLETED);
  ReportState(AnalyticStrings::NOT_VISIBLE);
}

void RiverAdventureController::DropOutReset(bool withRewards) {
  // Reported while the record still holds the old island and attempt number. Without rewards the
  // caller has to report the end itself, as EndAdventure does.
  if (withRewards) ReportEnd(AnalyticStrings::EXIT);
  const TimeSpan wait = withRewards ? TimeSpan::FromDays(1) : TimeSpan::FromMinutes(RiverRetryMinutes);
  RiverAdventureDataManager& record = Data();
  // The test uses the full wait, though the one after a checkpoint is cut to midnight. Leaving on
  // Monday at 15:00 needs an event that runs past Tuesday 15:00, yet the player waits only nine
  // hours, until Tuesday 00:00.
  const bool anotherFits = (Now() + wait).Ticks() < record.eventEndTime;
  record.raceLost = false;
  record.waitingStart = anotherFits;
  if (anotherFits) {
    record.retryLimitTime = (withRewards ? (Now() + wait).Date() : HomeNow() + wait).Ticks();
    record.activeRetrySequence = true;
    record.attempt = record.GetAttempt() + 1;
  } else {
    // No further attempt fits, so the event counts as completed for this player and its buttons
    // stop waiting for a start.
    record.retryLimitTime = 0;
    record.isCompleted = true;
  }
  record.ForgetAdventure();

  ReportState(anotherFits ? AnalyticStrings::VISIBLE_BUT_INACTIVE : AnalyticStrings::NOT_VISIBLE);
  SetButtonsWaitingStart(anotherFits);
  UpdateButtonsFill(0);
  UpdateDateData();
}

// --- analytics ---

ChallengeReporter RiverAdventureController::Report() const {
  return {AnalyticStrings::RIVER_STATE, AnalyticStrings::RIVER_NAME};
}

// Nothing is told of a player who has never started an adventure.
void RiverAdventureController::ReportState(const std::string& state) const {
  if (Report().HasPeriod()) Report().SetState(state);
}

void RiverAdventureController::ReportEnd(const std::string& reason) const {
  const int island = Data().currentScore;
  Report().Conclude({.state = island,
                     .result = island,
                     .reason = reason,
                     .attempt = Data().GetAttempt(),
                     .hidesEvent = false});
}

// --- buttons ---

void RiverAdventureController::UpdateButtonsFill(float fill) {
  for (auto* button : Buttons<RiverAdventureHomeButton>())
    button->UpdateFill(fill);
}

void RiverAdventureController::SetButtonsWaitAnimations() {
  for (auto* button : Buttons<RiverAdventureHomeButton>()) {
    // The button seen first after a win holds back its new fill to animate it; the others jump to
    // the current progress at once.
    const bool seenFirst = button == ButtonAfterWin<RiverAdventureHomeButton>();
    seenFirst ? button->SetWaitAnimations() : button->UpdateFill(Progress());
  }
}

}  // namespace LiveOps
