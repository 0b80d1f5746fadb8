#pragma once

#include "liveops/tournament/TournamentController.h"
#include "liveops/views/ChallengeDevMenu.h"

namespace LiveOps::Tournament {

class TournamentDevMenu final : public ChallengeDevMenu {
 protected:
  void OnInitialize() override {
    AddButton("+1 token", [this] {
      Machine().IncreaseTokenDev(1);
      Reload();
    });
    AddButton("Reset", [this] {
      Controller->CloseAllPanels(false);
      Controller->DevelopmentReset();
      Close();
    });
    AddButton("Reload", [this] { Reload(); });
  }

 private:
  TournamentMachine& Machine() const { return *GetController<TournamentController>()->tournamentMachine; }
  void Reload() const {
    Machine().UpdateSavedEntries();
    Machine().UpdateView();
  }
};

}  // namespace LiveOps::Tournament
