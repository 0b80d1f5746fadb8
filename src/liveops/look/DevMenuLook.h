#pragma once

#include "debug/look/DevMenuLook.h"
#include "kit/Parent.h"
#include "liveops/views/ChallengeDevMenu.h"

namespace LiveOps::Look {

template <std::derived_from<ChallengeDevMenu> Menu>
Engine::ObjectTemplate DevMenuTemplate() {
  return {"DevMenu", [](Engine::SceneObject& root) { DebugMenu::Look::DressDevMenu(root.Add<Menu>()); }};
}

// On test devices the controller then makes the menu below the parent, usually its main screen's container.
template <std::derived_from<ChallengeDevMenu> Menu>
void AddDevMenu(BaseChallengeController& controller, Kit::Parent parent) {
  controller.devMenuPrefab = DevMenuTemplate<Menu>();
  controller.devMenuParent = static_cast<Engine::SceneObject&>(parent);
}

}  // namespace LiveOps::Look
