/*
 * Holds the saved state of an adventure and steps it from offer to start, through wins or a loss,
 * to being forgotten. A step assigns its plain fields first and ends in Set, directly or through
 * another step, so the save takes in the whole change.
 */
#include "liveops/river/RiverAdventureDataManager.h"

#include "engine/objects/Scenes.h"
#include "liveops/SavedFields.h"
#include "liveops/river/RiverAdventureBotController.h"

namespace LiveOps {

Engine::Ref<RiverAdventureDataManager> RiverAdventureDataManager::Get() {
  return Engine::Scenes::Find<RiverAdventureDataManager>();
}

// The strings are the names in the save and differ from the members in places: isExpired is stored
// as ShouldShowExpired. A changed string would no longer find the value stored under the old one.
void RiverAdventureDataManager::Describe(SavedFields& fields) {
  fields.AddTicks("EventEndTime", eventEndTime)
      .AddTicks("RetryLimitTime", retryLimitTime)
      .Add("FirstTimeShowing", firstTimeShowing)
      .Add("ActiveRetrySequence", activeRetrySequence)
      .Add("ShouldShowExpired", isExpired)
      .Add("WaitingStart", waitingStart)
      .Add("IsCompleted", isCompleted)
      .Add("FirstTimeOfTheWeek", firstTimeOfTheWeek)
      .Add("PendingLevel", pendingLevel)
      .Add("RaceLost", raceLost)
      .Add("CurrentScore", currentScore)
      .Add("ForceOpenCarRace", forceOpenCarRace)
      .Add("RiverBot", riverBot)
      .Add("LastStageVisited", lastStageVisited)
      .Add("Boat7Left", boat7Left)
      .Add("Boat14Left", boat14Left)
      .Add("ShowWhatYouLose", showWhatYouLose)
      .AddTicks("CurrentAdventureEndTime", currentAdventureEndTime)
      .AddTicks("MineCartTime", mineCartTime)
      .Add("Attempt", attempt);
}

// The board takes both numbers as places in its list of islands.
void RiverAdventureDataManager::Load() {
  ContestDataManager::Load();
  // The score goes first because it is the upper bound of the next clamp: a stored score of 5 with
  // a last stage of 9 loads as 5 and 5.
  currentScore = std::clamp(currentScore, 0, RiverFinish);
  lastStageVisited = std::clamp(lastStageVisited, 0, currentScore);
  KeepAtMost(riverBot, RiverAdventureBotController::NUM_BOTS);
}

void RiverAdventureDataManager::Offer() {
  waitingStart = true;
  firstTimeShowing = activeRetrySequence = false;
  MarkAsShown();
}

// Setting isExpired at the start is what lets a later Lose count as unseen, as HasUnseenLoss needs
// both flags.
void RiverAdventureDataManager::Begin(std::int64_t endTime) {
  activeRetrySequence = firstTimeShowing = waitingStart = false;
  showWhatYouLose = isExpired = true;
  currentAdventureEndTime = endTime;
  MarkAsShown();
}

// The last visited stage stays behind, and that gap is the move the board has yet to play.
void RiverAdventureDataManager::Advance() {
  currentScore = std::min(currentScore + 1, RiverFinish);
  forceOpenCarRace = true;
  Set(raceLost, false);
}

void RiverAdventureDataManager::Lose() {
  showWhatYouLose = forceOpenCarRace = false;
  Set(raceLost, true);
}

void RiverAdventureDataManager::MarkAsShown() {
  forceOpenCarRace = false;
  Set(raceLost, false);
}

// The opponents, the attempt and raceLost stay; with isExpired cleared, an old loss no longer
// counts as unseen.
void RiverAdventureDataManager::ForgetAdventure() {
  boat7Left = boat14Left = showWhatYouLose = isExpired = forceOpenCarRace = false;
  currentScore = lastStageVisited = 0;
  Set(currentAdventureEndTime, 0);
}

void RiverAdventureDataManager::Reset() {
  activeRetrySequence = isCompleted = false;
  firstTimeOfTheWeek = firstTimeShowing = waitingStart = true;
  retryLimitTime = 0;
  attempt = 1;
  ForgetAdventure();
}

}  // namespace LiveOps
