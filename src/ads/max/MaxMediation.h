#pragma once

#include "ads/mediation/AMediation.h"

namespace Ads::Max {

// The back-end over AppLovin MAX, with Amazon bidding ahead of it. Nothing waits for the SDK to come up.
class MaxMediation final : public AMediation {
 public:
  bool IsInitialized() const override;
  std::string VersionString() const override;
  std::string ExtraVersionString() const override { return "Amazon APS v2.0.0"; }
  TimerData DefaultTimers() const override;
  bool HasAmazon() const;  // the id is empty where consent forbids it

  void Setup(MediationSetup setup) override;
  Engine::Task<void> InitializeAsync() override;
  Engine::Task<void> CreateAdUnitsAsync(AdsPermissions permissions) override;
  void UpdateTestDeviceStatus() override;
  void OpenAdDebugger() override;
  void UpdateConsent() override;
  void SetMuted(bool isMuted) override;

 private:
  std::string TestModePrefsKey() const override { return "MaxTestMode"; }
  void InitializeAmazon() const;
};

}  // namespace Ads::Max
