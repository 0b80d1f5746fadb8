/*
 * Turns the platform's named calls into the listener's callback lists: Proxy wraps a function that
 * compares the operation name and runs the matching list. Other names are ignored.
 */
#include "framework/popups/AlertResponseListener.h"

namespace Quillon::Android {

Platform::BridgeValue::Listener AlertResponseListener::Proxy() const {
  // The lambda holds a copy, so callbacks must be added before Proxy is called.
  auto onCall = [listener = *this](const std::string& operation, const Platform::BridgeValues&) {
    if (operation == "onPositiveResponse") {
      listener.OnPositiveResponse();
    } else if (operation == "onNegativeResponse") {
      listener.OnNegativeResponse();
    } else if (operation == "onNeutralResponse") {
      listener.OnNeutralResponse();
    }
  };
  return std::make_shared<const Platform::BridgeListener>(Platform::BridgeListener{InterfaceName, onCall});
}

}  // namespace Quillon::Android
