#pragma once

#include <optional>

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "platform/updates/AppUpdateService.h"
#include "services/updates/IPlatform.h"

namespace Quillon::Modules::InAppUpdates::inline Implementations {

// Updates through the store's app: urgent ones take over the screen, the others download while the game goes
// on. Its routines run on its owner.
class AndroidPlatform final : public IPlatform {
 public:
  static constexpr int ForceUpdateThreshold = 4;

  explicit AndroidPlatform(Engine::Component& owner) : _owner(owner) {}

  float DownloadProgress() const override { return _downloadProgress; }
  UpdateState State() const override { return _state; }
  bool IsUpdateInProgress() const { return _isUpdateInProgress; }  // meanwhile nothing is checked
  std::string GetAppUpdateInfo() const override;
  void CheckForUpdate() override;
  void HandleAvailableUpdate() override;
  bool TryCompletePendingUpdate() override;

 private:
  Engine::Routine Check();
  void Announce(const Platform::AppUpdateInfo& info);
  Engine::Routine Update(Platform::AppUpdateType type);
  Engine::Routine Complete();
  void AdjustState(Platform::AppUpdateStatus status);

  Engine::Ref<Engine::Component> _owner;
  std::optional<Platform::AppUpdateInfo> _updateCheckResult;
  UpdateState _state = UpdateState::NotAvailable;
  float _downloadProgress = 0;
  bool _isUpdateInProgress = false;
};

}  // namespace Quillon::Modules::InAppUpdates::inline Implementations
