/*
 * Passes the cache's reads and writes on to the preferences and leaves durability to Save, which
 * asks the shared saver for a flush. Strings and 32-bit numbers use the preferences' own calls,
 * while 64-bit numbers are written as decimal text and parsed on reading.
 */
#include "framework/storage/DataCacheStoragePrefs.h"

#include "core/threading/PlayerPrefsSaver.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Text.h"

namespace Quillon {

using Engine::Preferences;

void DataCacheStoragePrefs::SetString(const std::string& key, const std::string& value) {
  Preferences::SetString(key, value);
}
std::string DataCacheStoragePrefs::GetString(const std::string& key) const {
  return Preferences::GetString(key);
}
void DataCacheStoragePrefs::SetInt(const std::string& key, std::int32_t value) {
  Preferences::SetInt(key, value);
}
std::int32_t DataCacheStoragePrefs::GetInt(const std::string& key) const {
  return Preferences::GetInt(key);
}
void DataCacheStoragePrefs::SetLong(const std::string& key, std::int64_t value) {
  // Text holds the full range: 3000000000, for instance, would not fit the 32-bit SetInt.
  Preferences::SetString(key, std::to_string(value));
}
std::int64_t DataCacheStoragePrefs::GetLong(const std::string& key) const {
  return Engine::Text::TryParse<std::int64_t>(Preferences::GetString(key)).value_or(0);
}
bool DataCacheStoragePrefs::HasKey(const std::string& key) const {
  return Preferences::Has(key);
}
void DataCacheStoragePrefs::DeleteKey(const std::string& key) {
  Preferences::Delete(key);
}
void DataCacheStoragePrefs::Save() {
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

}  // namespace Quillon
