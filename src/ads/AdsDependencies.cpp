/*
 * Waits until each dependency has either announced itself or is found settled when asked.
 */
#include "ads/AdsDependencies.h"

#include "engine/flow/Waits.h"

namespace Ads {

Engine::Task<void> IAdsDependency::IsReadyAsync() {
  // The state is asked as well, because the announcement may have come before the constructor
  // subscribed.
  while (!_announced && !IsSettled())
    co_await Engine::RealSeconds(0.1);
}

AttDependency::AttDependency(IAttManager& manager) : _manager(manager) {
  manager.OnAttStatusChanged.Add(this, [this](AttStatus) { OnAnnounced(); });
}

RemoteConfigDependency::RemoteConfigDependency(Quillon::IRemoteConfig& remoteConfig)
    : _remoteConfig(remoteConfig) {
  remoteConfig.OnConfigFetched.Add(this, [this] { OnAnnounced(); });
}

VipDependency::VipDependency(Store::IVip& vip) : _vip(vip) {
  vip.OnVipStatusReady.Add(this, [this] { OnAnnounced(); });
}

Engine::Task<void> DependencyHandler::AreDependenciesReadyAsync(
    std::vector<std::shared_ptr<IAdsDependency>> dependencies) {
  // Waiting in turn costs no more than the slowest, since the others go on listening meanwhile.
  for (const auto& dependency : dependencies)
    co_await dependency->IsReadyAsync();
}

}  // namespace Ads
