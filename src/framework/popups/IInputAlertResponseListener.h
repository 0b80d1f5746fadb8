#pragma once

#include <string>

#include "engine/base/Callback.h"

namespace Quillon::Android {

// The same for an alert with a field: the positive answer carries what the player wrote.
class IInputAlertResponseListener {
 public:
  virtual ~IInputAlertResponseListener() = default;
  Engine::CallbackList<const std::string&> OnPositiveResponse;
  Engine::CallbackList<> OnNegativeResponse;
};

}  // namespace Quillon::Android
