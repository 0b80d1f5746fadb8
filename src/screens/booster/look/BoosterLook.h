#pragma once

#include "engine/ui/Rectangle.h"
#include "kit/Parent.h"

namespace Screens {
class BoosterToggles;
}

namespace Screens::Look {

// In a well with a caption, about 800 x 370.
BoosterToggles& AddBoosterToggles(Kit::Parent parent, const Engine::Place& place);
void BuildBoosterPanel(Engine::SceneObject& root);

}  // namespace Screens::Look
