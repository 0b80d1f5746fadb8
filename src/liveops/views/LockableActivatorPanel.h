#pragma once

#include "liveops/views/ChallengeActivatorPanel.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

// An activator that also opens below its event's level, and then says when the event will come.
class LockableActivatorPanel : public ChallengeActivatorPanel {
 public:
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> startLabel, levelLabelUnder;

  void SetUpLocked();

 protected:
  void OnBeforeShow() override { challengeController->IsLocked() ? SetUpLocked() : SetUp(); }
};

}  // namespace LiveOps
