/*
 * Holds breadcrumbs, exception messages, custom keys, the user and the collection switch in memory
 * and hands out copies. Readers and writers take the same mutex, so calls may come from different
 * threads. The switch is only stored: lines and exceptions are kept even while it is off.
 */
#include "platform/crashes/LocalCrashReports.h"

#include "engine/base/Run.h"
#include "platform/KeepLatest.h"

namespace Platform {

CrashReports& CrashReports::Current() {
  return LocalCrashReports::Instance();
}

LocalCrashReports& LocalCrashReports::Instance() {
  static Engine::RunLocal<LocalCrashReports> instance;
  return *instance;
}

void LocalCrashReports::Log(const std::string& line) {
  std::lock_guard lock(_mutex);
  KeepLatest(_lines, line);
}

void LocalCrashReports::LogException(const std::exception& error) {
  std::lock_guard lock(_mutex);
  // Keeps the text, not the exception, which may be gone after the call.
  KeepLatest(_exceptions, std::string(error.what()));
}

void LocalCrashReports::SetCustomKey(const std::string& key, const std::string& value) {
  std::lock_guard lock(_mutex);
  // A second value for the same key replaces the first.
  _customKeys[key] = value;
}

void LocalCrashReports::SetUserId(const std::string& identifier) {
  std::lock_guard lock(_mutex);
  _userId = identifier;
}

void LocalCrashReports::SetCollectionEnabled(bool enabled) {
  std::lock_guard lock(_mutex);
  _collects = enabled;
}

std::vector<std::string> LocalCrashReports::Exceptions() const {
  std::lock_guard lock(_mutex);
  return _exceptions;
}

std::vector<std::string> LocalCrashReports::Lines() const {
  std::lock_guard lock(_mutex);
  return _lines;
}

std::string LocalCrashReports::CustomKey(const std::string& key) const {
  std::lock_guard lock(_mutex);
  auto found = _customKeys.find(key);
  // A key that was set to an empty text looks the same as one never set.
  return found == _customKeys.end() ? std::string() : found->second;
}

std::string LocalCrashReports::UserId() const {
  std::lock_guard lock(_mutex);
  return _userId;
}

bool LocalCrashReports::IsCollectionEnabled() const {
  std::lock_guard lock(_mutex);
  return _collects;
}

}  // namespace Platform
