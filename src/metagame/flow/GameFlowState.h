#pragma once

#include "engine/base/Describe.h"

namespace Metagame {

// Where the player stands in the life of a level. Logs and crash reports know a state by its name.
enum class GameFlowState {
  None,  // never set
  Home,
  LevelOpened,
  LevelTimerRunning,
  LevelTimerPaused,
  LevelWon,
  LevelLost,
  Revive,
  LevelAbandoned,
  LevelVisuallyCompleted,
  Results,
  LevelRestart,
};
BOOST_DESCRIBE_ENUM(GameFlowState, None, Home, LevelOpened, LevelTimerRunning, LevelTimerPaused, LevelWon,
                    LevelLost, Revive, LevelAbandoned, LevelVisuallyCompleted, Results, LevelRestart)

}  // namespace Metagame
