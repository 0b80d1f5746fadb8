#pragma once

#include "analytics/attribution/AppsflyerRemoteConfigMediator.h"
#include "framework/firebase/IFirebaseCore.h"

namespace Analytics {

// Brings the hosted services up, one after the other. Whichever of them fails or is silent, the game starts.
class FirebaseCore final : public Quillon::IFirebaseCore {
 public:
  static constexpr int DevelopmentLogLevel = 1, ProductionLogLevel = 5;
  static constexpr double PatienceSeconds = 5;  // with the check of its dependencies

  static FirebaseCore& Instance();

  // Start-up steps. The first of all: makes the chain's links known to the framework.
  static void Install();
  static void Initialize();      // before the first scene, after the consent manager
  static void AfterSceneLoad();  // makes the monitor

  bool IsReady() const override { return _ready; }
  bool CanProceedToGameplay() const override { return _remoteConfigMediator.CanProceedToGameplay(); }
  Engine::Task<void> InitializeAsync() override;

 private:
  Engine::Task<void> CheckDependencies();
  Engine::Task<void> MakeMonitorWhenReady();

  bool _ready = false;
  AppsflyerRemoteConfigMediator _remoteConfigMediator;
};

}  // namespace Analytics
