#pragma once

#include <string>

namespace Platform {

// The native side of the kit that reports hangs. Its other side is a class behind the bridge.
class WatchdogKit {
 public:
  static constexpr const char* JavaClassName = "com.quillon.anr.WatchCat";
  static constexpr const char* CallbackInterfaceName = "com.quillon.anr.WatchCat$Callback";

  // How the kit looks into the program while that hangs; called on the kit's thread.
  struct Callbacks {
    std::string (*lastWords)();
  };

  static const Callbacks* ANRCallbacks();
  static void InitANR(const Callbacks* callbacks);
};

}  // namespace Platform
