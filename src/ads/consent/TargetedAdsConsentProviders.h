#pragma once

#include "ads/consent/AConsentProvider.h"

namespace Ads {

class AWithdrawableConsentProvider : public AConsentProvider, public IWithdrawableConsentProvider {
 public:
  ::Ads::ConsentType ConsentType() const override { return ConsentType::TargetedAds; }
  void WithdrawConsent() override;  // in full, also when it was withdrawn before
};

// Consent to personalised advertisements, where the game's own panel and switch ask for it.
class ATargetedAdsConsentProvider : public AWithdrawableConsentProvider {
 public:
  static constexpr const char* Key = "targeted_ads";

  const char* DataPrefsKey() const override { return Key; }
  void Initialize(bool isTermsFirstLaunch, bool& isProviderFirstLaunch) override;
  ConsentStatus GetConsentStatus() const override { return ConsentStatus::Unknown; }

 protected:
  virtual void OnAfterInitialization(bool isFirstLaunch) = 0;
};

// The consent platform may have a form of its own for the region.
class ATargetedAdsWithRequestConsentProvider : public ATargetedAdsConsentProvider {
 protected:
  void OnAfterInitialization(bool isFirstLaunch) override;
};

// The player must agree.
class OptInWithRequestConsentProvider final : public ATargetedAdsWithRequestConsentProvider {};

// Given until the player says otherwise.
class OptOutWithRequestConsentProvider final : public ATargetedAdsWithRequestConsentProvider {
 protected:
  void OnAfterInitialization(bool isFirstLaunch) override;
};

// For testers' tools, which write the record without asking anybody.
class ConcreteWithdrawableConsentProvider final : public ATargetedAdsConsentProvider {
 protected:
  void OnAfterInitialization(bool) override {}
};

}  // namespace Ads
