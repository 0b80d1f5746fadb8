#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/data/Bytes.h"
#include "engine/flow/Task.h"
#include "engine/values/TimeSpan.h"
#include "framework/RemoteConfigStatus.h"
#include "platform/firebase/RemoteConfigValue.h"

namespace Quillon {

// Settings that the makers change from afar. Records are read with DeserializedRemoteConfigExtensions.
class IRemoteConfig {
 public:
  using Value = Platform::RemoteConfigValue;
  static constexpr int AwaitReadyTime = 100;  // milliseconds

  virtual ~IRemoteConfig() = default;

  // On the main thread, once after each fetch, also after a failed one: see Status.
  Engine::CallbackList<> OnConfigFetched;
  // Applies the values in force now, and those that each fetch brings.
  void Follow(Engine::Callback<> apply) {
    apply();
    OnConfigFetched.AddOnce(std::move(apply));
  }

  virtual Engine::Task<void> InitializeAsync() = 0;   // installs the defaults
  virtual Engine::Task<void> BringOnlineAsync() = 0;  // fetches and activates
  virtual std::vector<std::string> Keys() const = 0;
  virtual Engine::TimeSpan ConfigCache() const = 0;  // how old the values may be that the next fetch takes
  virtual RemoteConfigStatus Status() const = 0;
  virtual Value GetValue(const std::string& key) const = 0;

  bool IsReady() const { return Status() > RemoteConfigStatus::SettingDefaults; }
  // While it activates, the values in force are still the old ones.
  bool HasFetchEnded() const {
    return Status() > RemoteConfigStatus::Fetching && Status() != RemoteConfigStatus::Activating;
  }
  Value operator[](const std::string& key) const { return GetValue(key); }
  // Whether the service or the defaults know the key.
  bool HasValue(const std::string& key) const { return GetValue(key).source != Value::Source::None; }

  // An unknown key reads as false, empty or 0.
  bool GetBoolean(const std::string& key) const { return GetValue(key).BooleanValue(); }
  std::string GetString(const std::string& key) const { return GetValue(key).StringValue(); }
  std::int64_t GetLong(const std::string& key) const { return GetValue(key).LongValue(); }
  double GetDouble(const std::string& key) const { return GetValue(key).DoubleValue(); }
  Engine::Bytes GetByteArray(const std::string& key) const { return GetValue(key).ByteArrayValue(); }

  // The same once the values can be read.
  Engine::Task<Value> GetValueAsync(std::string key);
  Engine::Task<bool> GetBooleanAsync(std::string key);
  Engine::Task<std::string> GetStringAsync(std::string key);
  Engine::Task<std::int64_t> GetLongAsync(std::string key);
  Engine::Task<double> GetDoubleAsync(std::string key);
  Engine::Task<Engine::Bytes> GetByteArrayAsync(std::string key);
  Engine::Task<void> IsReadyAsync(int delay = AwaitReadyTime);  // looks every `delay` milliseconds
};

}  // namespace Quillon

namespace Framework = Quillon;
