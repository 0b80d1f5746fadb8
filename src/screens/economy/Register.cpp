/*
 * Registers the templates of this folder and adds a start-up step that makes the testers' time
 * menu after the first scene.
 */
#include "screens/economy/Register.h"

#include "engine/base/Run.h"
#include "screens/economy/AppTimeDebugMenu.h"
#include "screens/economy/look/ItemViews.h"
#include "screens/economy/look/TimeMenu.h"

namespace Screens {

void RegisterEconomy() {
  Look::RegisterItemViews();
  Look::RegisterTimeMenu();
  Engine::Run::Current().AddStep(
      {Engine::StartPhase::AfterFirstScene, "time menu", AppTimeDebugMenu::StartOnTestDevice});
}

}  // namespace Screens
