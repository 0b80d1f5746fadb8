#include "framework/RemoteConfig.h"

#include "engine/base/Run.h"
#include "framework/Debug.h"
#include "platform/firebase/LocalRemoteConfigService.h"

namespace Quillon {

using Engine::Task;
using Platform::LocalRemoteConfigService;
using Platform::RemoteConfigService;

RemoteConfig& RemoteConfig::Instance() {
  static Engine::RunLocal<RemoteConfig> instance;
  return *instance;
}

Task<void> RemoteConfig::InitializeAsync() {
  _status = RemoteConfigStatus::DefaultsSet;
  return Task<void>::Finished();
}

Task<void> RemoteConfig::BringOnlineAsync() {
  RemoteConfigStatus failed = RemoteConfigStatus::FetchingError;
  try {
    _status = RemoteConfigStatus::Fetching;
    co_await RemoteConfigService::Current().Fetch(ConfigCache());
    failed = RemoteConfigStatus::ActivationError;
    _status = RemoteConfigStatus::Activating;
    co_await RemoteConfigService::Current().Activate();
    _status = RemoteConfigStatus::Fetched;
  } catch (const std::exception&) {
    Debug::LogException(HandledException(std::current_exception(), ""));
    _status = failed;
  }
  OnConfigFetched();
}

std::vector<std::string> RemoteConfig::Keys() const {
  return RemoteConfigService::Current().Keys();
}

Engine::TimeSpan RemoteConfig::ConfigCache() const {
  return Engine::TimeSpan::FromHours(8);
}

RemoteConfig::Value RemoteConfig::GetValue(const std::string& key) const {
  return RemoteConfigService::Current().GetValue(key);
}

void RemoteConfig::Fetched(std::map<std::string, std::string> values) {
  LocalRemoteConfigService::Instance().PutInForce(std::move(values));
  _status = RemoteConfigStatus::Fetched;
  OnConfigFetched();
}

}  // namespace Quillon
