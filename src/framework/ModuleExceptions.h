#pragma once

#include <string>

#include "engine/base/Errors.h"
#include "framework/IModuleStatus.h"

namespace Quillon {

// A module's start-up action throws it when this app has the module switched off.
class DisableModuleException : public Engine::Error {
 public:
  DisableModuleException() : Error("") {}
};

class InitializeModuleException : public Engine::Error {
 public:
  explicit InitializeModuleException(const std::string& message) : Error(message) {}
};

// A module was used before it was ready.
class ModuleNotInitializedException : public Engine::Error {
 public:
  explicit ModuleNotInitializedException(const IModuleStatus& module);
};

}  // namespace Quillon
