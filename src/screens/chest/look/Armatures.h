#pragma once

#include "kit/Parent.h"
#include "screens/chest/ChestArmature.h"

namespace Screens::Look {

enum class ChestBuild { Chest, Gift, Premium };

// The view box of every drawing in assets/pictures/chests; its origin lies 30 above the lower edge.
inline constexpr Engine::Vector2 ChestDrawingSize{560, 540};

// Stands on `foot`. It plays "appear", "idle", "open" (it bursts after 0.4 s) and "opened".
ChestArmature& AddArmature(Kit::Parent parent, ChestBuild build, Engine::Vector2 foot, float scale);

}  // namespace Screens::Look
