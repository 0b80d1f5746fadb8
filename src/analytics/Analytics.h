#pragma once

namespace Analytics {

// The one way by which the game reports what happens. Until a provider listens, the log does.
class Analytics {
 public:
  static void SendLevelBlockedEvent();
};

}  // namespace Analytics
