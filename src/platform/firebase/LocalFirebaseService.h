/*
 * Declares a Firebase service whose answers are public fields: a caller sets them on the shared
 * instance, and later calls return them.
 */
#pragma once

#include "platform/StandIn.h"
#include "platform/firebase/FirebaseService.h"

namespace Platform {

class LocalFirebaseService final : public FirebaseService, public StandIn {
 public:
  static LocalFirebaseService& Instance();
  LocalFirebaseService() : StandIn("Firebase") {}

  // Returned as it stands when the wait ends, so it may be changed while a check is still under
  // way.
  DependencyStatus dependencies = DependencyStatus::Available;
  std::string token = "local-token", id = "local-installation";
  int logLevel = 0;

  void SetLogLevel(int level) override { logLevel = level; }
  Engine::Task<DependencyStatus> CheckAndFixDependencies() override;
  Engine::Task<std::string> GetInstallationToken(bool forceRefresh) override;
  Engine::Task<std::string> GetInstallationId() override;
};

}  // namespace Platform
