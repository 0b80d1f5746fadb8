/*
 * Ties the life of the sale's pieces to its main panel: the machine creates them before a show and
 * releases them after the close.
 */
#pragma once

#include "liveops/endless/EndlessSaleMachine.h"
#include "liveops/views/ChallengeMainPanel.h"

namespace LiveOps {

class EndlessSaleViewMain final : public ChallengeMainPanel {
 public:
  Engine::Ref<EndlessSaleMachine> machine;

 protected:
  void OnBeforeShow() override { machine->CreateNewPieces(); }
  void OnAfterClose() override { machine->ReleaseActivePieces(); }
};

}  // namespace LiveOps
