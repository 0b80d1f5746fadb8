#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "platform/bridge/BridgeValue.h"

namespace Quillon::Android {

// The same for an alert with a field: the positive answer carries what the player wrote.
class InputAlertResponseListener {
 public:
  static constexpr const char* InterfaceName = "com.brisoka.qncore.nativepopups.IInputAlertResponseListener";

  Engine::CallbackList<const std::string&> OnPositiveResponse;
  Engine::CallbackList<> OnNegativeResponse;

  Platform::BridgeValue::Listener Proxy() const;
};

}  // namespace Quillon::Android
