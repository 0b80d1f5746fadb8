#include "framework/RemoteConfig.h"

#include "engine/base/Run.h"

namespace Framework {

RemoteConfig& RemoteConfig::Instance() {
  static Engine::RunLocal<RemoteConfig> instance;
  return *instance;
}

std::string RemoteConfig::GetString(const std::string& key) const {
  auto found = _values.find(key);
  return found == _values.end() ? std::string() : found->second;
}

void RemoteConfig::Fetched(std::map<std::string, std::string> values) {
  _values = std::move(values);
  OnConfigFetched();
}

}  // namespace Framework
