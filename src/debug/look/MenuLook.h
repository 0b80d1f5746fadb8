#pragma once

#include <vector>

#include "engine/objects/ObjectTemplate.h"

namespace DebugMenu::Look {

// One for each class of row.
std::vector<Engine::ObjectTemplate> ControlTemplates();

void RegisterMenu();

}  // namespace DebugMenu::Look
