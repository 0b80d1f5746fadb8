/*
 * Keeps the gem challenge's saved record: it names the fields for saving and moves the record
 * between its blank and its activated state.
 */
#include "liveops/gems/GemChallengeDataManager.h"

#include "liveops/SavedFields.h"

namespace LiveOps {

void GemChallengeDataManager::Describe(SavedFields& fields) {
  // A key need not match its field, as with the first one. Changing a key cuts the field off from
  // values saved under the old one.
  fields.Add("ShouldShowExpired", isExpired)
      .AddTicks("EventEndTime", eventEndTime)
      .Add("FirstTimeShowing", firstTimeShowing)
      .Add("isCompleted", isCompleted)
      .AddTicks("LastTimeTokenCollected", lastTimeTokenCollected)
      .AddCount("TokensHeld", tokensHeld)
      .Add("bronzeClaimed", bronzeClaimed)
      .Add("silverClaimed", silverClaimed)
      .Add("goldClaimed", goldClaimed)
      .Add("LevelToKeepForcingMinimumTokens", levelToKeepForcingMinimumTokens);
}

void GemChallengeDataManager::Activate(int lastGenerousLevel, std::int64_t collectingSince) {
  // Comes first, as it would undo the flags and the time set below.
  Reset();
  isExpired = true;
  firstTimeShowing = false;
  levelToKeepForcingMinimumTokens = lastGenerousLevel;
  SetLastTimeTokenCollected(collectingSince);
}

void GemChallengeDataManager::Reset() {
  tokensHeld = 0;
  // The end time and the generous level limit are not touched here.
  isExpired = isCompleted = bronzeClaimed = silverClaimed = goldClaimed = false;
  firstTimeShowing = true;
  SetLastTimeTokenCollected(0);
}

}  // namespace LiveOps
