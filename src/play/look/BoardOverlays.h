#pragma once

#include "engine/ui/Canvas.h"
#include "play/PowerUpBar.h"
#include "play/RuvLockOutRevivePanel.h"

namespace Play::Look {

// What lies over a board: its power-up buttons along the foot of the canvas, and its hints.
Play::PowerUpBar& AddPowerUpBar(Engine::Canvas& canvas, RUV::Core::LevelController& board);
// The hint that no move is left.
Play::RuvTooltip& AddOutOfMovesHint(Engine::Canvas& canvas);
// On a canvas of its own, which it switches off while it is closed.
Play::RuvLockOutRevivePanel& AddLockOutPanel(Engine::Canvas& canvas);

}  // namespace Play::Look
