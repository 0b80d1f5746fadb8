#pragma once

#include "kit/Parent.h"
#include "screens/tutorial/TutorialBoosterArrow.h"

namespace Screens::Look {

void BuildTutorialMessages(Engine::SceneObject& root);
void BuildTutorialPointer(Engine::SceneObject& root);

// Its tip stops `gap` short of the middle of its target.
TutorialBoosterArrow& AddBoosterArrow(Kit::Parent parent, float gap = 90);

}  // namespace Screens::Look
