#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "services/updates/IPlatform.h"

namespace Quillon::Modules::InAppUpdates::inline Implementations {

// For the editor: an update that the debug page makes up.
class MockPlatform final : public IPlatform {
 public:
  struct FakeUpdateResult {
    std::string UpdateAvailability = "not-available";  // or "available", "downloaded"
    int Version = 1;
  };

  explicit MockPlatform(Engine::Component& owner) : _owner(owner) {}

  void GenerateFakeUpdate(std::string availability, int version);

  float DownloadProgress() const override { return _downloadProgress; }
  UpdateState State() const override { return _state; }
  std::string GetAppUpdateInfo() const override;
  void CheckForUpdate() override;
  void HandleAvailableUpdate() override { _owner->StartRoutine(Download()); }
  bool TryCompletePendingUpdate() override;

 private:
  Engine::Routine Check();
  Engine::Routine Download();

  Engine::Ref<Engine::Component> _owner;
  FakeUpdateResult _fakeUpdateResult, _updateResult;  // what is on offer, and what was last read
  UpdateState _state = UpdateState::NotAvailable;
  float _downloadProgress = 0;
  bool _isUpdateInProgress = false;
};

}  // namespace Quillon::Modules::InAppUpdates::inline Implementations
