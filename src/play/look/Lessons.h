#pragma once

#include "engine/objects/SceneObject.h"

namespace Play {
class PowerUpsManager;
class RuvTutorialController;
}  // namespace Play

namespace Play::Look {

// All that a level can teach, with its windows. The camera is the caller's to set.
RuvTutorialController& MakeLessons(Engine::SceneObject& root, const PowerUpsManager& powerUps);

}  // namespace Play::Look
