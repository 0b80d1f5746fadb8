#pragma once

#include "kit/Parent.h"

namespace Screens {
class LivesBankController;
}

namespace Screens::Look {

void AddHeartGardenWorld(Kit::Parent page);
// Fills what the two bars leave free. Its badge and its requests are the caller's.
LivesBankController& AddLivesBankPage(Kit::Parent content);

void BuildLivesBankLife(Engine::SceneObject& root);

}  // namespace Screens::Look
