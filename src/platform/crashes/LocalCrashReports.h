#pragma once

#include <map>
#include <mutex>

#include "platform/crashes/CrashReports.h"

namespace Platform {

// The stand-in: it keeps what it was told.
class LocalCrashReports final : public CrashReports {
 public:
  static LocalCrashReports& Instance();

  void Log(const std::string& line) override;
  void LogException(const std::exception& error) override;
  void SetCustomKey(const std::string& key, const std::string& value) override;
  void SetUserId(const std::string& identifier) override;
  void SetCollectionEnabled(bool enabled) override;

  std::vector<std::string> Exceptions() const override;
  std::vector<std::string> Lines() const;               // the latest few thousand
  std::string CustomKey(const std::string& key) const;  // empty when it was never set
  std::string UserId() const;
  bool IsCollectionEnabled() const;

 private:
  mutable std::mutex _mutex;
  std::vector<std::string> _lines, _exceptions;
  std::map<std::string, std::string> _customKeys;
  std::string _userId;
  bool _collects = true;
};

}  // namespace Platform
