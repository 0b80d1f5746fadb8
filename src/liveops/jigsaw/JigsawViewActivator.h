#pragma once

#include "liveops/views/ChallengeActivatorPanel.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

// Offers the period's puzzle, or says at which level there will be one.
class JigsawViewActivator final : public ChallengeActivatorPanel {
 public:
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> startLabel, levelLabelUnder;

  void Initialise(BaseChallengeController& controller) override;
  void SetUp() override;

 protected:
  void OnBeforeShow() override;

 private:
  void SetUpLocked();
  void ActivateJigsaw();
};

}  // namespace LiveOps
