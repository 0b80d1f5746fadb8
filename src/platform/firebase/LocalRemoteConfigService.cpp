#include "platform/firebase/LocalRemoteConfigService.h"

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/storage/JsonValue.h"

namespace Platform {

using Engine::Task;

namespace {

// A text is the value itself, a record its compact text.
std::string ReadValue(const std::string& file) {
  try {
    const auto value = Engine::JsonValue::Parse(Engine::Files::ReadAll(Engine::Assets::Path(file)));
    return value.Is<std::string>() ? value.AsText() : value.ToText();
  } catch (const Engine::JsonError& error) {
    throw Engine::IoError(file + ": " + error.what());
  }
}

}  // namespace

RemoteConfigService& RemoteConfigService::Current() {
  return LocalRemoteConfigService::Instance();
}

LocalRemoteConfigService& LocalRemoteConfigService::Instance() {
  static Engine::RunLocal<LocalRemoteConfigService> instance;
  return *instance;
}

void LocalRemoteConfigService::Serve(Values values) {
  std::lock_guard lock(_mutex);
  _served = std::move(values);
}

void LocalRemoteConfigService::PutInForce(Values values) {
  std::lock_guard lock(_mutex);
  _active = std::move(values);
}

Task<void> LocalRemoteConfigService::SetDefaults(Values defaults) {
  co_await Answer("SetDefaults");
  std::lock_guard lock(_mutex);
  _defaults = std::move(defaults);
}

Task<void> LocalRemoteConfigService::Fetch(Engine::TimeSpan cacheExpiration) {
  co_await Answer("Fetch");
  const std::int64_t now = Engine::Clock::Current().UtcTicks();
  std::lock_guard lock(_mutex);
  if (_fetchedAt && now - *_fetchedAt < cacheExpiration.Ticks()) co_return;
  _fetched = _served ? *_served : ReadFiles();
  _fetchedAt = now;
}

Task<bool> LocalRemoteConfigService::Activate() {
  co_await Answer("Activate");
  if (activationFails) throw Engine::IoError("The service failed: Activate");
  std::lock_guard lock(_mutex);
  if (!_fetched) co_return false;
  _active = *std::exchange(_fetched, std::nullopt);
  co_return true;
}

std::vector<std::string> LocalRemoteConfigService::Keys() const {
  std::lock_guard lock(_mutex);
  Values all = _active;
  all.insert(_defaults.begin(), _defaults.end());
  std::vector<std::string> keys;
  for (const auto& [key, value] : all)
    keys.push_back(key);
  return keys;
}

RemoteConfigValue LocalRemoteConfigService::GetValue(const std::string& key) const {
  std::lock_guard lock(_mutex);
  if (auto found = _active.find(key); found != _active.end()) {
    return {found->second, RemoteConfigValue::Source::Remote};
  }
  if (auto found = _defaults.find(key); found != _defaults.end()) {
    return {found->second, RemoteConfigValue::Source::Default};
  }
  return {};
}

LocalRemoteConfigService::Values LocalRemoteConfigService::ReadFiles() {
  constexpr std::string_view ending = ".json";
  Values values;
  for (const std::string& name : Engine::Files::List(Engine::Assets::Path("remote"))) {
    if (name.ends_with(ending))
      values[name.substr(0, name.size() - ending.size())] = ReadValue("remote/" + name);
  }
  return values;
}

}  // namespace Platform
