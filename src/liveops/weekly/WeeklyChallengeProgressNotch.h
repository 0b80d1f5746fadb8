/*
 * Feeds the notch with the count and the requirement of the current tier, read afresh from the
 * controller's standing at each call.
 */
#pragma once

#include "liveops/views/BaseChallengeProgressNotch.h"
#include "liveops/weekly/WeeklyChallengeController.h"
#include "metagame/collectables/Collectable.h"

namespace LiveOps {

class WeeklyChallengeProgressNotch final : public BaseChallengeProgressNotch<WeeklyChallengeController> {
 protected:
  int CurrentValue() const override { return ChallengeController->Standing().collected; }
  int RequiredValue() const override { return ChallengeController->Standing().required; }
};

}  // namespace LiveOps
