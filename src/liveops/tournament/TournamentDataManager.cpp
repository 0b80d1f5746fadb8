/*
 * Holds the player's tournament record and the bots, and names the fields that go into the save.
 * TournamentController and TournamentMachine write to those fields directly. Load tidies the bot
 * list, Reset clears the record for the next tournament, and GoOnUntil moves its dates along with
 * its end.
 */
#include "liveops/tournament/TournamentDataManager.h"

#include "liveops/SavedFields.h"
#include "liveops/tournament/TournamentBotController.h"
#include "screens/leaderboard/LWKLeaderBoardController.h"

namespace LiveOps::Tournament {

// These strings are the names in the save and can differ from the fields, as ShouldShowExpired
// does for isExpired. Changing one would lose the value stored under it.
void TournamentDataManager::Describe(SavedFields& fields) {
  fields.AddTicks("EventEndTime", eventEndTime)
      .Add("FirstTimeShowing", firstTimeShowing)
      .Add("ShouldShowExpired", isExpired)
      .AddTicks("LastTimeTokenCollected", lastTimeTokenCollected)
      .AddCount("TokensHeld", tokensHeld)
      .Add("HasOpenedGameBefore", hasOpenedGameBefore)
      .Add("TokensAreOn", tokensAreOn)
      .Add("ForceOpenTournament", forceOpenTournament)
      .AddTicks("LeaderboardStartTime", leaderboardStartTime)
      .AddTicks("EventStartDate", eventStartDate)
      .Add("TournamentBots", tournamentBots)
      .Add("IsCompleted", isCompleted);
}

// The others' play is counted from its start.
void TournamentDataManager::GoOnUntil(std::int64_t end) {
  const bool hasBegun = leaderboardStartTime != 0 && eventEndTime != 0;
  if (hasBegun) {
    // If the end moves by two hours, both start times do too, so the tournament's length and the
    // joining offset stay the same. This needs the old end, hence its place before the base call.
    const std::int64_t moved = end - eventEndTime;
    eventStartDate += moved;
    leaderboardStartTime += moved;
  }
  ChallengeDataManager::GoOnUntil(end);
}

std::string TournamentDataManager::GeneratePlayerID() {
  return Screens::LWKLeaderBoardController::DrawPlayerId();
}

void TournamentDataManager::Load() {
  ChallengeDataManager::Load();
  std::erase_if(tournamentBots, [](const Bot& bot) { return bot.isPlayer; });  // the standings add the one
  KeepAtMost(tournamentBots, TournamentBotController::NUM_BOTS);
}

void TournamentDataManager::Reset() {
  tokensHeld = 0;
  // A zero leaderboardStartTime also tells GoOnUntil that there is nothing to shift.
  leaderboardStartTime = lastTimeTokenCollected = 0;
  tokensAreOn = isExpired = isCompleted = false;
  firstTimeShowing = true;
  tournamentBots.clear();
  Save();
}

}  // namespace LiveOps::Tournament
