/*
 * Makes the close and the continue button both call ActivateTournament, and enables the screen's
 * buttons just before the popup shows.
 */
#pragma once

#include "liveops/tournament/TournamentController.h"
#include "liveops/views/ChallengeActivatorPanel.h"

namespace LiveOps::Tournament {

// The invitation. Either button joins.
class TournamentActivatorPanel final : public ChallengeActivatorPanel {
 public:
  // Each call adds the handlers to both buttons again, so a panel is to be initialised once.
  void Initialise(BaseChallengeController& controller) override {
    ChallengeActivatorPanel::Initialise(controller);
    for (const auto& button : {closeButton, continueButton})
      button->onClick.Add(&Controller<TournamentController>(), &TournamentController::ActivateTournament);
  }
  void SetUp() override { challengeController->EnableButtonsOnScreen(); }

 protected:
  void OnBeforeShow() override { SetUp(); }
};

}  // namespace LiveOps::Tournament
