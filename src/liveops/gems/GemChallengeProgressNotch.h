/*
 * Shows the current chest's fill as a percentage on a progress notch, and refreshes it when the
 * challenge is initialised or reset.
 */
#pragma once

#include "liveops/gems/GemChallengeController.h"
#include "liveops/views/BaseChallengeProgressNotch.h"
#include "metagame/collectables/Collectable.h"

namespace LiveOps {

class GemChallengeProgressNotch final : public BaseChallengeProgressNotch<GemChallengeController> {
 public:
  void Initialize(GemChallengeController& controller) override {
    BaseChallengeProgressNotch::Initialize(controller);
    for (auto* event : {&controller.OnEventInitialise, &controller.OnEventReset})
      event->Add(this, [this] { ForceUpdate(); });
  }

 protected:
  // The cast cuts fractions off: 7 of 9 gems give 77. A full chest has a fill of exactly 1 and so
  // reaches 100.
  int CurrentValue() const override { return static_cast<int>(ChallengeController->GetFillAmount() * 100); }
  int RequiredValue() const override { return 100; }
};

}  // namespace LiveOps
