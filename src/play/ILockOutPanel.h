#pragma once

#include "engine/base/Callback.h"

namespace Play {

// The offer to a player whose exits are shut for good.
class ILockOutPanel {
 public:
  virtual ~ILockOutPanel() = default;
  // One of the three runs, then the panel closes. Without the first one there are no gates to open.
  virtual void Show(Engine::Callback<> onReviveCallback, Engine::Callback<> onRestartCallback,
                    bool showCloseButton, Engine::Callback<> onCloseCallback) = 0;
  virtual void ClosePopup() = 0;  // harmless when it isn't open
};

}  // namespace Play
