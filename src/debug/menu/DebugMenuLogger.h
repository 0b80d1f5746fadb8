#pragma once

#include <memory>
#include <string>

namespace QuillonCore::DebugSystem {

class IDebugMenuLoggerImpl {
 public:
  virtual ~IDebugMenuLoggerImpl() = default;
  virtual void Log(const std::string& message) = 0;
};

class EngineLoggerImpl final : public IDebugMenuLoggerImpl {
 public:
  void Log(const std::string& message) override;
};

// Puts what a tester pressed into the next crash report.
class CrashlyticsLoggerImpl final : public IDebugMenuLoggerImpl {
 public:
  void Log(const std::string& message) override;
};

// Where the presses on debug pages are written. The menu and its pages share one, so its sink can be changed.
class DebugMenuLogger {
 public:
  std::shared_ptr<IDebugMenuLoggerImpl> Logger = std::make_shared<EngineLoggerImpl>();

  void Log(const std::string& message) const { Logger->Log(message); }
};

}  // namespace QuillonCore::DebugSystem
