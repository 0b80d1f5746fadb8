/*
 * Stores texts, numbers and JSON records by key through a replaceable storage. Records pass
 * through the string methods, so they share the Base64 step and the handling of unreadable data. A
 * record under KeyListId lists the registered keys; saving and removing keep it up to date, and
 * snapshots walk it. Text that can't be decoded or parsed is moved to a side key, so later loads
 * find nothing under the old one.
 */
#include "framework/storage/DataCache.h"

#include <algorithm>

#include "engine/base/Run.h"
#include "engine/data/Encoding.h"
#include "framework/Debug.h"
#include "framework/storage/DataCacheSaver.h"
#include "framework/storage/DataCacheStoragePrefs.h"
#include "framework/storage/UnreadableRecords.h"

namespace Quillon {

namespace {

// The preferences storage serves until SetStorage puts another in its place.
struct StorageSlot {
  std::shared_ptr<IDataCacheStorage> storage = std::make_shared<DataCacheStoragePrefs>();
};

StorageSlot& Slot() {
  static Engine::RunLocal<StorageSlot> slot;
  return *slot;
}

}  // namespace

bool DataCache::IdsList::Contains(const std::string& id) const {
  return std::find(Ids.begin(), Ids.end(), id) != Ids.end();
}

void DataCache::IdsList::Add(const std::string& id) {
  if (!Contains(id)) Ids.push_back(id);
}

void DataCache::IdsList::Remove(const std::string& id) {
  std::erase(Ids, id);
}

// Don't hold the reference across SetStorage, which may destroy the storage behind it.
IDataCacheStorage& DataCache::Storage() {
  return *Slot().storage;
}

void DataCache::SetStorage(std::shared_ptr<IDataCacheStorage> storage) {
  if (!storage) throw Engine::ArgumentNullError("storage");
  Slot().storage = std::move(storage);
}

void DataCache::SaveString(const std::string& key, const std::string& text, bool storeId) {
  DataCacheSaver::CreateOrIgnore();
  Storage().SetString(key, EncodeBase64(text));
  Storage().Save();
  if (storeId) RegisterAndSaveId(key);
}

std::optional<std::string> DataCache::LoadString(const std::string& key) {
  DataCacheSaver::CreateOrIgnore();
  const std::string stored = Storage().GetString(key);
  if (stored.empty()) return std::nullopt;
  try {
    return DecodeBase64(stored);
  } catch (const Engine::FormatError&) {
    SetAside(key, std::current_exception());
    return std::nullopt;
  }
}

void DataCache::RemoveData(const std::string& key) {
  DataCacheSaver::CreateOrIgnore();
  Storage().DeleteKey(key);
  Storage().Save();
  auto ids = GetIdsList();
  // The list is written again only if the key was in it, which spares a save for unlisted keys.
  if (ids && ids->Contains(key)) {
    ids->Remove(key);
    SaveData(KeyListId, *ids, false);
  }
}

bool DataCache::HasData(const std::string& key) {
  // Looks for the key alone: a text that LoadString would reject still counts.
  return Storage().HasKey(key);
}
// Numbers are not registered in the key list, so saving one does not bring it into snapshots.
void DataCache::SaveInt(const std::string& key, std::int32_t value) {
  Storage().SetInt(key, value);
  Storage().Save();
}
std::int32_t DataCache::GetInt(const std::string& key) {
  return Storage().GetInt(key);
}
void DataCache::SaveLong(const std::string& key, std::int64_t value) {
  Storage().SetLong(key, value);
  Storage().Save();
}
std::int64_t DataCache::GetLong(const std::string& key) {
  return Storage().GetLong(key);
}

std::string DataCache::LoadAsPrettyJson(const std::string& key) {
  return ConvertToPrettyJson(LoadString(key).value_or(""));
}

std::string DataCache::ConvertToPrettyJson(const std::string& json) {
  return Engine::JsonValue::Parse(json).ToText(true);
}

std::string DataCache::EncodeBase64(const std::string& text) {
  return Engine::ToBase64(text);
}

std::string DataCache::DecodeBase64(const std::string& text) {
  return Engine::ToText(Engine::FromBase64(text));
}

std::optional<DataCache::IdsList> DataCache::GetIdsList() {
  return LoadData<IdsList>(KeyListId);
}

DataCache::Snapshot DataCache::GetSnapshot(bool prettyJson) {
  Snapshot snapshot;
  for (const std::string& id : GetIdsList().value_or(IdsList()).Ids) {
    // A listed key whose text is gone still gets its entry, starting from an empty text.
    std::string text = LoadString(id).value_or("");
    if (prettyJson) {
      try {
        text = ConvertToPrettyJson(text);
      } catch (const Engine::JsonError&) {  // a plain text, or gone: shown as it is
      }
    }
    snapshot.Entries.push_back({id, std::move(text)});
  }
  return snapshot;
}

std::string DataCache::GetSnapshotString(bool prettyJson) {
  return Serialize(GetSnapshot(prettyJson), prettyJson);
}

void DataCache::RegisterAndSaveId(const std::string& key) {
  IdsList ids = GetIdsList().value_or(IdsList());
  ids.Add(key);
  // False is needed: listing the list's own key would lead back into this method without end.
  SaveData(KeyListId, ids, false);
}

void DataCache::SetAside(const std::string& key, std::exception_ptr error) {
  // Copied in its stored form before the delete, after which GetString would no longer find it.
  Storage().SetString(UnreadableRecords::SideKey(key), Storage().GetString(key));
  Storage().DeleteKey(key);
  Storage().Save();
  UnreadableRecords::Report(key, std::move(error));
}

// For TryDeserialize, which knows no key, so there is nothing to set aside.
void DataCache::ReportUnreadable(std::exception_ptr error) {
  Debug::LogHandledException(HandledException(std::move(error), "Error deserializing json"));
}

}  // namespace Quillon
