/*
 * Storage in the preferences whose setters and DeleteKey don't ask for a flush themselves: a
 * caller that needs its changes to last calls Save afterwards.
 */
#pragma once

#include "framework/storage/IDataCacheStorage.h"

namespace Quillon {

// In the game's preferences.
class DataCacheStoragePrefs final : public IDataCacheStorage {
 public:
  void SetString(const std::string& key, const std::string& value) override;
  std::string GetString(const std::string& key) const override;
  void SetInt(const std::string& key, std::int32_t value) override;
  std::int32_t GetInt(const std::string& key) const override;
  void SetLong(const std::string& key, std::int64_t value) override;  // as a text
  // Parses the text that SetLong wrote; 0 when it is no number.
  std::int64_t GetLong(const std::string& key) const override;
  bool HasKey(const std::string& key) const override;
  void DeleteKey(const std::string& key) override;
  void Save() override;
};

}  // namespace Quillon
