#pragma once

#include <string>

#include "engine/base/Run.h"

namespace App {

// The game's run: its ordered start-up list and its first scene, or another one by name.
Engine::RunOptions Options(const std::string& scene = "");

// Where a player's saved files go.
std::string DataFolder();

}  // namespace App
