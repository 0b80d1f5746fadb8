#pragma once

#include "engine/base/Callback.h"

namespace Metagame {

// The owner of the level flow, as the board calls it. Whoever plays the level follows its lists.
class DataManager {
 public:
  static DataManager& Get();

  Engine::CallbackList<> levelPaused, levelContinued;
  Engine::CallbackList<bool> levelOpened;  // true: as a restart

  // The level stands still: the player chooses between going on and beginning anew.
  void ManualRestartTransition() { levelPaused(); }
  void ManualContinueGame() { levelContinued(); }
  void OpenLevel(bool isRestart) { levelOpened(isRestart); }
};

}  // namespace Metagame
