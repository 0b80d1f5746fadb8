#include "framework/RemoteConfig.h"

#include <algorithm>
#include <map>

#include "core/threading/ThreadManager.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "engine/flow/Workers.h"
#include "engine/storage/Preferences.h"
#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/RemoteConfigDefaults.h"
#include "framework/RemoteConfigRcData.h"
#include "framework/TestDevice.h"
#include "platform/firebase/RemoteConfigService.h"

namespace Quillon {

using Engine::Preferences;
using Engine::Task;
using Platform::RemoteConfigService;

namespace {

constexpr int ProductionConfigCacheHours = 8;
constexpr int MostConfigCacheHours = 24 * 365;

std::map<std::string, std::string> Defaults() {
  const auto* record = RemoteConfigDefaults::Instance();
  if (!record) return {};
  return {record->Defaults.begin(), record->Defaults.end()};
}

void LogHandled(std::exception_ptr error) {
  Debug::LogException(HandledException(std::move(error), ""));
}

// The latest fetch of an earlier run has brought nothing: the game has begun without, and needn't wait again.
constexpr const char* FetchHasFailedKey = "RemoteConfigFetchHasFailed";

// After these the game goes on with the values that it has. A later answer still counts, and is announced.
constexpr double DefaultsPatienceSeconds = 3, FetchPatienceSeconds = 10;

Task<void> SetDefaults() {
  try {
    co_await RemoteConfigService::Current().SetDefaults(Defaults());
  } catch (const std::exception&) {
    LogHandled(std::current_exception());
  }
}

Task<void> GoOnWithout(std::shared_ptr<bool> answered, std::function<void()> goOn) {
  if (!co_await Engine::Within(FetchPatienceSeconds, [answered] { return *answered; })) goOn();
}

}  // namespace

RemoteConfig& RemoteConfig::Instance() {
  static Engine::RunLocal<RemoteConfig> instance;
  return *instance;
}

Task<void> RemoteConfig::InitializeAsync() {
  _status = RemoteConfigStatus::SettingDefaults;
  const Task<void> setting = SetDefaults();
  if (!co_await Engine::Within(DefaultsPatienceSeconds, [setting] { return setting.Done(); }))
    Debug::LogWarning("The remote configuration doesn't answer about its defaults.");
  _status = RemoteConfigStatus::DefaultsSet;
}

Task<void> RemoteConfig::BringOnlineAsync() {
  if (!Engine::Workers::OnMainThread()) co_await Engine::NextFrame();
  Debug::LogBreadcrumb(*this, "BringOnlineAsync");
  const auto answered = std::make_shared<bool>(false);
  GoOnWithout(answered, [this] {
    Debug::LogWarning("The remote configuration doesn't answer.");
    _status = _status == RemoteConfigStatus::Activating ? RemoteConfigStatus::ActivationError
                                                        : RemoteConfigStatus::FetchingError;
    AnnounceFetch();
  }).Detach();
  auto outcome = RemoteConfigStatus::FetchingError;
  try {
    _status = RemoteConfigStatus::Fetching;
    co_await RemoteConfigService::Current().Fetch(ConfigCache());
    outcome = RemoteConfigStatus::ActivationError;
    // Once it has been given up, nobody waits again: a late answer may still fail to come into force.
    if (_status == RemoteConfigStatus::Fetching) _status = RemoteConfigStatus::Activating;
    co_await RemoteConfigService::Current().Activate();
    outcome = RemoteConfigStatus::Fetched;
  } catch (const std::exception&) {
    LogHandled(std::current_exception());
  }
  *answered = true;
  _status = outcome;
  if (outcome == RemoteConfigStatus::Fetched) FetchRcSelfOverrideData();
  AnnounceFetch();
}

std::vector<std::string> RemoteConfig::Keys() const {
  return RemoteConfigService::Current().Keys();
}

Engine::TimeSpan RemoteConfig::ConfigCache() const {
  if (TestDevice::Instance().IsEnabled()) return {};
  const int hours = _overrideController.TryLoadValue().value_or(ProductionConfigCacheHours);
  return Engine::TimeSpan::FromHours(std::clamp(hours, 0, MostConfigCacheHours));
}

RemoteConfig::Value RemoteConfig::GetValue(const std::string& key) const {
  Value value = RemoteConfigService::Current().GetValue(key);
  if (value.source != Value::Source::None) return value;
  const auto* shipped = RemoteConfigDefaults::Instance();  // a silent service may not have taken them yet
  if (!shipped || !shipped->Defaults.contains(key)) return value;
  return {shipped->Defaults.at(key), Value::Source::Default};
}

bool RemoteConfig::IsSettled() const {
  return HasFetchEnded() || RemoteConfigService::Current().HasFetchedValues() ||
         Preferences::Has(FetchHasFailedKey);
}

// The service itself says how long the next runs may do with what was fetched.
void RemoteConfig::FetchRcSelfOverrideData() {
  const auto data = DeserializedRemoteConfigExtensions::Deserialize<RemoteConfigRcData>(
      *this, RemoteConfigRcData::Key, "NOTAG");
  try {
    if (data) {
      _overrideController.SaveValue(std::max(data->ProductionConfigCacheHours, 0));
    } else {
      _overrideController.DeleteValue();
    }
  } catch (const Engine::IoError&) {
    LogHandled(std::current_exception());
  }
}

// Whoever has subscribed by the time that it runs is told.
void RemoteConfig::AnnounceFetch() {
  _status == RemoteConfigStatus::Fetched ? Preferences::Delete(FetchHasFailedKey)
                                         : Preferences::SetInt(FetchHasFailedKey, 1);
  QuillonCore::ThreadManager::RunOnMainThread([this] { OnConfigFetched.RaiseGuarded(LogHandled); });
}

}  // namespace Quillon
