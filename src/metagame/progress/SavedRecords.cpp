/*
 * Stores record texts in the preferences and requests a save after each change. A bad record is
 * moved to a side key and reported.
 */
#include "metagame/progress/SavedRecords.h"

#include "core/threading/PlayerPrefsSaver.h"
#include "framework/storage/UnreadableRecords.h"

namespace Metagame {

using Engine::Preferences;

void SavedRecords::WriteText(const std::string& key, std::string text) {
  Preferences::SetString(key, std::move(text));
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

void SavedRecords::Delete(const std::string& key) {
  Preferences::Delete(key);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

void SavedRecords::SetAside(const std::string& key, std::exception_ptr why) {
  // Falls back to the number under the key, as the level number of UserData is stored as an
  // integer.
  const std::string text = Preferences::GetString(key, std::to_string(Preferences::GetInt(key)));
  Preferences::SetString(Quillon::UnreadableRecords::SideKey(key), text);
  Delete(key);
  Quillon::UnreadableRecords::Report(key, std::move(why));
}

}  // namespace Metagame
