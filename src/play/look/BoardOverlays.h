#pragma once

#include "engine/ui/Canvas.h"
#include "kit/Parent.h"
#include "play/RuvLockOutRevivePanel.h"
#include "play/RuvTooltip.h"

namespace Play::Look {

// The hint that no move is left, just above the power-ups.
Play::RuvTooltip& AddOutOfMovesHint(Kit::Parent parent);
// On a canvas of its own, which it switches off while it is closed.
Play::RuvLockOutRevivePanel& AddLockOutPanel(Engine::Canvas& canvas);

}  // namespace Play::Look
