#pragma once

#include "engine/storage/Preferences.h"
#include "liveops/daily/DailyRewardController.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeDevMenu.h"
#include "liveops/views/ChallengeEndedPanel.h"
#include "liveops/views/ChallengeMainPanel.h"

namespace LiveOps {

// The gift opens straight on its main panel and never ends: only the gallery shows these two.
using DailyRewardViewActivator = ChallengeActivatorPanel;
using DailyRewardViewEnded = ChallengeEndedPanel;

class DailyRewardViewMain final : public ChallengeMainPanel {
 protected:
  void OnBeforeShow() override {
    auto& daily = Controller<DailyRewardController>();
    daily.UpdateMachineView();
    Engine::Preferences::SetInt(DailyRewardController::FirstForceKey, 1);
    daily.Data().SetFirstTimeShowing(false);
  }
};

class DailyRewardDevMenu final : public ChallengeDevMenu {
 protected:
  void OnInitialize() override { AddResetButton(); }
};

}  // namespace LiveOps
