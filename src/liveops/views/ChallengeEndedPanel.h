#pragma once

#include "liveops/views/ChallengePanel.h"

namespace LiveOps {

// The popup that settles an event which is over.
class ChallengeEndedPanel : public ChallengePanel {
 protected:
  const char* BanSuffix() const final { return " ended View On Screen"; }
};

}  // namespace LiveOps
