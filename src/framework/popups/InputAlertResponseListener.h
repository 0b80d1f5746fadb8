/*
 * Joins the callback lists of an input alert to the interface name under which the platform calls
 * them; Proxy makes the bridge object from both.
 */
#pragma once

#include "framework/popups/IInputAlertResponseListener.h"
#include "platform/bridge/BridgeValue.h"

namespace Quillon::Android {

class InputAlertResponseListener final : public IInputAlertResponseListener {
 public:
  static constexpr const char* InterfaceName = "com.brisoka.qncore.nativepopups.IInputAlertResponseListener";

  // See AlertResponseListener.
  Platform::BridgeValue::Listener Proxy() const;
};

}  // namespace Quillon::Android
