#pragma once

#include "kit/Parent.h"

namespace Play {
class FreezePowerUpAnimation;
class PowerUpsManager;
class RuvGamePlayManager;
class TopHud;
}  // namespace Play
namespace Presentation {
class SafeArea;
}

namespace Play::Look {

inline constexpr float TopHudHeight = 340, PowerUpBarHeight = 280;

// The whole parent but the banner, while one may come.
Presentation::SafeArea& AddRoomAboveBanner(Kit::Parent parent);
// Along the upper edge; the game gets it and its pause button.
TopHud& AddTopHud(Kit::Parent parent, RuvGamePlayManager& game);
// Along the lower edge.
PowerUpsManager& AddPowerUps(Kit::Parent parent);
// On a canvas of its own, between the board and the bars.
FreezePowerUpAnimation& MakeFreezeOverlay(Engine::SceneObject& root);

}  // namespace Play::Look
