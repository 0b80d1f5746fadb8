/*
 * Stores each text under its own id through DataCacheLite and keeps a list of the ids beside them,
 * from which GetAllIds answers. Initialize has to load that list before the first write, which
 * would otherwise save one without the earlier ids.
 */
#include "cloudsave/datacloud/LocalCloud.h"

#include <algorithm>

#include "framework/storage/DataCacheLite.h"

namespace Quillon::DataCloudSystem {

void LocalCloud::Initialize() {
  _cache = DataCacheLite::LoadData<CachedData>(CacheSaveKey).value_or(CachedData());
}

void LocalCloud::SetData(const std::string& key, const std::string& data) {
  DataCacheLite::SaveString(key, data);
  // A known id needs no second save of the list, since only its text has changed.
  if (std::ranges::count(_cache.Ids, key) > 0) return;
  _cache.Ids.push_back(key);
  DataCacheLite::SaveData(CacheSaveKey, _cache);
}

std::optional<std::string> LocalCloud::GetData(const std::string& key) const {
  return DataCacheLite::HasData(key) ? std::optional(DataCacheLite::LoadString(key)) : std::nullopt;
}

void LocalCloud::RemoveData(const std::string& key) {
  DataCacheLite::RemoveData(key);
  std::erase(_cache.Ids, key);
  DataCacheLite::SaveData(CacheSaveKey, _cache);
}

// A tester may wipe the preferences while the game runs.
std::vector<std::string> LocalCloud::GetAllIds() const {
  std::vector<std::string> ids;
  std::ranges::copy_if(_cache.Ids, std::back_inserter(ids), DataCacheLite::HasData);
  return ids;
}

}  // namespace Quillon::DataCloudSystem
