#pragma once

#include <atomic>

#include "ads/mediation/AMediation.h"

namespace Ads::Admob {

// The back-end over the AdMob plug-in. No unit is made before that has come up, however long it takes.
class AdmobMediation final : public AMediation {
 public:
  bool IsInitialized() const override { return _isInitialized; }
  std::string VersionString() const override;
  std::string ExtraVersionString() const override;
  TimerData DefaultTimers() const override;

  Engine::Task<void> InitializeAsync() override;
  void UpdateTestDeviceStatus() override;
  void OpenAdDebugger() override;
  void UpdateConsent() override;
  void SetMuted(bool isMuted) override;

 private:
  std::string TestModePrefsKey() const override { return "AdmobTestMode"; }
  void AppendAdsFactoryClientData();
  void OnSdkInitialized() { _isInitialized = true; }  // on the plug-in's thread

  std::atomic<bool> _isInitialized = false;
};

}  // namespace Ads::Admob
