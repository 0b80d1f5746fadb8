#pragma once

#include "liveops/gems/GemChallengeController.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeDevMenu.h"
#include "liveops/views/ChallengeEndedPanel.h"
#include "metagame/popups/PopupManager.h"

namespace LiveOps {

// To be shown is to activate the period.
class GemChallengeViewActivator final : public ChallengeActivatorPanel {
 public:
  void SetUp() override { Controller<GemChallengeController>().OnActivateChallenge(); }

 protected:
  void OnBeforeShow() override { SetUp(); }
};

// Has no looks: it settles the period in its turn of the queue and gives that turn back.
class GemChallengeViewEnded final : public ChallengeEndedPanel {
 public:
  void OnCreate() override {}
  void OnStart() override {}
  void Show() override {
    Controller<GemChallengeController>().OnExpired();
    Metagame::PopupManager::Instance().OnPopupClosed({});
  }
};

class GemChallengeDevMenu final : public ChallengeDevMenu {
 protected:
  void OnInitialize() override {
    AddButton("+1 gem", [this] { GetController<GemChallengeController>()->CollectGems(1, true); });
    AddButton("+20 gems", [this] { GetController<GemChallengeController>()->CollectGems(20, true); });
    AddResetButton();
  }
};

}  // namespace LiveOps
