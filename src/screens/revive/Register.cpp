#include "screens/revive/Register.h"

#include "engine/objects/Templates.h"
#include "screens/revive/look/ReviveLook.h"

namespace Screens {

void RegisterRevive() {
  Engine::Templates::Register("RevivePanel", Look::BuildRevivePanel);
  Engine::Templates::Register("RevivePanelRewarded", Look::BuildRevivePanelRewarded);
}

}  // namespace Screens
