#pragma once

#include "engine/base/Callback.h"
#include "platform/bridge/BridgeValue.h"

namespace Quillon::Android {

// Hears which button of an alert was pressed, on the platform's thread.
class AlertResponseListener {
 public:
  static constexpr const char* InterfaceName = "com.brisoka.qncore.nativepopups.IAlertResponseListener";

  Engine::CallbackList<> OnPositiveResponse, OnNegativeResponse, OnNeutralResponse;

  // What the platform calls; it lives as long as the platform holds it.
  Platform::BridgeValue::Listener Proxy() const;
};

}  // namespace Quillon::Android
