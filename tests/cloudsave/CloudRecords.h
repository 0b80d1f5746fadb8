/*
 * Builds and reads the cloud records that the tests share. Player makes a record, Holding puts it
 * in a dictionary, and PutInCloud writes that straight to the saved game's file, as another device
 * would have left it; LevelIn and LevelInCloud go the other way.
 */
#pragma once

#include "cloudsave/game/CloudDataAds.h"
#include "cloudsave/record/ObjectSerializationExtension.h"
#include "cloudsave/stores/AndroidRemoteDataProvider.h"
#include "engine/storage/Files.h"
#include "engine/values/Text.h"
#include "platform/savedgames/LocalSavedGames.h"

namespace CloudTest {

using namespace Brisoka::CloudData;
using namespace Loomwick::CloudSave;
using Binary = ObjectSerializationExtension;
using Platform::LocalSavedGames;

inline CloudDataAdsV2 Player(int level, int coins = 0) {
  CloudDataAdsV2 record(true);
  record.levelDto = {level, level - 1, 1};
  // The entry exists even with 0 coins; a test that needs a record without a purse must clear
  // Economy.
  record.economyDtoV2.Economy["coins"] = coins;
  return record;
}

// The key does not follow from the type, so a record of another class needs its own key passed in.
template <class Record>
CloudDataDictionary Holding(Record record, const char* key = CloudDataAdsV2::Key) {
  return {{key, std::make_shared<const Record>(std::move(record))}};
}

inline int LevelIn(const CloudDataDictionary& dictionary) {  // 0 without a record
  // Looks under this one key only, so a dictionary that holds just an older record gives 0 as
  // well.
  const CloudValue* value = dictionary.DoesKeyExistAndHasValidData(CloudDataAdsV2::Key);
  return value ? RecordIn<CloudDataAdsV2>(*value)->levelDto.globalLevelIndex : 0;
}

inline std::string SavedGamePath() {
  return LocalSavedGames::Instance().PathOf(AndroidRemoteDataProvider::FILE_NAME);
}

inline void PutInCloud(const CloudDataDictionary& dictionary, const std::string& path = SavedGamePath()) {
  Engine::Files::WriteAtomically(path, Engine::ToText(Binary::SerializeToByteArray(dictionary)));
}

// In a class that this release doesn't know.
inline std::string SavedByANewerRelease() {
  const std::string saved = Engine::ToText(Binary::SerializeToByteArray(Holding(Player(90))));
  // Both names have 14 characters, so the lengths stored in the stream still hold and only the
  // name is unknown.
  return Engine::Text::Replace(saved, "CloudDataAdsV2", "CloudDataAdsV3");
}

inline int LevelInCloud() {
  const std::string path = SavedGamePath();
  return Engine::Files::Exists(path) ? LevelIn(*Binary::Deserialize(Engine::Files::ReadAll(path))) : 0;
}

}  // namespace CloudTest
