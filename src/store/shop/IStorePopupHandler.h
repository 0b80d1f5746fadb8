#pragma once

#include "engine/base/Callback.h"

namespace Store {

// What holds a StorePopup: the footer's page, the full-screen store or the compact one.
class IStorePopupHandler {
 public:
  virtual ~IStorePopupHandler() = default;

  // The callback runs once the store is out of sight.
  virtual void CloseStorePopup(Engine::Callback<> onCloseStoreCallback) = 0;
};

}  // namespace Store
