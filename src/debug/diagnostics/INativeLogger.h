#pragma once

#include <string>

namespace Quillon {

// The platform's own log, beside the engine's.
class INativeLogger {
 public:
  virtual ~INativeLogger() = default;

  virtual void LogVerbose(const std::string& message) = 0;
  virtual void LogDebug(const std::string& message) = 0;
  virtual void LogInfo(const std::string& message) = 0;
  virtual void LogWarning(const std::string& message) = 0;
  virtual void LogError(const std::string& message) = 0;
};

}  // namespace Quillon
