#pragma once

#include "liveops/views/ChallengeActivatorPanel.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

// Presents a contest's next race and starts it; below the event's level it says when that will be.
class ContestActivator : public ChallengeActivatorPanel {
 public:
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> startLabel, levelLabelUnder;

  void Initialise(BaseChallengeController& controller) final;
  void Show() final;
  void SetUp() final;
  void SetUpLocked();

 protected:
  void OnBeforeShow() override { challengeController->IsLocked() ? SetUpLocked() : SetUp(); }

  virtual void Offer() = 0;  // in the record, and in the lower label
  virtual void StartRace() = 0;
};

}  // namespace LiveOps
