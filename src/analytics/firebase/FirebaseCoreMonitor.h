#pragma once

#include <string>

#include "engine/base/Device.h"
#include "engine/objects/Component.h"

namespace Analytics {

// Tells crash reports whether the game was online, in front, or on its way out. Made once the core is ready.
class FirebaseCoreMonitor final : public Engine::Component {
 public:
  static constexpr const char *NetworkKey = "qn-network", *FocusKey = "qn-focus", *QuitKey = "qn-quit";

  static void SetCustomKeyIfReady(const std::string& key, const std::string& value);

  void OnStart() override;
  void Update() override;
  void OnApplicationFocus(bool focus) override { SetCustomKeyIfReady(FocusKey, focus ? "True" : "False"); }
  void OnApplicationQuit() override { SetCustomKeyIfReady(QuitKey, "True"); }

 private:
  void ReportNetwork();

  Engine::Device::Network _oldNetworkReachability = Engine::Device::Network::None;
};

}  // namespace Analytics
