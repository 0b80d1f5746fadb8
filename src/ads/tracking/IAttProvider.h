#pragma once

#include <string>

#include "engine/base/Callback.h"

namespace Ads {

class IAttProvider {
 public:
  virtual ~IAttProvider() = default;

  Engine::CallbackList<bool> OnAttPopupClosed;  // accepted

  virtual bool IsAttAnswered() const = 0;
  virtual bool DoesHandleAtt() const = 0;
  virtual bool IsAttAccepted() const = 0;
  virtual std::string Version() const = 0;
  virtual void Initialize() = 0;
  virtual bool ShowAttPopup() = 0;  // whether a prompt is on the screen now
};

}  // namespace Ads
