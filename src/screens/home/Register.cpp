/*
 * Files the builders of the home screen and its pieces under their template names. It has to run
 * before one of these names is looked up.
 */
#include "screens/home/Register.h"

#include "engine/objects/Templates.h"
#include "screens/home/HomeProgressIndicator.h"
#include "screens/home/look/HomeLook.h"
#include "screens/home/look/SharedPieces.h"

namespace Screens {

using Engine::Templates;

void RegisterHome() {
  Templates::Register("HomeScreenPanel", Look::BuildHomeScreen);
  Templates::Register("HomePlayButton", Look::BuildPlayButton);
  // The other builders take the bare root; this one wants the component, so it is added here
  // first.
  Templates::Register("HomeProgressIndicator", [](Engine::SceneObject& root) {
    Look::DressProgressIndicator(root.Add<HomeProgressIndicator>());
  });
  Templates::Register("TopHudCoins", Look::BuildCoinCounter);
  Templates::Register("TopHudLives", Look::BuildLivesCounter);
}

}  // namespace Screens
