#pragma once

#include "liveops/views/ChallengeEndedPanel.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "liveops/views/LockableActivatorPanel.h"

namespace LiveOps {

// Offers a period and starts it, or says at which level there will be one.
class CycleActivatorPanel : public LockableActivatorPanel {
 public:
  void Initialise(BaseChallengeController& controller) final;
  void SetUp() final;

 protected:
  virtual void ShowOffer() = 0;  // in the two labels
  void OnBeforeShow() override;
  void OnAfterClose() final;

 private:
  void Activate();
};

class CycleMainPanel : public ChallengeMainPanel {
 protected:
  void PlayMore();  // closes, and opens the next level
  void OnClosePanelDefaultCallback() override;

 private:
  bool _leavesForLevel = false;
};

// Has no looks: it settles the period in its turn of the queue and gives that turn back.
class CycleEndedPanel final : public ChallengeEndedPanel {
 public:
  void OnCreate() override {}
  void OnStart() override {}
  void Show() override;
};

}  // namespace LiveOps
