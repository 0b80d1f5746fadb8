#pragma once

#include "cloudsave/datacloud/ICloudProvider.h"
#include "engine/base/Describe.h"

namespace Quillon::DataCloudSystem {

// Keeps each text in the preferences, under its id.
class LocalCloud final : public OnDeviceCloudProvider {
 public:
  static constexpr const char* CacheSaveKey = "local-cloud";

  struct CachedData {
    std::vector<std::string> Ids;  // in the order of first writing
  };

  void Initialize() override;
  void SetData(const std::string& key, const std::string& data) override;
  std::optional<std::string> GetData(const std::string& key) const override;
  void RemoveData(const std::string& key) override;
  std::vector<std::string> GetAllIds() const override;

 private:
  CachedData _cache;
};
BOOST_DESCRIBE_STRUCT(LocalCloud::CachedData, (), (Ids))

}  // namespace Quillon::DataCloudSystem
