/*
 * Keeps texts by id in a list in memory, which is read once at construction and written back whole
 * after a change. Loading and listing ids are answered from memory alone.
 */
#include "framework/storage/LocalDataCloud.h"

#include <algorithm>

#include "engine/base/Run.h"
#include "framework/storage/DataCacheLite.h"

namespace Quillon {

namespace {

// Returns null for an unknown id. The pointer is good only until the list gains or loses an entry.
template <class List>
auto* Find(List& list, const std::string& id) {
  auto found = std::find_if(list.begin(), list.end(), [&](const auto& info) { return info.Id == id; });
  return found == list.end() ? nullptr : &*found;
}

}  // namespace

LocalDataCloud& LocalDataCloud::Instance() {
  static Engine::RunLocal<LocalDataCloud> instance;
  return *instance;
}

// Without a readable record the list starts empty.
LocalDataCloud::LocalDataCloud()
    : _cache(DataCacheLite::LoadData<CachedData>(CacheSaveKey).value_or(CachedData())) {}

void LocalDataCloud::SaveString(const std::string& id, const std::string& data) {
  if (DataInfo* known = Find(_cache.CloudContent, id)) {
    // The same text again causes neither a write nor a new revision.
    if (known->Data == data) return;
    known->Data = data;
    // Counts changes, not saves: the first text has revision 0, the next different one 1. After a
    // deletion the id starts at 0 again.
    ++known->Revision;
  } else {
    _cache.CloudContent.push_back({id, data, 0});
  }
  Save();
}

std::optional<std::string> LocalDataCloud::LoadString(const std::string& id) const {
  const DataInfo* known = Find(_cache.CloudContent, id);
  return known ? std::optional(known->Data) : std::nullopt;
}

void LocalDataCloud::DeleteData(const std::string& id) {
  std::erase_if(_cache.CloudContent, [&](const DataInfo& info) { return info.Id == id; });
  Save();
}

std::vector<std::string> LocalDataCloud::GetAllIds() const {
  std::vector<std::string> ids;
  for (const DataInfo& info : _cache.CloudContent)
    ids.push_back(info.Id);
  return ids;
}

void LocalDataCloud::Save() const {
  DataCacheLite::SaveData(CacheSaveKey, _cache);
}

}  // namespace Quillon
