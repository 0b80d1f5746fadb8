/*
 * Keeps the record in the preferences as Base64 text and moves an older JSON record over on the
 * first read. Engine errors while reading or saving are logged and not passed on.
 */
#include "cloudsave/stores/PlayerPrefsLocalDataProvider.h"

#include "cloudsave/record/ObjectSerializationExtension.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/storage/Preferences.h"
#include "framework/Debug.h"

namespace Brisoka::CloudData {

using Engine::Preferences;
using QuillonCore::PlayerPrefs::PlayerPrefsSaver;

CloudDataDictionary PlayerPrefsLocalDataProvider::GetData() {
  try {
    // The newer key wins: once it exists, the JSON is not looked at, even if the newer text fails
    // to deserialize. That failure ends in the empty dictionary below.
    if (Preferences::Has(DataKey))
      return ObjectSerializationExtension::DeserializeBase64(Preferences::GetString(DataKey));
    if (Preferences::Has(LegacyDataKey)) return MigrateLegacyData();
  } catch (const Engine::Error& error) {
    Quillon::Debug::LogException(error);
  }
  return {};
}

// If the JSON cannot be read, the error leaves before anything is changed, and GetData logs it.
CloudDataDictionary PlayerPrefsLocalDataProvider::MigrateLegacyData() {
  CloudDataDictionary dictionary = _migrator->DeserializeLegacy(Preferences::GetString(LegacyDataKey));
  SaveData(dictionary);
  Preferences::Delete(LegacyDataKey);
  return dictionary;
}

// It reaches the disk with all else of this frame, so that the record and the player's state never differ
// there.
void PlayerPrefsLocalDataProvider::SaveData(const CloudDataDictionary& cloudDataDictionary) {
  // If serializing throws, SetString is not reached and the former text stays.
  try {
    Preferences::SetString(DataKey, ObjectSerializationExtension::SerializeToBase64(cloudDataDictionary));
    PlayerPrefsSaver::Save();
  } catch (const Engine::Error& error) {
    Quillon::Debug::LogException(error);
  }
}

// Both keys have to go: a JSON record left behind would be migrated by the next GetData and bring
// the cleared data back.
void PlayerPrefsLocalDataProvider::ClearData() {
  Preferences::Delete(DataKey);
  Preferences::Delete(LegacyDataKey);
  PlayerPrefsSaver::Save();
}

}  // namespace Brisoka::CloudData
