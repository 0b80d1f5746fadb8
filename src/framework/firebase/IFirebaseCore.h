#pragma once

#include "engine/flow/Task.h"

namespace Quillon {

// Brings the outside services up, one after the other. The framework's modules wait for it.
class IFirebaseCore {
 public:
  virtual ~IFirebaseCore() = default;
  virtual bool IsReady() const = 0;
  virtual bool CanProceedToGameplay() const = 0;  // remote configuration was let through
  virtual Engine::Task<void> InitializeAsync() = 0;
};

}  // namespace Quillon
