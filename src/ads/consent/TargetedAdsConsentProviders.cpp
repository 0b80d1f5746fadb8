#include "ads/consent/TargetedAdsConsentProviders.h"

#include "ads/consent/ConsentBridge.h"
#include "ads/consent/ConsentMigrators.h"
#include "ads/consent/UmpConsentProvider.h"
#include "framework/Guarded.h"
#include "framework/storage/DataCache.h"

namespace Ads {

void AWithdrawableConsentProvider::WithdrawConsent() {
  Answer(false, ": Consent Withdrawn");
  // Back in Europe the form asks anew: a yes given there no longer holds.
  Quillon::Guarded("The consent form can't be reset", [] { ConsentBridge::Instance().Reset(); });
  OnConsentWithdrawn();
}

void ATargetedAdsConsentProvider::Initialize(bool isTermsFirstLaunch, bool& isProviderFirstLaunch) {
  const bool nothingStored = !IsDataInitialized();
  bool targeted = false;
  // Earlier versions kept no copy of what a European had told the form. It may have been a no, and it is
  // newer than the records that would be taken over.
  const bool askedByForm = Quillon::DataCache::HasData(UmpConsentProvider::DataKey);
  if (nothingStored && (askedByForm || V2TargetedAdsMigrator::MigrateData(targeted))) {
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
