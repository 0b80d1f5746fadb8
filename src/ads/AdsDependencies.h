/*
 * Gives the set-up of advertisements one way to wait for the tracking answer, remote configuration
 * and VIP. Each class subscribes to its source's event and supplies a test of its state; the base
 * class ends the wait on whichever holds first.
 */
#pragma once

#include <memory>
#include <vector>

#include "ads/tracking/IAttManager.h"
#include "engine/flow/Task.h"
#include "engine/objects/Ref.h"
#include "framework/IRemoteConfig.h"
#include "store/vip/IVip.h"

namespace Ads {

// Something that must have settled, however, before advertisements are set up. It never times out.
class IAdsDependency : public Engine::Mortal {
 public:
  Engine::Task<void> IsReadyAsync();  // looks every 100 ms

 protected:
  virtual bool IsSettled() const = 0;
  void OnAnnounced() { _announced = true; }

 private:
  // Once set it stays set, so a later change of state can't make the dependency unsettled again.
  bool _announced = false;
};

class AttDependency final : public IAdsDependency {
 public:
  explicit AttDependency(IAttManager& manager);

 private:
  bool IsSettled() const override { return _manager->IsAttAnswered(); }

  Engine::Ref<IAttManager> _manager;
};

class RemoteConfigDependency final : public IAdsDependency {
 public:
  explicit RemoteConfigDependency(Quillon::IRemoteConfig& remoteConfig);

 private:
  bool IsSettled() const override { return _remoteConfig->HasFetchEnded(); }

  Engine::Ref<Quillon::IRemoteConfig> _remoteConfig;
};

class VipDependency final : public IAdsDependency {
 public:
  explicit VipDependency(Store::IVip& vip);

 private:
  bool IsSettled() const override { return _vip->Status() > Quillon::ModuleStatus::Initializing; }

  Engine::Ref<Store::IVip> _vip;
};

class DependencyHandler {
 public:
  // Takes the list by value, so the waiting coroutine itself keeps the dependencies alive.
  static Engine::Task<void> AreDependenciesReadyAsync(
      std::vector<std::shared_ptr<IAdsDependency>> dependencies);
};

}  // namespace Ads
