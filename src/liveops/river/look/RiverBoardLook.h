#pragma once

#include "engine/ui/Label.h"
#include "kit/Parent.h"
#include "liveops/river/RiverAdventureMachine.h"

namespace LiveOps::Look {

struct RiverBoard {
  Engine::Ref<RiverAdventureMachine> machine;
  Engine::Ref<Engine::Label> timer;
};

// Fills its parent: the river, and the header above it.
RiverBoard AddRiverBoard(Kit::Parent parent, RiverAdventureController& controller);
// The upper 440 of the screen's safe area, 1080 wide.
Engine::Rectangle& AddRiverHeaderArea(Kit::Parent parent);

}  // namespace LiveOps::Look
