#pragma once

#include "engine/base/Callback.h"
#include "engine/objects/ObjectTemplate.h"

namespace Loomwick::CloudSave {

class ILwkCloudDataUpdateFlow {
 public:
  virtual ~ILwkCloudDataUpdateFlow() = default;

  virtual void OnDataUpdateFromCloud(bool fromAppLaunch) = 0;
};

// What the player sees of an applied record. At launch they have seen nothing else yet, and need no notice.
class LwkAdBasedDataUpdateFlow final : public ILwkCloudDataUpdateFlow {
 public:
  LwkAdBasedDataUpdateFlow(Engine::ObjectTemplate loadingCloudDataPopup, Engine::Callback<> updateCoinsAction)
      : _loadingCloudDataPopup(std::move(loadingCloudDataPopup)),
        _updateCoinsAction(std::move(updateCoinsAction)) {}

  void OnDataUpdateFromCloud(bool fromAppLaunch) override {
    if (!fromAppLaunch && _loadingCloudDataPopup) Engine::Instantiate(_loadingCloudDataPopup);
    _updateCoinsAction();
  }

 private:
  Engine::ObjectTemplate _loadingCloudDataPopup;
  Engine::Callback<> _updateCoinsAction;
};

}  // namespace Loomwick::CloudSave
