#pragma once

#include <string>
#include <vector>

#include "engine/base/Math.h"

// What a player can make out on the screen.
namespace Sight {

struct Target {
  std::string path;  // of its object
  Engine::Vector2 point;
  bool isInList = false;  // where it may have to be scrolled into sight
};

// All that a finger would reach, without the button that deletes the account: the late game would never be
// met.
std::vector<Target> Pressables();
// The home buttons of the timed events among them.
std::vector<Target> EventButtons();
// The boosters of the coming level.
std::vector<Target> Boosters();
// The events of this game, and those that have a panel open.
std::vector<std::string> Events();
std::vector<std::string> EventsOnScreen();

// The paths of all that may open for a player.
std::vector<std::string> Panels();

bool GameHasStarted();
bool LevelRuns();    // with nothing lying over the board
bool TrayIsClear();  // nothing that counts is left on it
bool LivesPanelIsOpen();
bool ChestIsOpen();
bool IsAtHome();  // with the play button in reach

}  // namespace Sight
