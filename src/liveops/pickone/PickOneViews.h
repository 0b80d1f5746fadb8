#pragma once

#include "engine/motion/Views.h"
#include "engine/ui/Group.h"
#include "liveops/pickone/PickOneSaleController.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeMainPanel.h"

namespace LiveOps {

// The sale opens straight on its main panel: only the gallery shows this one.
class PickOneSaleViewActivator final : public ChallengeActivatorPanel {
 public:
  void SetUp() override { Controller<SaleController>().Activate(); }

 protected:
  void OnBeforeShow() override { SetUp(); }
};

class PickOneSaleViewMain final : public ChallengeMainPanel {
 public:
  Engine::Ref<Engine::Group> offersCanvasGroups;

  // Its turn may come long after it was queued, as an activator's.
  void Show() override {
    challengeController->IsEventPeriodActive() ? ChallengeMainPanel::Show() : Close(true, true);
  }

 protected:
  void OnBeforeShow() override {
    Controller<PickOneSaleController>().LoadPickOneSaleData();
    Controller<PickOneSaleController>().Activate();
    Engine::KillTweens(offersCanvasGroups);
    offersCanvasGroups->alpha = 0;
    offersCanvasGroups->interactable = false;
  }
  void OnAfterShow() override {
    Engine::Fade(*offersCanvasGroups, 1, 0.5f).Unscaled().OnComplete(this, [this] {
      offersCanvasGroups->interactable = true;
    });
  }
  void OnBeforeClose() override {
    Engine::KillTweens(offersCanvasGroups);
    offersCanvasGroups->interactable = false;
  }
};

}  // namespace LiveOps
