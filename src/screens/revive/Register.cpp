/*
 * Makes the revive price available as a record and ties two template names to the functions that
 * build the panels.
 */
#include "screens/revive/Register.h"

#include "engine/objects/Templates.h"
#include "engine/storage/Records.h"
#include "screens/revive/RevivePrice.h"
#include "screens/revive/look/ReviveLook.h"

namespace Screens {

void RegisterRevive() {
  Engine::Records::Register<RevivePrice>();
  Engine::Templates::Register("RevivePanel", Look::BuildRevivePanel);
  Engine::Templates::Register("RevivePanelRewarded", Look::BuildRevivePanelRewarded);
}

}  // namespace Screens
