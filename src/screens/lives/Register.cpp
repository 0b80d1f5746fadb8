#include "screens/lives/Register.h"

#include "engine/objects/Templates.h"
#include "screens/lives/look/LivesLook.h"

namespace Screens {

using Engine::Templates;

void RegisterLives() {
  Templates::Register("LivesPanel", Look::BuildLivesPanel);
  Templates::Register("LevelFailedLivesPanel", Look::BuildLevelFailedLivesPanel);
}

}  // namespace Screens
