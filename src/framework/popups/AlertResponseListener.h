#pragma once

#include "framework/popups/IAlertResponseListener.h"
#include "platform/bridge/BridgeValue.h"

namespace Quillon::Android {

class AlertResponseListener final : public IAlertResponseListener {
 public:
  static constexpr const char* InterfaceName = "com.brisoka.qncore.nativepopups.IAlertResponseListener";

  // What the platform calls; it lives as long as the platform holds it.
  Platform::BridgeValue::Listener Proxy() const;
};

}  // namespace Quillon::Android
