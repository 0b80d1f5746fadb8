#pragma once

#include "engine/ui/Canvas.h"

namespace Screens::Look {

// The testers' list and timeline, on a simulation of their own.
void ShowRequestTools(Engine::Canvas& canvas);

}  // namespace Screens::Look
