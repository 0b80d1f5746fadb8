#pragma once

#include "engine/base/Callback.h"

namespace Quillon::Android {

// Hears which button of an alert was pressed, on the platform's thread.
class IAlertResponseListener {
 public:
  virtual ~IAlertResponseListener() = default;
  Engine::CallbackList<> OnPositiveResponse, OnNegativeResponse, OnNeutralResponse;
};

}  // namespace Quillon::Android
