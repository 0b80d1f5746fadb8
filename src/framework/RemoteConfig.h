#pragma once

#include <atomic>

#include "framework/ConfigCacheOverrideController.h"
#include "framework/IRemoteConfig.h"

namespace Quillon {

// The running game's remote configuration, over the hosted service.
class RemoteConfig final : public IRemoteConfig {
 public:
  // Then the game goes on with the values that it has. A later answer still counts, and is announced.
  static constexpr double DefaultsPatienceSeconds = 3, FetchPatienceSeconds = 10;

  static RemoteConfig& Instance();

  Engine::Task<void> InitializeAsync() override;
  Engine::Task<void> BringOnlineAsync() override;
  std::vector<std::string> Keys() const override;
  Engine::TimeSpan ConfigCache() const override;
  RemoteConfigStatus Status() const override { return _status; }
  Value GetValue(const std::string& key) const override;

 private:
  static Engine::Task<void> SetDefaults();
  Engine::Task<void> FetchAndActivate();
  void FetchRcSelfOverrideData();
  void AnnounceFetch();

  ConfigCacheOverrideController _overrideController;
  std::atomic<RemoteConfigStatus> _status{RemoteConfigStatus::Idle};
};

}  // namespace Quillon
