#pragma once

#include "engine/base/Describe.h"
#include "framework/IDataCloud.h"

namespace Quillon {

// Stands in for the data cloud until the game has one: it keeps the texts on this device, in the cloud's own
// record, so that they are found there later.
class LocalDataCloud final : public IDataCloud {
 public:
  static constexpr const char* CacheSaveKey = "data-cloud-cache";

  struct DataInfo {
    std::string Id, Data;
    int Revision = 0;
  };
  struct CachedData {
    std::vector<DataInfo> CloudContent, SendToCloudQueue;
  };

  static LocalDataCloud& Instance();
  LocalDataCloud();  // through Instance

  bool IsCloudAvailable() const override { return true; }
  void SaveString(const std::string& id, const std::string& data) override;
  std::optional<std::string> LoadString(const std::string& id) const override;
  void DeleteData(const std::string& id) override;
  void Sync() override {}
  std::vector<std::string> GetAllIds() const override;

 private:
  void Save() const;
  CachedData _cache;
};
BOOST_DESCRIBE_STRUCT(LocalDataCloud::DataInfo, (), (Id, Data, Revision))
BOOST_DESCRIBE_STRUCT(LocalDataCloud::CachedData, (), (CloudContent, SendToCloudQueue))

}  // namespace Quillon
