/*
 * A storage backed by a map with one text for each key, whatever the type it was saved as, so a
 * number written with SetInt can also be read with GetString or GetLong.
 */
#pragma once

#include <map>

#include "framework/storage/IDataCacheStorage.h"

namespace Quillon {

// In memory, for runs without preferences.
class DataCacheStorageDict final : public IDataCacheStorage {
 public:
  void SetString(const std::string& key, const std::string& value) override { _data[key] = value; }
  std::string GetString(const std::string& key) const override;
  void SetInt(const std::string& key, std::int32_t value) override { _data[key] = std::to_string(value); }
  std::int32_t GetInt(const std::string& key) const override;
  void SetLong(const std::string& key, std::int64_t value) override { _data[key] = std::to_string(value); }
  std::int64_t GetLong(const std::string& key) const override;
  bool HasKey(const std::string& key) const override { return _data.contains(key); }
  void DeleteKey(const std::string& key) override { _data.erase(key); }
  // Nothing to flush: the values live only as long as this object.
  void Save() override {}

 private:
  std::map<std::string, std::string> _data;
};

}  // namespace Quillon
