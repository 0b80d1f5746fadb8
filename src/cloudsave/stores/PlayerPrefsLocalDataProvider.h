/*
 * Declares the local store of the record, which reads and writes the preferences directly and
 * holds no copy of the data.
 */
#pragma once

#include "cloudsave/stores/DataProviders.h"

namespace Brisoka::CloudData {

class PlayerPrefsLocalDataProvider final : public ILocalDataProvider {
 public:
  // The key tells the format of its text, so a new format needs a new key.
  static constexpr const char* DataKey = "data_byte_cloud";
  static constexpr const char* LegacyDataKey = "data_cloud";  // JSON, read once

  explicit PlayerPrefsLocalDataProvider(SharedSerializer serializer) : _migrator(std::move(serializer)) {}

  CloudDataDictionary GetData() override;
  void SaveData(const CloudDataDictionary& cloudDataDictionary) override;
  void ClearData() override;

 private:
  CloudDataDictionary MigrateLegacyData();

  // Used only for the old JSON.
  SharedSerializer _migrator;
};

}  // namespace Brisoka::CloudData
