/*
 * Registers the builder under the name "BoosterPanel", from which the panel can be instantiated.
 */
#include "screens/booster/Register.h"

#include "engine/objects/Templates.h"
#include "screens/booster/look/BoosterLook.h"

namespace Screens {

using Engine::Templates;

void RegisterBooster() {
  Templates::Register("BoosterPanel", Look::BuildBoosterPanel);
}

}  // namespace Screens
