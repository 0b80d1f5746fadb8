/*
 * Adds the tournament's own entries to the developer menu; they act on the controller and its
 * machine.
 */
#pragma once

#include "liveops/tournament/TournamentController.h"
#include "liveops/views/ChallengeDevMenu.h"

namespace LiveOps::Tournament {

class TournamentDevMenu final : public ChallengeDevMenu {
 protected:
  void OnInitialize() override {
    AddButton("+1 token", [this] {
      // The token goes straight into the machine, so the entries need the refresh that follows to
      // take it in.
      Cup().tournamentMachine->IncreaseTokenDev(1);
      Cup().UpdateEntriesDevButton();
    });
    AddResetButton();
    AddButton("Reload", [this] { Cup().UpdateEntriesDevButton(); });
  }

 private:
  TournamentController& Cup() const { return *GetController<TournamentController>(); }
};

}  // namespace LiveOps::Tournament
