#pragma once

#include "liveops/ChallengeShowButton.h"

namespace LiveOps {

// Starts the purchase of the plain removal straight from its screen.
class NoAdsHomeButtonImmediate final : public ChallengeShowButton {
 public:
  void OnClick() override;
};

}  // namespace LiveOps
