/*
 * Reads from the in-memory map, where numbers are kept as text: an absent key gives an empty
 * string, and a text that is no number gives 0.
 */
#include "framework/storage/DataCacheStorageDict.h"

#include "engine/values/Text.h"

namespace Quillon {

std::string DataCacheStorageDict::GetString(const std::string& key) const {
  auto found = _data.find(key);
  return found == _data.end() ? std::string() : found->second;
}

std::int32_t DataCacheStorageDict::GetInt(const std::string& key) const {
  return Engine::Text::TryParse<std::int32_t>(GetString(key)).value_or(0);
}

std::int64_t DataCacheStorageDict::GetLong(const std::string& key) const {
  return Engine::Text::TryParse<std::int64_t>(GetString(key)).value_or(0);
}

}  // namespace Quillon
