#pragma once

#include "liveops/jigsaw/JigsawController.h"
#include "liveops/views/ChallengeEndedPanel.h"

namespace LiveOps {

// Has no looks: it settles an unfinished puzzle in its turn of the queue and gives that turn back.
class JigsawViewEnded final : public ChallengeEndedPanel {
 public:
  void OnCreate() override {}
  void OnStart() override {}
  void Show() override {
    Controller<JigsawController>().OnExpired();
    OnClosePanelDefaultCallback();
  }
};

}  // namespace LiveOps
