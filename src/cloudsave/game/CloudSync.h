#pragma once

#include <memory>

#include "engine/flow/Task.h"
#include "engine/objects/Component.h"

namespace Loomwick::CloudSave {

class ILwkCloudDataUpdateFlow;
class LwkAdBasedCloudDataController;

// The data manager's part in the cloud save, on its object when the configuration asks for one. Only a game
// that lives on advertisements commits and applies; any other just signs in, so that its record can be
// deleted.
class CloudSync final : public Engine::Component {
 public:
  static constexpr double LongestWaitSeconds = 5;

  CloudSync();
  ~CloudSync() override;

  void InitializeCloudSave();
  // Ends when the first sync of this installation is over, or is not to be waited for any longer.
  Engine::Task<void> InitializeCloudControllerAndSync();
  void SyncToCloud(bool calledFromAppLaunch);

 private:
  void MakeController();
  void OnDataUpdatedFromCloud(bool calledFromAppLaunch);

  std::unique_ptr<LwkAdBasedCloudDataController> _controller;
  std::unique_ptr<ILwkCloudDataUpdateFlow> _updateFlow;
  bool _commitIsAwaited = false;
};

}  // namespace Loomwick::CloudSave
