#pragma once

#include "platform/StandIn.h"
#include "platform/bridge/BridgeValue.h"

namespace Platform {

class LocalBridge;

// Stands in for the AdMob plug-in behind the bridge, over the local network. It calls back on another
// thread. One that fails never reports that it is up, and its inspector doesn't open.
class LocalAdmobPlugin final : public StandIn {
 public:
  static constexpr const char* Package = "com.brisoka.android.admobmediation.";

  static LocalAdmobPlugin& Instance();
  static void AnswerOn(LocalBridge& bridge);
  LocalAdmobPlugin() : StandIn("Admob") {}

 private:
  Engine::Task<void> ComeUp();
  Engine::Task<void> OpenInspector();

  BridgeValue::Listener _listener;
};

}  // namespace Platform
