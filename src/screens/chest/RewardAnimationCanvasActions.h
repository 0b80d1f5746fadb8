#pragma once

#include "engine/base/Callback.h"

namespace Screens {

struct RewardAnimationCanvasAction {
  int DelayBeforeActionInMilliseconds = 0;  // of real time
  Engine::Callback<> Action;
};

// What the caller does behind the chest: once it stands, and once it has opened.
struct RewardAnimationCanvasActions {
  RewardAnimationCanvasAction ChestShownAction, ChestOpenedAction;
};

}  // namespace Screens
