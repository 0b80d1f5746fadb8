/*
 * Stores texts as Base64 in the preferences and decodes them on loading. Writes and removals
 * change the preferences first and then ask for a flush. A text that can't be decoded is moved to
 * a side key and reported, and the caller gets an empty string.
 */
#include "framework/storage/DataCacheLite.h"

#include "core/threading/PlayerPrefsSaver.h"
#include "engine/data/Encoding.h"
#include "engine/storage/Preferences.h"
#include "framework/storage/UnreadableRecords.h"

namespace Quillon {

using QuillonCore::PlayerPrefs::PlayerPrefsSaver;

bool DataCacheLite::HasData(const std::string& key) {
  return Engine::Preferences::Has(key);
}

void DataCacheLite::RemoveData(const std::string& key) {
  Engine::Preferences::Delete(key);
  PlayerPrefsSaver::Save();
}

void DataCacheLite::SaveString(const std::string& key, const std::string& text) {
  Engine::Preferences::SetString(key, EncodeBase64(text));
  PlayerPrefsSaver::Save();
}

std::string DataCacheLite::LoadString(const std::string& key) {
  try {
    return DecodeBase64(Engine::Preferences::GetString(key));
  } catch (const Engine::FormatError&) {
    SetAside(key, std::current_exception());
    return {};
  }
}

std::string DataCacheLite::EncodeBase64(const std::string& text) {
  return Engine::ToBase64(text);
}

std::string DataCacheLite::DecodeBase64(const std::string& text) {
  return Engine::ToText(Engine::FromBase64(text));
}

void DataCacheLite::SetAside(const std::string& key, std::exception_ptr error) {
  // Copied before RemoveData deletes the original. The copy keeps the raw, still encoded text, and
  // the flush in RemoveData comes after both changes.
  Engine::Preferences::SetString(UnreadableRecords::SideKey(key), Engine::Preferences::GetString(key));
  RemoveData(key);
  UnreadableRecords::Report(key, std::move(error));
}

}  // namespace Quillon
