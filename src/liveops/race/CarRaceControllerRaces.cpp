/*
 * Takes one race from its offer to its end, with the saved record in Data() and the cars of the
 * machine as shared state. PresentRace or a finished race leaves the record waiting, StartRace
 * fills it, and CanMoveForward turns level results into score and lets the machine look for a
 * winner. A won race ends in ClaimRace, another in SettleRace. Both report the end before they
 * clear the record or move to another tier, because the report is built from it.
 */
#include "analytics/events/AnalyticStrings.h"
#include "framework/Debug.h"
#include "liveops/race/CarRaceController.h"
#include "liveops/race/CarRaceHomeButton.h"
#include "liveops/race/CarRaceMachine.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "metagame/DataManager.h"
#include "metagame/popups/PopupManager.h"

namespace LiveOps {

using Analytics::AnalyticStrings;

bool CarRaceController::PlayerHasWon() const {
  // The finish counts as reached at the required score and above: with requiredWins 5, a score of
  // 4 has not won and 5 has.
  return RaceStarted() && Data().currentScore >= GetCurrentTierSettings().requiredWins;
}

std::vector<CarRaceCarBot*> CarRaceController::GetCurrentEntries() const {
  return machine->GetCars();
}

std::vector<CarRaceCarBot*> CarRaceController::GetSortedEntries() const {
  return machine->SortCarRaceCarBots();
}

std::vector<CarRaceCarBot*> CarRaceController::GetSortedEntriesBasedOnPosition() const {
  return machine->SortCarRaceCarBotsBasedOnPosition();
}

// --- the start ---

void CarRaceController::PresentRace() {
  Report().SetState(AnalyticStrings::VISIBLE_BUT_INACTIVE);
  Data().firstTimeShowing = false;
  // Clears the bots and the score but leaves tier and attempt, so the offer is for the tier the
  // player had reached.
  Data().EndRace();
  EnableButtonsOnScreen();
  SetButtonsWaitingStart(true);
}

bool CarRaceController::StartRace(bool fromFooter) {
  // A second press during a race ends here, before it could replace the bots and the score.
  if (IsLocked() || RaceStarted()) return false;
  if (!HasTimeForNextRace()) {
    LogEvent("the car race was not started because its time is over");
    return false;
  }
  // Looked up before the record is touched, because it throws outside the window and that
  // exception leaves StartRace.
  const std::string period = FindCurrentActivePeriod();
  try {
    machine->CreateNewEntries();
  } catch (const Engine::Error& error) {
    Quillon::Debug::LogError(std::string("The car race was not started: ") + error.what());
    return false;
  }

  CarRaceDataManager& data = Data();
  data.DropCopy();
  // Counts the starts of a period, repeats of a tier included; ResetPeriod sets it back to 0.
  ++data.attempt;
  data.firstTimeShowing = data.waitingStart = false;
  data.isExpired = true;
  // GetDateProperties can answer differently once the player reaches the river adventure's level,
  // so the race keeps a copy of the settings it began with.
  data.cachedDateSettings = GetCastProperties().GetDateProperties();
  data.SetOutcome(false, false);
  EnableButtonsOnScreen();
  SetButtonsWaitingStart(false);

  // The main panel opens by itself for the first start at tier 1. The flag is cleared here and set
  // again by ResetPeriod, so a repeat of tier 1 in the same period doesn't open it.
  if (Tier() == 1 && data.firstTimeOfTheWeek) {
    data.SetFirstTimeOfTheWeek(false);
    fromFooter ? ShowMainPanel() : Metagame::PopupManager::Instance().ForceAddToQueue(GetMainPanel(), 0);
  }

  const ChallengeReporter report = Report();
  // A period that is already set stays, so later races don't overwrite it.
  if (report.Period().empty()) report.SetPeriod(period);
  report.SetState(Tier());
  report.Start(data.attempt);
  return true;
}

// --- levels ---

// A reached finish is kept, whatever is played before it is claimed, and each level brings it to mind.
void CarRaceController::CanMoveForward(bool canMove) {
  // A win without online time is dropped, but a loss still counts. LoadData then gets false, which
  // holds the bots still and records no winner.
  if (!RaceStarted() || (canMove && !HasOnlineTime())) return;
  // With 5 of 5 reached, a later loss can't set the score to 0 and a later win can't make it 6.
  if (!PlayerHasWon()) canMove ? GetAPoint() : LoseLevel();
  machine->LoadData(HasOnlineTime());
}

void CarRaceController::GetAPoint() {
  Data().SetCurrentScore(Data().currentScore + 1);
  if (auto* button = ButtonAfterWin<CarRaceHomeButton>()) button->SetWillAnimate();
}

void CarRaceController::LoseLevel() {
  const bool resets = GetCastProperties().resetOnLoss;
  Quillon::Debug::Log(
      resets ? "[QHXRACE] race lost so i set score to 0" : "[QHXRACE] race lost but no score lost",
      Engine::Color::Hex(0xff0000), "");
  if (!resets) return;
  // A score of 3 sets the flag, 1 or 0 does not. The LoadData that follows leaves it alone unless
  // a bot has won, when SetOutcome clears it.
  if (Data().currentScore > 1) Data().forceOpenCarRace = true;  // to see the car roll back
  Data().SetCurrentScore(0);
}

// --- the end ---

Engine::Task<void> CarRaceController::ClaimRace() {
  // EndRace sets the score to 0, so a second claim stops here and grants nothing.
  if (!PlayerHasWon()) return Engine::Task<void>::Finished();
  const int tier = Tier();
  // Read while Tier() is still the won one; after SetCurrentLevel this would be the prize of the
  // next tier.
  const Metagame::Rewards rewards = GetNextRewards();
  // The reported number is the tier after the won one: winning tier 2 reports 3.
  ReportEnd(tier + 1, AnalyticStrings::COMPLETED, true);
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(rewards, false);
  Data().EndRace();

  // With four tiers, winning tier 3 leads to tier 4 and winning tier 4 completes the period. A
  // stored tier beyond a shortened table completes it too.
  const bool isLast = tier >= GetCastProperties().TierCount(), goesOn = HasTimeForNextRace();
  isLast ? Data().SetIsCompleted(true) : Data().SetCurrentLevel(tier + 1);
  SetButtonsWaitingStart(true);
  goesOn ? SetDatesAgainForEnd() : LeavePeriod();
  // LeavePeriod makes its own offer, so this one is for a race that follows in the same period.
  if (goesOn && !isLast) OfferNextRace();
  return ShowVisualReward(rewards);
}

void CarRaceController::SettleRace(bool restart) {
  const bool again = restart && HasTimeForNextRace();
  // The copy has to be taken before RestartCurrentRace or LeavePeriod, since the first of them
  // empties the record.
  if (!IsPeriodOver()) Data().KeepCopy();  // else the race is put aside with its period
  ReportEnd(Tier(), again ? AnalyticStrings::LOST : AnalyticStrings::EXPIRED, !again);
  // The tier is not changed on this path, so a restart offers the same one again.
  again ? RestartCurrentRace() : LeavePeriod();
}

void CarRaceController::ReportEnd(int result, const std::string& reason, bool hidesEvent) const {
  Report().Conclude({.state = result,
                     .result = result,
                     .reason = reason,
                     .attempt = Data().attempt,
                     .hidesEvent = hidesEvent});
}

void CarRaceController::RestartCurrentRace() {
  Data().firstTimeShowing = true;
  Data().EndRace();
  SetDatesAgainForEnd();
  EnableButtonsOnScreen();
  SetButtonsWaitingStart(true);
  OfferNextRace();
}

// The next period may have been waiting for this one's last race. It isn't over when the races have moved to
// other days of it.
void CarRaceController::LeavePeriod() {
  DisableButtonsOnScreen();
  IsPeriodOver() ? EndPeriod() : DevelopmentReset();
  SetDatesAgainForEnd();
  // Asked after the dates have been renewed, so that the answer belongs to the window now in
  // force.
  if (CanActivatorBeShown()) OfferNextRace();
}

void CarRaceController::SetDatesAgainForEnd() {
  // Chooses again between the normal and the conditional settings, a choice that was held still
  // while the race ran.
  Data().cachedDateSettings = GetCastProperties().GetDateProperties();
  UpdateDateData();
}

// It opens when the panel of the last race has closed. Above the boosters the strip offers it: a popup could
// come when the level has begun.
void CarRaceController::OfferNextRace() const {
  if (Screens::LoomwickView::Get()->BoostersAreOnOffer()) return;
  Metagame::PopupManager::Instance().ForceAddToQueue(GetActivatorPanel(), 0);
}

}  // namespace LiveOps
