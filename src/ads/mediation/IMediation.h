#pragma once

#include <functional>
#include <memory>

#include "ads/config/AdsConfig.h"
#include "ads/units/AAdUnit.h"
#include "engine/flow/Task.h"

namespace Ads {

class AdsFactory;

struct MediationSetup {
  std::shared_ptr<AdsFactory> adsFactory;  // the back-end appends its clients
  std::shared_ptr<const AdsConfig> config;
  Engine::Callback<> onFullscreenAdsClosed;
  std::function<AdsPermissions()> permissionResolver;
  CoreMediator mediator;
  bool shouldSendMetricsEvent = false;
};

// A mediation SDK as the module sees it. Back-ends derive from AMediation.
class IMediation {
 public:
  virtual ~IMediation() = default;

  // None until the units are first created.
  virtual std::shared_ptr<IBannerUnit> FooterBanner() const = 0;
  virtual std::shared_ptr<IMrecUnit> MediumRect() const = 0;
  virtual std::shared_ptr<IInterstitialUnit> Interstitial() const = 0;
  virtual std::shared_ptr<IRewardedUnit> RewardedVideo() const = 0;
  virtual std::shared_ptr<IRewardedUnit> RewardedVideo2() const = 0;

  virtual bool IsInitialized() const = 0;
  virtual std::string VersionString() const = 0;
  virtual std::string ExtraVersionString() const = 0;
  virtual bool IsTestModeEnabled() const = 0;
  virtual void SetIsTestModeEnabled(bool enabled) = 0;
  virtual TimerData DefaultTimers() const = 0;  // for those that the remote record leaves out

  virtual void Setup(MediationSetup setup) = 0;
  virtual Engine::Task<void> InitializeAsync() = 0;
  virtual Engine::Task<void> CreateAdUnitsAsync(AdsPermissions permissions) = 0;
  virtual Engine::Task<AdsPermissions> RecreateAdUnitsAsync() = 0;
  virtual void Cleanup() = 0;
  virtual void UpdateTestDeviceStatus() = 0;
  virtual void OpenAdDebugger() = 0;
  virtual void UpdateConsent() = 0;
  virtual void SetMuted(bool isMuted) = 0;
};

}  // namespace Ads
