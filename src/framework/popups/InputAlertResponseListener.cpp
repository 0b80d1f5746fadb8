/*
 * Routes the platform's answers from an input alert to the listener's callback lists, by operation
 * name, through a copy of the listener taken in Proxy.
 */
#include "framework/popups/InputAlertResponseListener.h"

namespace Quillon::Android {

Platform::BridgeValue::Listener InputAlertResponseListener::Proxy() const {
  auto onCall = [listener = *this](const std::string& operation, const Platform::BridgeValues& arguments) {
    if (operation == "onPositiveResponse") {
      // The text is the first argument; at(0) throws if the platform sends none.
      listener.OnPositiveResponse(arguments.at(0).As<std::string>());
    } else if (operation == "onNegativeResponse") {
      listener.OnNegativeResponse();
    }
  };
  return std::make_shared<const Platform::BridgeListener>(Platform::BridgeListener{InterfaceName, onCall});
}

}  // namespace Quillon::Android
