#pragma once

#include "liveops/views/ChallengePanel.h"

namespace LiveOps {

// The popup that introduces an event and starts it.
class ChallengeActivatorPanel : public ChallengePanel {
 public:
  virtual void SetUp() {}  // for the event to call

 protected:
  const char* BanSuffix() const final { return " Activator View On Screen"; }
};

}  // namespace LiveOps
