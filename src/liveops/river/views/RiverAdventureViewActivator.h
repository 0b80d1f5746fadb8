#pragma once

#include "liveops/views/ChallengeActivatorPanel.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

class RiverAdventureViewActivator final : public ChallengeActivatorPanel {
 public:
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> startLabel, levelLabelUnder;

  void Initialise(BaseChallengeController& controller) override;
  void SetUp() override;

 protected:
  void OnBeforeShow() override { challengeController->IsLocked() ? SetUpLocked() : SetUp(); }

 private:
  void SetUpLocked();
};

}  // namespace LiveOps
