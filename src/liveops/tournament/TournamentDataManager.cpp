#include "liveops/tournament/TournamentDataManager.h"

#include "liveops/SavedFields.h"

namespace LiveOps::Tournament {

void TournamentDataManager::Describe(SavedFields& fields) {
  fields.AddTicks("EventEndTime", eventEndTime)
      .Add("FirstTimeShowing", firstTimeShowing)
      .Add("ShouldShowExpired", isExpired)
      .AddTicks("LastTimeTokenCollected", lastTimeTokenCollected)
      .Add("TokensHeld", tokensHeld)
      .Add("HasOpenedGameBefore", hasOpenedGameBefore)
      .Add("TokensAreOn", tokensAreOn)
      .Add("ForceOpenTournament", forceOpenTournament)
      .AddTicks("LeaderboardStartTime", leaderboardStartTime)
      .AddTicks("EventStartDate", eventStartDate)
      .Add("TournamentBots", tournamentBots);
}

void TournamentDataManager::Reset() {
  tokensHeld = 0;
  leaderboardStartTime = lastTimeTokenCollected = 0;
  tokensAreOn = isExpired = isCompleted = false;
  firstTimeShowing = true;
  tournamentBots.clear();
  Save();
}

}  // namespace LiveOps::Tournament
