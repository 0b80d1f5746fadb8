/*
 * Holds the loggers that stand behind INativeLogger, and the factory that picks one by platform.
 * On Android the lines go over the bridge to the logging plug-in; on iOS and elsewhere the chosen
 * logger drops them. Callers can thus log without asking for the platform.
 */
#pragma once

#include <memory>

#include "debug/diagnostics/AndroidLogBridge.h"
#include "debug/diagnostics/INativeLogger.h"
#include "framework/Debug.h"
#include "framework/native/Native.h"

namespace Quillon {

// Passes on the message alone, so the plug-in is called in its form without a tag.
class NativeLoggerAndroid final : public INativeLogger {
 public:
  // The Android qualifier matters: plain NativeLogger in this namespace is the module that hands
  // its lines to an INativeLogger, and not the bridge.
  void LogVerbose(const std::string& message) override { Android::NativeLogger::Verbose(message); }
  void LogDebug(const std::string& message) override { Android::NativeLogger::Debug(message); }
  void LogInfo(const std::string& message) override { Android::NativeLogger::Info(message); }
  void LogWarning(const std::string& message) override { Android::NativeLogger::Warning(message); }
  void LogError(const std::string& message) override { Android::NativeLogger::Error(message); }
};

// Stands in where no platform log is written, so that there is still an object to call. It isn't
// final because the iOS logger inherits its empty operations.
class NativeLoggerDummy : public INativeLogger {
 public:
  void LogVerbose(const std::string&) override {}
  void LogDebug(const std::string&) override {}
  void LogInfo(const std::string&) override {}
  void LogWarning(const std::string&) override {}
  void LogError(const std::string&) override {}
};

class NativeLoggerIos final : public NativeLoggerDummy {};

// For whoever wants the lines in the engine's log; the factory never chooses it.
class NativeLoggerEditor final : public INativeLogger {
 public:
  // Verbose, debug and info lines all become plain log lines; only warnings and errors keep their
  // level.
  void LogVerbose(const std::string& message) override { Debug::Log(message); }
  void LogDebug(const std::string& message) override { Debug::Log(message); }
  void LogInfo(const std::string& message) override { Debug::Log(message); }
  void LogWarning(const std::string& message) override { Debug::LogWarning(message); }
  void LogError(const std::string& message) override { Debug::LogError(message); }
};

class NativeLoggerFactory {
 public:
  // The caller owns the result, which is never null: a platform that is neither Android nor iOS
  // gets the dummy.
  static std::unique_ptr<INativeLogger> CreateImplementation() {
    if (Native::IsAndroid()) return std::make_unique<NativeLoggerAndroid>();
    if (Native::IsIos()) return std::make_unique<NativeLoggerIos>();
    return std::make_unique<NativeLoggerDummy>();
  }
};

}  // namespace Quillon
