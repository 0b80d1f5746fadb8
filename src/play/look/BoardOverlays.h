#pragma once

#include "kit/Parent.h"
#include "play/RuvLockOutRevivePanel.h"
#include "play/RuvTooltip.h"

namespace Play::Look {

// The hint that no move is left, just above the power-ups.
Play::RuvTooltip& AddOutOfMovesHint(Kit::Parent parent);
Play::RuvLockOutRevivePanel& MakeLockOutPanel(Engine::SceneObject& root);

}  // namespace Play::Look
