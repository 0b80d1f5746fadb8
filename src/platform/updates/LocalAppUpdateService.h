#pragma once

#include "platform/StandIn.h"
#include "platform/updates/AppUpdateService.h"

namespace Platform {

// The stand-in: it has no update until it is given one. Installing is a notice, and the game goes on.
class LocalAppUpdateService final : public AppUpdateService, public StandIn {
 public:
  static LocalAppUpdateService& Instance();
  LocalAppUpdateService();  // through Instance

  int version = 0;  // on offer; 0: none
  int priority = 0;
  double downloadSeconds = 5;
  bool downloaded = false;

  Engine::Task<AppUpdateInfo> GetAppUpdateInfo() override;
  std::shared_ptr<const AppUpdateRequest> StartUpdate(AppUpdateType type) override;
  Engine::Task<void> CompleteUpdate() override;

 private:
  Engine::Task<void> Update(std::shared_ptr<AppUpdateRequest> request, AppUpdateType type);
  Engine::Task<void> Download(std::shared_ptr<AppUpdateRequest> request);
};

}  // namespace Platform
