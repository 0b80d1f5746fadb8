#pragma once

#include <string>
#include <string_view>

#include "engine/flow/Task.h"

namespace Quillon::Modules::DeleteAccount {

// Takes all that the game has saved off the device. Failures go to crash reporting.
class DeleteLocalDataUtilities {
 public:
  // Whether the game keeps something under that name in its folder, which may hold the player's own files as
  // well.
  static bool IsOfTheGame(std::string_view name);
  // Nothing is saved any more in this run.
  static Engine::Task<void> DeleteLocalData();
  // Only the game's data folder, in which the player's own files stay, or one inside it. Links are removed,
  // never followed.
  static Engine::Task<void> DeleteDirectorySafe(std::string path);
};

}  // namespace Quillon::Modules::DeleteAccount
