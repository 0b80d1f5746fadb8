#include "ads/consent/TargetedAdsConsentProviders.h"

#include "ads/consent/ConsentBridge.h"
#include "ads/consent/ConsentMigrators.h"

namespace Ads {

void AWithdrawableConsentProvider::WithdrawConsent() {
  Answer(false, ": Consent Withdrawn");
  OnConsentWithdrawn();
}

void ATargetedAdsConsentProvider::Initialize(bool isTermsFirstLaunch, bool& isProviderFirstLaunch) {
  const bool nothingStored = !IsDataInitialized();
  bool targeted = false;
  if (nothingStored && V2TargetedAdsMigrator::MigrateData(targeted)) {
    TakeOver(targeted);
  } else {
    AConsentProvider::Initialize(isTermsFirstLaunch, isProviderFirstLaunch);
    OnAfterInitialization(nothingStored);
  }
  isProviderFirstLaunch = nothingStored;
}

void ATargetedAdsWithRequestConsentProvider::OnAfterInitialization(bool) {
  ConsentBridge::Instance().LoadAndShowConsentFormIfRequired([] {}, nullptr);
}

void OptOutWithRequestConsentProvider::OnAfterInitialization(bool isFirstLaunch) {
  ATargetedAdsWithRequestConsentProvider::OnAfterInitialization(isFirstLaunch);
  if (isFirstLaunch) GiveConsent();
}

}  // namespace Ads
