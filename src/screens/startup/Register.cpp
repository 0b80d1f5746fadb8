/*
 * Ties names to builder functions: the splash becomes a template, and the two scenes go under the
 * controller's own constants, so both sides use one spelling.
 */
#include "screens/startup/Register.h"

#include "engine/objects/Templates.h"
#include "screens/startup/LoomwickController.h"
#include "screens/startup/look/Splash.h"
#include "screens/startup/look/StartScenes.h"

namespace Screens {

void RegisterStartUp() {
  Engine::Templates::Register("Splash", Look::BuildSplash);
  Engine::Scenes::Register(LoomwickController::TermsSceneName, Look::BuildTermsScene);
  Engine::Scenes::Register(LoomwickController::HomeSceneName, Look::BuildHomeScene);
}

}  // namespace Screens
