/*
 * Ties the names of the splash template and of the terms and home scenes to the functions that
 * build them.
 */
#include "metagame/startup/Register.h"

#include "engine/objects/Templates.h"
#include "metagame/look/Splash.h"
#include "metagame/look/StartScenes.h"
#include "metagame/startup/LoomwickController.h"

namespace Metagame {

void RegisterStartUp() {
  Engine::Templates::Register("Splash", Look::BuildSplash);
  Engine::Scenes::Register(LoomwickController::TermsSceneName, Look::BuildTermsScene);
  Engine::Scenes::Register(LoomwickController::HomeSceneName, Look::BuildHomeScene);
}

}  // namespace Metagame
