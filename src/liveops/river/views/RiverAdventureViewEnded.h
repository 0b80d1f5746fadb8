#pragma once

#include "liveops/views/ChallengeEndedPanel.h"

namespace LiveOps {

class RiverAdventureMachine;

// Ends the adventure as it opens, and then shows the player's token going under. Its continue button is the
// whole screen.
class RiverAdventureViewEnded final : public ChallengeEndedPanel {
 public:
  Engine::Ref<RiverAdventureMachine> machine;
  Engine::Ref<Engine::Label> timerText;

  void Show() override;  // gives its turn in the queue back when the player has taken the boat meanwhile
  // The time ran out, so the others stay where they are.
  void SetNoMovement(bool kickPlayerOnly) { _noMovementJustKickPlayer = kickPlayerOnly; }

 protected:
  void OnBeforeShow() override;
  void OnAfterShow() override;
  void OnBeforeClose() override { continueButton->Object().SetActive(false); }

 private:
  Engine::Routine ActionAfterShow();

  bool _noMovementJustKickPlayer = false;
  int _lastVisited = 0, _score = 0;  // of the adventure that the record has forgotten
};

}  // namespace LiveOps
