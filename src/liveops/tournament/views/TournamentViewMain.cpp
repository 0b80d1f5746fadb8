/*
 * Brings the leaderboard into the main view as it opens, and asks for a nickname once a tab has
 * settled.
 */
#include "liveops/tournament/views/TournamentViewMain.h"

#include "liveops/tournament/TournamentController.h"
#include "liveops/tournament/views/TournamentNicknameController.h"

namespace LiveOps::Tournament {

void TournamentViewMain::OnBeforeShow() {
  // Already open or opening: a repeated call leaves the list as it is.
  if (std::exchange(_isWanted, true)) return;
  const auto& tournament = Controller<TournamentController>();
  tournament.Data().forceOpenTournament = false;
  tournament.Data().Save();
  tournament.tournamentMachine->ShowLeaderboardIn(*leaderboardContainer);
}

Engine::Task<void> TournamentViewMain::LoadAndAskForName() {
  const bool loaded = co_await tournamentInternetController->ShowCorrectScreen();
  // Being offline also counts as loaded, so the name is asked for then too; a view that began to
  // close meanwhile asks nothing.
  if (loaded && _isWanted)
    Controller<TournamentController>().tournamentMachine->nicknameController->TryShow();
}

}  // namespace LiveOps::Tournament
