/*
 * Keeps the messages of handled exceptions in order under a lock, returns copies of that list, and
 * writes each message to the log once the lock is released.
 */
#include "platform/crashes/CrashReports.h"

#include "engine/base/Log.h"
#include "engine/base/Run.h"

namespace Platform {

CrashReports& CrashReports::Current() {
  static Engine::RunLocal<CrashReports> current;
  return *current;
}

void CrashReports::LogException(const std::exception& error) {
  {
    std::lock_guard lock(_mutex);
    _exceptions.push_back(error.what());
  }
  Engine::Log::Warning(error.what(), "crash report");
}

std::vector<std::string> CrashReports::Exceptions() const {
  std::lock_guard lock(_mutex);
  return _exceptions;
}

}  // namespace Platform
