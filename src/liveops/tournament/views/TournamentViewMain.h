/*
 * Ties the tabs and the nickname popup to the opening and closing of the main view. _isWanted goes
 * off before the close, so a load still waiting no longer asks for a name, while the tabs stay
 * until the panel has closed.
 */
#pragma once

#include "liveops/tournament/views/TournamentInternetController.h"
#include "liveops/views/ChallengeMainPanel.h"

namespace LiveOps::Tournament {

// The leaderboard of the running tournament.
class TournamentViewMain final : public ChallengeMainPanel {
 public:
  Engine::Ref<TournamentInternetController> tournamentInternetController;
  Engine::Ref<Engine::SceneObject> leaderboardContainer;

  TournamentInternetController& GetInternetController() const { return *tournamentInternetController; }

 protected:
  void OnBeforeShow() override;
  void OnAfterShow() override { LoadAndAskForName().Detach(); }
  void OnBeforeClose() override { _isWanted = false; }
  // This also makes a ShowCorrectScreen that is still waiting return false.
  void OnAfterClose() override { tournamentInternetController->Closed(); }

 private:
  Engine::Task<void> LoadAndAskForName();

  bool _isWanted = false;  // open or opening
};

}  // namespace LiveOps::Tournament
