#pragma once

#include <memory>

#include "cloudsave/datacloud/ICloudProvider.h"
#include "engine/base/Describe.h"
#include "framework/Module.h"

namespace Quillon::DataCloudSystem {

struct DataInfo {
  std::string Id, Data;
  int Revision = 0;
};
BOOST_DESCRIBE_STRUCT(DataInfo, (), (Id, Data, Revision))

// The framework's own small cloud, in which its inventory lives; the player's progress is CloudData's. A new
// text waits in a queue until a sync hands it to the provider, and of two copies the higher revision counts.
class DataCloud final : public Module<DataCloud>, public IDataCloud {
 public:
  static constexpr const char* CacheSaveKey = "data-cloud-cache";
  static constexpr int SyncWithCloudFrequencyInSeconds = 120;

  struct CachedData {
    std::vector<DataInfo> CloudContent;      // last known to be at the provider; one an id
    std::vector<DataInfo> SendToCloudQueue;  // in the order of writing
  };

  static bool NativeCloudEnabled();

  void Initialize();
  ICloudProvider* Cloud() const { return _cloud.get(); }  // nullptr before Initialize
  void TryToSignIn(bool availableUi) { Provider().TryToSignIn(availableUi); }

  bool IsCloudAvailable() const override { return _cloud && _cloud->IsAvailable(); }
  void SaveString(const std::string& id, const std::string& data) override;
  std::optional<std::string> LoadString(const std::string& id) const override;
  void DeleteData(const std::string& id) override;
  void Sync() override;
  std::vector<std::string> GetAllIds() const override { return Provider().GetAllIds(); }

  void ClearDataQueue();  // only the highest revision of each id stays

 private:
  ICloudProvider& Provider() const;
  Engine::Routine SyncLoop();
  Engine::Routine TrimLoop();
  const DataInfo* GetLatestData(const std::string& id) const;
  DataInfo* ContentOf(const std::string& id);
  void Send(const std::string& id);
  void UpdateCloudContent(const std::vector<std::string>& ids, bool saveCache);
  std::optional<DataInfo> Fetch(const std::string& id) const;
  bool TakeIfNewer(const DataInfo& fetched);
  void CloudOnAccountChanged(AccountStatus status);
  void SaveCache() const;

  std::unique_ptr<ICloudProvider> _cloud;
  CachedData _cache;
};
BOOST_DESCRIBE_STRUCT(DataCloud::CachedData, (), (CloudContent, SendToCloudQueue))

}  // namespace Quillon::DataCloudSystem
