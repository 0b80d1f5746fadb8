#pragma once

#include <string>

#include "engine/base/Run.h"

namespace App {

// The game's run: its ordered start-up list and its first scene, or another one by name.
Engine::RunOptions Options(const std::string& scene = "");

// Where a player's saved files go.
std::string DataFolder();
// The same for a folder that the player has named: itself when it is empty or already the game's, else one of
// the game's own inside, beside the files of others. Throws IoError when it can't be read.
std::string DataFolder(const std::string& named);

}  // namespace App
