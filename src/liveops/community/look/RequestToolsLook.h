#pragma once

#include "engine/ui/Canvas.h"

namespace LiveOps::Look {

// The testers' list and timeline, on a simulation of their own.
void ShowRequestTools(Engine::Canvas& canvas);

}  // namespace LiveOps::Look
