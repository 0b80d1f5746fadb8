#pragma once

#include <exception>
#include <mutex>
#include <string>
#include <vector>

namespace Platform {

// The crash-reporting service. Its stand-in keeps what it was told and shows it in the log.
class CrashReports {
 public:
  static CrashReports& Current();

  // A failure that somebody handled; from any thread.
  void LogException(const std::exception& error);

  std::vector<std::string> Exceptions() const;

 private:
  mutable std::mutex _mutex;
  std::vector<std::string> _exceptions;
};

}  // namespace Platform
