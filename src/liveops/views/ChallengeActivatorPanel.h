#pragma once

#include "liveops/views/ChallengePanel.h"

namespace LiveOps {

// The popup that introduces an event and starts it.
class ChallengeActivatorPanel : public ChallengePanel {
 public:
  void Show() override { IsDue() ? ChallengePanel::Show() : Close(true, true); }
  virtual void SetUp() {}  // for the event to call

 protected:
  // Its turn may come long after it was queued. When the event is over by then, it gives the turn back.
  virtual bool IsDue() const {
    return challengeController->IsEventPeriodActive() || challengeController->IsLocked();
  }
  const char* BanSuffix() const final { return " Activator View On Screen"; }
};

}  // namespace LiveOps
