#pragma once

#include <cstdint>
#include <string>

namespace Quillon {

// Where the data cache keeps its values.
class IDataCacheStorage {
 public:
  virtual ~IDataCacheStorage() = default;
  virtual void SetString(const std::string& key, const std::string& value) = 0;
  virtual std::string GetString(const std::string& key) const = 0;  // empty when absent
  virtual void SetInt(const std::string& key, std::int32_t value) = 0;
  virtual std::int32_t GetInt(const std::string& key) const = 0;  // 0 when absent or no number
  virtual void SetLong(const std::string& key, std::int64_t value) = 0;
  virtual std::int64_t GetLong(const std::string& key) const = 0;  // 0 when absent or no number
  virtual bool HasKey(const std::string& key) const = 0;
  virtual void DeleteKey(const std::string& key) = 0;
  virtual void Save() = 0;  // makes the writes durable
};

}  // namespace Quillon
