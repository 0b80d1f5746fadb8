#pragma once

#include <optional>

#include "framework/IRemoteConfig.h"
#include "framework/RemoteConfigDefaults.h"
#include "framework/storage/DataCache.h"

// Include this in source files only.

namespace Quillon {

// Remote values that are JSON records. None, with a warning that starts with the tag, when the record is
// missing or can't be read: callers keep what they have.
class DeserializedRemoteConfigExtensions {
 public:
  template <class T>
  static std::optional<T> Deserialize(const IRemoteConfig& config, const std::string& key,
                                      const std::string& logTag) {
    const std::string text = config.GetString(key);
    if (text.empty()) {
      ReportMissing(key, logTag);
      return std::nullopt;
    }
    std::exception_ptr error;
    Engine::Json::Faults unknown(true);
    auto record = DataCache::TryDeserialize<T>(text, error);
    ReportUnknown(key, logTag, unknown);
    if (error) ReportUnreadable(key, logTag, error);
    return record;
  }
  // Waits until the values can be read.
  template <class T>
  static Engine::Task<std::optional<T>> DeserializeAsync(IRemoteConfig& config, std::string key,
                                                         std::string logTag) {
    co_await config.IsReadyAsync();
    co_return Deserialize<T>(config, key, logTag);
  }
  // The record as the game came with it, whatever the service says; an empty one when there is none.
  template <class T>
  static T Shipped(const std::string& key) {
    const auto* defaults = RemoteConfigDefaults::Instance();
    const std::string* text = defaults ? defaults->Defaults.Find(key) : nullptr;
    if (!text) return T();
    Engine::Json::Faults slips;
    T record = DataCache::Deserialize<T>(*text);
    ReportSlips(key, slips);
    return record;
  }

  // For who reads a record in a way of their own.
  static void ReportUnknown(const std::string& key, const std::string& logTag,
                            const Engine::Json::Faults& unknown);

 private:
  static void ReportMissing(const std::string& key, const std::string& logTag);
  static void ReportSlips(const std::string& key, const Engine::Json::Faults& slips);
  static void ReportUnreadable(const std::string& key, const std::string& logTag, std::exception_ptr error);
};

}  // namespace Quillon
