#include "liveops/river/RiverAdventureController.h"

#include "analytics/events/AnalyticStrings.h"
#include "framework/Debug.h"
#include "liveops/common/ChallengeReporter.h"
#include "liveops/river/RiverAdventureMachine.h"
#include "liveops/river/views/RiverAdventureFooter.h"
#include "liveops/river/views/RiverAdventureHomeButton.h"
#include "liveops/river/views/RiverAdventureViewEnded.h"
#include "liveops/river/views/RiverAdventureViewMain.h"
#include "liveops/river/views/RiverAdventureViewRetry.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeInfoPanel.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/home/LoomwickView.h"
#include "metagame/time/AppTime.h"
#include "screens/popups/PopupManager.h"

namespace LiveOps {

using Analytics::AnalyticStrings;

namespace {

constexpr int RiverRetryMinutes = 30;

ChallengeReporter RiverReport() {
  return {AnalyticStrings::RIVER_STATE, AnalyticStrings::RIVER_NAME};
}

// Nothing is told of a player who has never started an adventure.
void ReportRiverState(const std::string& state) {
  if (RiverReport().HasPeriod()) RiverReport().SetState(state);
}

}  // namespace

// --- the period ---

void RiverAdventureController::Initialise(Screens::ButtonScreenManager* home,
                                          Screens::ButtonScreenManager* results) {
  if (Initialised) return;
  BaseChallengeController::Initialise(home, results);

  const auto view = Metagame::LoomwickView::Get();
  view->AddFooterToBoosterPanel<RiverAdventureFooter>(riverAdventureFooterPrefab, *this);
  view->AddWhatYouLosePageToPausePanel(riverWhatYouLosePagePrefab);
  view->AddWhatYouLosePageToRevivePanel(riverWhatYouLosePagePrefab);

  FollowLevels();
  if (!RiverReport().HasPeriod()) RiverReport().SetState(AnalyticStrings::NOT_VISIBLE);
  FollowDays();
}

void RiverAdventureController::FollowLevels() {
  if (Data().pendingLevel) {
    CanMoveForward(false);
    Data().SetPendingLevel(false);
  }
  const auto hub = Metagame::LoomwickEventsManager::Get();
  hub->OnLevelWonRuntimeDataEvent.Add(this, [this](Play::LevelRuntimeData&) { CanMoveForward(true); });
  hub->OnLevelAbandonedForChallengesEvent.Add(this, [this] { CanMoveForward(false); });
  hub->OnLevelActiveChangedEvent.Add(this, [this](bool active) { Data().SetPendingLevel(active); });
}

void RiverAdventureController::UpdateDateData() {
  Quillon::Debug::Log("RIVER ADVENTURE TIME" + Now().ToString());
  ApplyWeeklyWindow(GetCastProperties().DateHandler());
  UpdateEventData();
}

void RiverAdventureController::UpdateEventData() {
  if (IsLockedAnsShouldSkip()) return;
  if (!IsEventPeriodActive() && !HasEndToShow()) {
    DisableButtonsOnScreen();
    if (MayReset()) DevelopmentReset();
    return RiverReport().SetState(AnalyticStrings::NOT_VISIBLE);
  }
  if (Data().isCompleted) return DisableButtonsOnScreen();
  if (IsEventPeriodActive() && IsVisible()) return;

  LoadRiverSave();
  Data().firstTimeShowing ? DisableButtonsOnScreen() : EnableButtonsOnScreen();
  UpdateButtonsFill(Progress());
}

bool RiverAdventureController::IsLockedAnsShouldSkip() {
  if (!IsLocked()) return false;
  IsEventPeriodActive() ? EnableButtonsOnScreen() : DisableButtonsOnScreen();
  DevelopmentReset();
  return true;
}

void RiverAdventureController::LoadRiverSave() {
  SetButtonsWaitingStart(Data().waitingStart);
  machine->UpdateSavedEntries();
}

bool RiverAdventureController::TryCloseLastPeriod() {
  return !HasEndToShow() && BaseChallengeController::TryCloseLastPeriod();
}

void RiverAdventureController::DevelopmentReset() {
  Data().Reset();
  UpdateButtonsFill(0);
  SetButtonsWaitingStart(true);
}

std::string RiverAdventureController::FindCurrentActivePeriod() const {
  const EventWindow window =
      EventWindow::Weekly(GetCastProperties().DateHandler(), Now(), WeekShift::OnSunday);
  if (!window.Holds(Now()))
    throw Engine::Error("i should get an activation date here for " + GetChallengeName());
  return PeriodId(window.startDay);
}

Engine::TimeSpan RiverAdventureController::GetTimeUntilEndOfEventForRemainingTime() const {
  return Data().isExpired ? ThisAdventureTimeRemaining() : TimeUntilEndOfEvent();
}

// --- panels ---

Presentation::IPopup* RiverAdventureController::HandlePopupToShow() {
  CatchUpWithCalendar();
  if (IsLockedAnsShouldSkip() || Data().isCompleted || ShouldShowRetryPanel()) return nullptr;

  if (GetAppTime().OnlineTimeConnected()) {
    if (Data().isExpired && ShouldShowEarlyEndedPanel()) return EndedView(true);
    if (Data().HasUnseenLoss()) return EndedView(false);
    if (CanActivatorBeShown() || (Data().activeRetrySequence && IsEnabled())) return GetActivatorPanel();
    if (CheckpointConditionalShow()) return GetMainPanel();
  }
  return Data().forceOpenCarRace ? GetMainPanel() : nullptr;
}

void RiverAdventureController::OnShowButtonClick() {
  if (IsLocked()) return ShowActivatorPanel();
  if (!IsEventPeriodActive()) return HasEndToShow() ? EndedView(true)->Show() : UpdateDateData();
  if (ShouldShowRetryPanel()) return retryView->OnShow();
  if (Data().HasUnseenLoss() || !(CanActivatorBeShown() || Data().waitingStart)) return ShowBoard();
  ShowActivatorPanel();
}

bool RiverAdventureController::CanEndedBeShown() const {
  return Initialised && DateDataUpdated && !IsEventPeriodActive() && GetAppTime().OnlineTimeConnected() &&
         Data().isExpired && !Data().waitingStart;
}

// The finish counts too: the game may have been closed between the last hop and the prize.
bool RiverAdventureController::CheckpointConditionalShow() const {
  const RiverAdventureDataManager& record = Data();
  return (record.currentScore == RiverFirstCheckpoint && !record.boat7Left) ||
         (record.currentScore == RiverSecondCheckpoint && !record.boat14Left) ||
         (record.currentScore == RiverFinish && !record.isCompleted);
}

void RiverAdventureController::ShowBoard() {
  Data().HasUnseenLoss() ? EndedView(false)->Show() : MainViewWithGenericText()->Show();
}

void RiverAdventureController::ShowInfoView(bool animated) {
  infoView->OnShow(animated);
}

ChallengeEndedPanel* RiverAdventureController::EndedView(bool kickPlayerOnly) {
  static_cast<RiverAdventureViewEnded&>(*challengeEndedPanel).SetNoMovement(kickPlayerOnly);
  return GetEndedPanel();
}

ChallengeMainPanel* RiverAdventureController::MainViewWithGenericText() {
  static_cast<RiverAdventureViewMain&>(*challengeMainPanel).ShowGenericText();
  return GetMainPanel();
}

Engine::Task<void> RiverAdventureController::ShowVisualReward(Metagame::Rewards rewards) {
  const Metagame::Rewards shown = co_await Metagame::LoomwickView::Get()->ShowChestAnimation(
      Screens::AnimationOrigin::RIVER_ADVENTURE, rewards, false);
  CacheReceivedRewards(shown);
}

// --- the adventure ---

void RiverAdventureController::OfferAdventure() {
  RiverReport().SetState(AnalyticStrings::VISIBLE_BUT_INACTIVE);
  Data().Offer();
  EnableButtonsOnScreen();
  SetButtonsWaitingStart(true);
}

bool RiverAdventureController::ActivateRiverAdventure(bool fromFooter) {
  if (IsLocked()) return false;
  if (!IsEnabled()) {
    LogEvent("refused to start " + GetChallengeName() + " because it is not open any more");
    return false;
  }
  std::string period;
  try {
    period = FindCurrentActivePeriod();
    machine->CreateNewEntries();
  } catch (const Engine::Error& error) {
    Quillon::Debug::LogError("Refused to start " + GetChallengeName() + ": " + error.what());
    return false;
  }

  Data().Begin(std::min(Now().AddDays(1).Ticks(), Data().eventEndTime));
  SetButtonsWaitingStart(false);
  UpdateButtonsFill(0);
  ChallengeMainPanel* board = MainViewWithGenericText();
  fromFooter ? board->Show() : Screens::PopupManager::Instance().ForceAddToQueue(board, 0);

  const ChallengeReporter report = RiverReport();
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
    return ActivateRiverAdventure(true);
  }
  return false;
}

void RiverAdventureController::CanMoveForward(bool canMove) {
  if (!Data().showWhatYouLose) return;
  if (!canMove) return LoseRace();
  if (GetAppTime().OnlineTimeConnected()) GetPoint();
}

void RiverAdventureController::GetPoint() {
  Data().Advance();
  machine->UpdateSavedEntries();
  SetButtonsWaitAnimations();
  ReportRiverState(std::to_string(Data().currentScore));
}

void RiverAdventureController::LoseRace() {
  UpdateButtonsFill(0);
  Data().Lose();
  machine->UpdateSavedEntries();
}

void RiverAdventureController::EndAdventure(const std::string& reason) {
  ReportEnd(reason);
  DropOutReset(false);
}

void RiverAdventureController::QuitAtCheckpoint(const Metagame::Rewards& rewards) {
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(rewards, false);
  DropOutReset(true);
}

void RiverAdventureController::Finish(const Metagame::Rewards& prize) {
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(prize, false);
  Data().showWhatYouLose = false;
  Data().SetIsCompleted(true);
  DisableButtonsOnScreen();
  ReportEnd(AnalyticStrings::COMPLETED);
  ReportRiverState(AnalyticStrings::NOT_VISIBLE);
}

void RiverAdventureController::DropOutReset(bool withRewards) {
  if (withRewards) ReportEnd(AnalyticStrings::EXIT);
  const DateTime now = Now();
  const DateTime waitEnds = withRewards ? now.AddDays(1) : now.AddMinutes(RiverRetryMinutes);
  const bool anotherFits = waitEnds < EndOfEventTime;

  RiverAdventureDataManager& record = Data();
  record.raceLost = false;
  record.waitingStart = anotherFits;
  if (anotherFits) {
    record.retryLimitTime = (withRewards ? waitEnds.Date() : waitEnds).Ticks();
    record.activeRetrySequence = true;
    record.attempt = record.GetAttempt() + 1;
  } else {
    record.retryLimitTime = 0;
    record.isCompleted = true;
  }
  record.ForgetAdventure();

  ReportRiverState(anotherFits ? AnalyticStrings::VISIBLE_BUT_INACTIVE : AnalyticStrings::NOT_VISIBLE);
  SetButtonsWaitingStart(anotherFits);
  UpdateButtonsFill(0);
  UpdateDateData();
}

void RiverAdventureController::ReportEnd(const std::string& reason) const {
  const ChallengeReporter report = RiverReport();
  if (!report.HasPeriod()) return;
  report.SetState(Data().currentScore);
  report.End(Data().GetAttempt(), std::to_string(Data().currentScore), reason);
}

// --- buttons ---

void RiverAdventureController::SetButtonsWaitingStart(bool waiting) {
  for (auto* button : Buttons<RiverAdventureHomeButton>())
    button->SetWaitingStart(waiting);
}

void RiverAdventureController::UpdateButtonsFill(float fill) {
  for (auto* button : Buttons<RiverAdventureHomeButton>())
    button->UpdateFill(fill);
}

void RiverAdventureController::SetButtonsWaitAnimations() {
  for (auto* button : Buttons<RiverAdventureHomeButton>()) {
    const bool seenFirst = button == ButtonAfterWin<RiverAdventureHomeButton>();
    seenFirst ? button->SetWaitAnimations() : button->UpdateFill(Progress());
  }
}

}  // namespace LiveOps
