/*
 * Supplies the panels around the ladder and the developer menu. The activator starts the month
 * through the controller as it is about to be shown, and its continue button queues the main
 * panel. The menu's entries call the controller's debug methods, most of them after closing the
 * menu.
 */
#pragma once

#include "liveops/pass/MonthlyPassController.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeDevMenu.h"
#include "liveops/views/ChallengeEndedPanel.h"
#include "liveops/views/ChallengeInfoPanel.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "metagame/popups/PopupManager.h"

namespace LiveOps {

// To be shown is to activate the month; continuing leads to the ladder.
class MonthlyPassViewActivator final : public ChallengeActivatorPanel {
 public:
  // The base class runs first; the handler reads challengeController when pressed, not when it is
  // added.
  void Initialise(BaseChallengeController& controller) override {
    ChallengeActivatorPanel::Initialise(controller);
    continueButton->onClick.Add(this, [this] {
      Metagame::PopupManager::Instance().ForceAddToQueue(challengeController->GetMainPanel(), 0);
    });
  }

 protected:
  void OnBeforeShow() override { Controller<MonthlyPassController>().Activate(); }
};

class MonthlyPassViewInfo final : public ChallengeInfoPanel {};

// One month follows the other without it: only the gallery opens it.
class MonthlyPassViewEnded final : public ChallengeEndedPanel {};

class MonthlyPassDevMenu final : public ChallengeDevMenu {
 protected:
  void OnInitialize() override {
    AddNumber("Add stars", [this](int stars) { CloseFor().DebugAddStars(stars, true); });
    // Leaves the menu open, unlike its neighbours, so stars can be added several times in a row.
    AddNumber("Add at once",
              [this](int stars) { GetController<MonthlyPassController>()->DebugAddStars(stars, false); });
    AddButton("Fill this tier", [this] { CloseFor().DebugIncreaseTier(); });
    AddButton("Fill all tiers", [this] { CloseFor().DebugCompleteAllTiers(); });
    AddButton("Reset", [this] { CloseFor().DevelopmentReset(); });
  }

 private:
  // Closes before handing out the controller, so the debug action runs after the close was asked
  // for. The controller must exist, as it is dereferenced unchecked.
  MonthlyPassController& CloseFor() {
    Close();
    return *GetController<MonthlyPassController>();
  }
};

}  // namespace LiveOps
