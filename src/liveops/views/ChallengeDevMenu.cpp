/*
 * Ties a developer menu to one event's controller and properties, and offers a button that resets
 * that event.
 */
#include "liveops/views/ChallengeDevMenu.h"

#include "liveops/BaseChallengeController.h"

namespace LiveOps {

void ChallengeDevMenu::Initialise(BaseChallengeController& controller, BaseChallengeProperties& properties) {
  Controller = controller;
  ChallengeProperties = &properties;
  DevMenu::Initialise(true);
}

void ChallengeDevMenu::AddResetButton() {
  // Controller is read when the button is pressed, not when it is added.
  AddButton("Reset", [this] {
    Controller->CloseAllPanels(false);
    Controller->DevelopmentReset();
    Close();
  });
}

}  // namespace LiveOps
