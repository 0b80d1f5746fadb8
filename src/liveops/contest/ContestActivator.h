#pragma once

#include "liveops/views/LockableActivatorPanel.h"

namespace LiveOps {

// Presents a contest's next race and starts it; below the event's level it says when that will be.
class ContestActivator : public LockableActivatorPanel {
 public:
  void Initialise(BaseChallengeController& controller) final;
  void SetUp() final;

 protected:
  bool IsDue() const final;
  virtual void Offer() = 0;  // in the record, and in the lower label
  virtual void StartRace() = 0;
};

}  // namespace LiveOps
