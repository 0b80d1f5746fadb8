#pragma once

namespace Screens {

// The first levels should already be played with the remote values: on the very first launch, if the device
// is online, this holds the start-up until they are there or will not come.
class FirstOpenRemoteConfigFetchMonitor {
 public:
  static constexpr const char* FirstLaunchKey = "first_open_rc_first_launch";
  static constexpr int Timeout = 10000;  // milliseconds, from the player's answer on tracking

  // Start-up step: before the first scene.
  static void Initialize();
  static bool CanProceedToGameplay();
};

}  // namespace Screens
