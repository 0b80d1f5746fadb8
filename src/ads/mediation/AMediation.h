#pragma once

#include "ads/mediation/IMediation.h"

namespace Ads {

struct FactoryRequest;

// The five slots of a back-end, and the rule of which units stand in them.
class AMediation : public IMediation, public Engine::Mortal {
 public:
  std::shared_ptr<IBannerUnit> FooterBanner() const final { return _footerBanner; }
  std::shared_ptr<IMrecUnit> MediumRect() const final { return _mediumRect; }
  std::shared_ptr<IInterstitialUnit> Interstitial() const final { return _interstitial; }
  std::shared_ptr<IRewardedUnit> RewardedVideo() const final { return _rewardedVideo; }
  std::shared_ptr<IRewardedUnit> RewardedVideo2() const final { return _rewardedVideo2; }

  bool IsTestModeEnabled() const override;
  void SetIsTestModeEnabled(bool enabled) override;
  void Setup(MediationSetup setup) override { _setup = std::move(setup); }
  // Keeps what is still right. It takes a frame for each of the first three that it replaces.
  Engine::Task<void> CreateAdUnitsAsync(AdsPermissions permissions) override;
  Engine::Task<AdsPermissions> RecreateAdUnitsAsync() final;
  void Cleanup() final { DestroyAdUnitsIfRequired({}); }

 protected:
  virtual std::string TestModePrefsKey() const = 0;

  // After Setup.
  const AdsConfig& Config() const { return *_setup.config; }
  AdsFactory& Factory() const { return *_setup.adsFactory; }

 private:
  void DestroyAdUnitsIfRequired(const AdsPermissions& permissions);
  template <class Unit>
  bool Fill(std::shared_ptr<Unit>& slot,
            bool (AdsFactory::*decide)(const FactoryRequest&, std::shared_ptr<Unit>&) const,
            FactoryRequest request);

  MediationSetup _setup;
  std::shared_ptr<IBannerUnit> _footerBanner;
  std::shared_ptr<IMrecUnit> _mediumRect;
  std::shared_ptr<IInterstitialUnit> _interstitial;
  std::shared_ptr<IRewardedUnit> _rewardedVideo, _rewardedVideo2;
};

}  // namespace Ads
