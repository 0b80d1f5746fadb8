#pragma once

#include <cstdint>
#include <exception>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/storage/Json.h"
#include "framework/storage/IDataCacheStorage.h"

// Include this in source files only.

namespace Quillon {

// Small values and records that outlive the run, one key each. Texts are kept in Base64, records as compact
// JSON in such a text, numbers as they are. What was written is on its way to the disk at the end of
// the frame; Preferences::Flush() for what must be there.
class DataCache {
 public:
  static constexpr const char* KeyListId = "data_cache_keylist";

  // The keys that were written with `storeId`, in the order of their first registration.
  struct IdsList {
    std::vector<std::string> Ids;
    bool Contains(const std::string& id) const;
    void Add(const std::string& id);  // once
    void Remove(const std::string& id);
  };
  struct Entry {
    std::string Id, Data;
  };
  struct Snapshot {
    std::vector<Entry> Entries;
  };

  static IDataCacheStorage& Storage();
  static void SetStorage(std::shared_ptr<IDataCacheStorage> storage);

  // With `storeId` the key is listed, so that snapshots show it.
  static void SaveString(const std::string& key, const std::string& text, bool storeId);
  // None when absent or empty. What can't be read counts as absent: it is reported and kept under a side key.
  static std::optional<std::string> LoadString(const std::string& key);
  static void RemoveData(const std::string& key);
  static bool HasData(const std::string& key);
  static void SaveInt(const std::string& key, std::int32_t value);
  static std::int32_t GetInt(const std::string& key);
  static void SaveLong(const std::string& key, std::int64_t value);
  static std::int64_t GetLong(const std::string& key);

  template <class T>
  static void SaveData(const std::string& key, const T& record, bool storeId) {
    SaveString(key, Serialize(record, false), storeId);
  }
  // None when absent; see LoadString for what can't be read.
  template <class T>
  static std::optional<T> LoadData(const std::string& key) {
    auto text = LoadString(key);
    if (!text) return std::nullopt;
    try {
      return Deserialize<std::optional<T>>(*text);
    } catch (const Engine::Error&) {
      SetAside(key, std::current_exception());
      return std::nullopt;
    }
  }

  template <class T>
  static std::string Serialize(const T& record, bool prettyJson) {
    return Engine::Json::ToValue(record).ToText(prettyJson);
  }
  template <class T>
  static T Deserialize(const std::string& json) {  // throws JsonError
    return Engine::Json::Read<T>(json);
  }
  // Never throws: `error` says what was wrong, and so does the log. "null" gives none without an error.
  template <class T>
  static std::optional<T> TryDeserialize(const std::string& json, std::exception_ptr& error) {
    error = nullptr;
    try {
      return Deserialize<std::optional<T>>(json);
    } catch (const std::exception&) {
      error = std::current_exception();
      ReportUnreadable(error);
      return std::nullopt;
    }
  }

  static std::string LoadAsPrettyJson(const std::string& key);
  static std::string ConvertToPrettyJson(const std::string& json);
  static std::string EncodeBase64(const std::string& text);
  static std::string DecodeBase64(const std::string& text);  // throws FormatError

  static std::optional<IdsList> GetIdsList();
  static Snapshot GetSnapshot(bool prettyJson);
  static std::string GetSnapshotString(bool prettyJson);

 private:
  static void RegisterAndSaveId(const std::string& key);
  static void SetAside(const std::string& key, std::exception_ptr error);
  static void ReportUnreadable(std::exception_ptr error);
};
BOOST_DESCRIBE_STRUCT(DataCache::IdsList, (), (Ids))
BOOST_DESCRIBE_STRUCT(DataCache::Entry, (), (Id, Data))
BOOST_DESCRIBE_STRUCT(DataCache::Snapshot, (), (Entries))

}  // namespace Quillon
