#pragma once

#include <atomic>

#include "framework/ConfigCacheOverrideController.h"
#include "framework/IRemoteConfig.h"

namespace Quillon {

// The running game's remote configuration, over the hosted service.
class RemoteConfig final : public IRemoteConfig {
 public:
  static RemoteConfig& Instance();

  Engine::Task<void> InitializeAsync() override;
  Engine::Task<void> BringOnlineAsync() override;
  std::vector<std::string> Keys() const override;
  Engine::TimeSpan ConfigCache() const override;
  RemoteConfigStatus Status() const override { return _status; }
  Value GetValue(const std::string& key) const override;
  // The makers' values are there, from this run or an earlier one, or have once not come. Before that they
  // decide nothing that lasts.
  bool IsSettled() const;

 private:
  void FetchRcSelfOverrideData();
  void AnnounceFetch();

  ConfigCacheOverrideController _overrideController;
  std::atomic<RemoteConfigStatus> _status{RemoteConfigStatus::Idle};
};

}  // namespace Quillon
