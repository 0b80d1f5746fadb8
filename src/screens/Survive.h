#pragma once

#include "engine/flow/Task.h"

namespace Screens {

// For the steps of a screen's sequence: one that fails is reported, and the next one runs, so that the player
// always gets to the button.
Engine::Task<void> Survive(Engine::Task<void> step);

}  // namespace Screens
