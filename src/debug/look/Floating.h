#pragma once

#include "debug/floating/DebugFloatingPage.h"
#include "debug/look/Plain.h"

namespace DebugMenu::Look {

struct FloatingOptions {
  std::string mark;  // two or three letters on the round button, which is named "MARK button"
  int slot = 0;      // where that begins: counted down the left edge
  float width = 620;
};

// Gives a panel its canvas, its round button and its body: a column for the pieces of Plain.h, which scrolls
// when they outgrow the screen.
Engine::SceneObject& MakeFloating(DebugFloatingPage& page, const FloatingOptions& options);

}  // namespace DebugMenu::Look
