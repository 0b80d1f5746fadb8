/*
 * Registers the tournament event with its templates and four gallery views, which put the
 * controller into a staged state before opening a panel.
 */
#include "liveops/tournament/Register.h"

#include "engine/storage/Preferences.h"
#include "liveops/look/AddEvent.h"
#include "liveops/tournament/TournamentController.h"
#include "liveops/tournament/look/TournamentLook.h"
#include "liveops/tournament/views/TournamentNicknameController.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

using Tournament::TournamentController;

namespace {

// For the gallery: a player who joined, has some stars, and comes back later.
TournamentController& TournamentAfter(int hours) {
  // The order matters: the player joins and gets 9 tokens at the present time, and only then does
  // the app's clock move on, so the tournament appears as on a later visit.
  TournamentController& tournament = *TournamentController::Get();
  tournament.ActivateTournament();
  tournament.tournamentMachine->IncreaseToken(9);
  Metagame::AppTime::Get().MoveByHour(hours);
  return tournament;
}

void ShowLeaderboard() {
  // Marks the nickname as already shown. The Nickname view takes the same steps without this line,
  // which is all that sets the two apart.
  Engine::Preferences::SetInt(Tournament::TournamentNicknameController::NicknameShownDataKey, 1);
  TournamentAfter(46).ShowMainPanel();
}

void ShowTournamentDevMenu() {
  ShowLeaderboard();
  TournamentController::Get()->OpenDevMenu();
}

}  // namespace

void RegisterTournament() {
  AddEvent<Tournament::TournamentProperties>(
      {.name = "Tournament",
       .templates = {{"TournamentController", Tournament::Look::BuildController},
                     {"TournamentButton", Tournament::Look::BuildButton}},
       .galleryDate = "2026-03-06T12:00",
       .views = {{"Main", ShowLeaderboard},
                 {"Debug", ShowTournamentDevMenu},
                 {"Nickname", [] { TournamentAfter(46).ShowMainPanel(); }},
                 {"Ended", [] { TournamentAfter(90).ShowEndedPanel(); }}}});
}

}  // namespace LiveOps
