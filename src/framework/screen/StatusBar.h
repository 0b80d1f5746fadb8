#pragma once

namespace Quillon {

// The game fills the screen. Where a notch at the top would leave a black band, the app's record may ask for
// the system's status bar there.
class StatusBar {
 public:
  // Start-up step: after the first scene.
  static void Initialize();
  static bool DoesTopCutoutExist();  // within the top fifth of the screen
};

}  // namespace Quillon
