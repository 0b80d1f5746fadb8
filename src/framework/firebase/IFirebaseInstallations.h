#pragma once

#include <string>

#include "core/bus/MediatorLocator.h"
#include "engine/base/Callback.h"
#include "engine/flow/Task.h"

namespace Quillon {

// The id of this installation, and a token that proves it. The token is a secret: it is never logged or
// stored.
class IFirebaseInstallations {
 public:
  virtual ~IFirebaseInstallations() = default;

  // Not repeated for those who come later: they read Token and Id.
  Engine::CallbackList<const std::string&> OnTokenReady, OnIdReady;

  virtual const std::string& Token() const = 0;  // empty until known
  virtual const std::string& Id() const = 0;
  // The id is also told to crash reporting, over the core bus.
  virtual Engine::Task<void> InitializeAsync(QuillonCore::Mediator<QuillonCore::ICoreEvent>& mediator) = 0;
};

}  // namespace Quillon
