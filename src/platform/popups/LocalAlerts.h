#pragma once

#include "platform/bridge/BridgeValue.h"

namespace Platform {

// What the bridge's stand-in answers for the alert class: it shows the game's own dialogs and calls the
// listener when the player has pressed a button.
class LocalAlerts {
 public:
  // Activity, listener, title, message, positive, negative, neutral text. The back key leaves a question with
  // the neutral answer.
  static BridgeValue ShowAlert(const BridgeValues& arguments);
  // Activity, listener, title, message, hint, positive, negative text.
  static BridgeValue ShowInput(const BridgeValues& arguments);
  static BridgeValue Close(const BridgeValues& arguments);

  // Stands where the player would see an app's page in the store.
  static BridgeValue ShowStore(const std::string& bundleId);
};

}  // namespace Platform
