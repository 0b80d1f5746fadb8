#pragma once

namespace Engine {

// Letter keys as shortcuts: a key counts once, however long it is held. What is written is
// Screen::TakeTypedText.
class Keyboard {
 public:
  static bool Pressed(char letter);  // lower case; in the frame of the press only

  // What the window hears and what tests play. It shows in the next frame.
  static void InjectPress(char letter);
  // Called by the screen as a frame begins.
  static void BeginFrame();
};

}  // namespace Engine
