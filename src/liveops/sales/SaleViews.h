#pragma once

#include "liveops/sales/SaleController.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeDevMenu.h"
#include "liveops/views/ChallengeEndedPanel.h"

namespace LiveOps {

// Never seen: it starts the sale and leaves its turn in the queue to the main panel.
class SaleViewActivator final : public ChallengeActivatorPanel {
 public:
  void SetUp() override { Controller<SaleController>().Activate(); }
  void Show() override {
    if (!IsDue()) return Close(true, true);
    SetUp();
    challengeController->ShowMainPanel();
  }
};

class SaleViewEnded final : public ChallengeEndedPanel {
 protected:
  void OnBeforeShow() override { challengeController->DisableButtonsOnScreen(); }
};

class SaleDevMenu : public ChallengeDevMenu {
 protected:
  void OnInitialize() override { AddResetButton(); }
};

}  // namespace LiveOps
