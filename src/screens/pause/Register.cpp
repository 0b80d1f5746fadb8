/*
 * Ties the template names of both panels to their builders; the names must match those asked for.
 */
#include "screens/pause/Register.h"

#include "engine/objects/Templates.h"
#include "screens/pause/look/PauseLook.h"

namespace Screens {

void RegisterPause() {
  Engine::Templates::Register("PausePanel", Look::BuildPausePanel);
  Engine::Templates::Register("RestartPanel", Look::BuildRestartPanel);
}

}  // namespace Screens
