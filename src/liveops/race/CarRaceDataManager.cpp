/*
 * Holds what is saved of the race and brings it back to a waiting state. Describe ties the fields
 * to their keys in the save. EndRace clears one race, and ResetPeriod goes further and calls it as
 * its last step.
 */
#include "liveops/race/CarRaceDataManager.h"

#include "liveops/SavedFields.h"

namespace LiveOps {

// The keys are what a stored save is read by, and some differ from their fields: isExpired is kept
// as ShouldShowExpired, carBots as TournamentBots. A renamed key would no longer find the old
// value.
void CarRaceDataManager::Describe(SavedFields& fields) {
  fields.AddTicks("EventEndTime", eventEndTime)
      .Add("FirstTimeShowing", firstTimeShowing)
      .Add("ShouldShowExpired", isExpired)
      .Add("ForceOpenCarRace", forceOpenCarRace)
      .AddTicks("EventStartDate", eventStartDate)
      .Add("CurrentLevel", currentLevel)
      .Add("CurrentScore", currentScore)
      .Add("RaceLost", raceLost)
      .Add("WaitingStart", waitingStart)
      .Add("MoveCarsForEnd", moveCarsForEnd)
      .Add("IsCompleted", isCompleted)
      .Add("FirstTimeOfTheWeek", firstTimeOfTheWeek)
      .Add("TournamentBots", carBots)
      .Add("PendingLevel", pendingLevel)
      .AddTicks("LastTimeBotsWereUpdatedTicks", lastTimeBotsWereUpdatedTicks)
      .Add("CachedDateSettings", cachedDateSettings)
      .Add("Attempt", attempt);
}

int CarRaceDataManager::GetCurrentLevel() {
  // A new record holds 0, so the first reading stores 1; this getter can therefore write.
  if (currentLevel < 1) SetCurrentLevel(1);
  return currentLevel;
}

void CarRaceDataManager::SetOutcome(bool playerWon, bool botWon) {
  raceLost = botWon;
  SetForceOpenCarRace(playerWon);
}

// Tier and attempt are left as they are, which lets a lost race be repeated at its tier.
void CarRaceDataManager::EndRace() {
  carBots.clear();
  currentScore = 0;
  isExpired = false;
  waitingStart = true;
  SetOutcome(false, false);
}

void CarRaceDataManager::ResetPeriod() {
  attempt = 0;
  eventStartDate = 0;
  currentLevel = 1;
  firstTimeOfTheWeek = firstTimeShowing = true;
  isCompleted = false;
  EndRace();
}

}  // namespace LiveOps
