#pragma once

#include <exception>
#include <string>
#include <vector>

namespace Platform {

// The crash-reporting service. It may be called from any thread and never throws.
class CrashReports {
 public:
  static CrashReports& Current();

  virtual ~CrashReports() = default;
  virtual void Log(const std::string& line) = 0;               // a breadcrumb of the next report
  virtual void LogException(const std::exception& error) = 0;  // a failure that somebody handled
  virtual void SetCustomKey(const std::string& key, const std::string& value) = 0;
  virtual void SetUserId(const std::string& identifier) = 0;
  virtual void SetCollectionEnabled(bool enabled) = 0;

  // The handled failures of this run, oldest first.
  virtual std::vector<std::string> Exceptions() const = 0;
};

}  // namespace Platform
