#pragma once

#include <string>

namespace Engine {

// What the game asks of the player's desktop.
class Desktop {
 public:
  static bool HasDisplay();

  // An idle screen darkens and locks itself as the player has set it, except while the game asks it to wait.
  static void KeepAwake(bool awake);

  // A box of the system, for what must be said without the game's own window. Waits until it is closed; false
  // when it can't be shown.
  static bool ShowMessage(const std::string& title, const std::string& text);
};

}  // namespace Engine
