#pragma once

#include "debug/diagnostics/INativeLogger.h"
#include "framework/ServiceLocator.h"

namespace Quillon {

// The module that hands lines to the platform's log.
class NativeLogger : public ServiceLocator<INativeLogger> {
 public:
  // The module's start: takes the logger of this platform.
  static void Initialize();

  static void Verbose(const std::string& message) { Instance()->LogVerbose(message); }
  static void Debug(const std::string& message) { Instance()->LogDebug(message); }
  static void Info(const std::string& message) { Instance()->LogInfo(message); }
  static void Warning(const std::string& message) { Instance()->LogWarning(message); }
  static void Error(const std::string& message) { Instance()->LogError(message); }
};

}  // namespace Quillon
