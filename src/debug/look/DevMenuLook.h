#pragma once

#include "debug/panelmenu/DevMenu.h"
#include "kit/Parent.h"

namespace DebugMenu::Look {

// Fills its parent: a small "DEV" button at the lower left, and the list that it opens.
void DressDevMenu(DevMenu& menu);

}  // namespace DebugMenu::Look
