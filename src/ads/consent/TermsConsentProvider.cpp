#include "ads/consent/TermsConsentProvider.h"

#include "ads/consent/ConsentMigrators.h"

namespace Ads {

void TermsConsentProvider::Initialize(bool isTermsFirstLaunch, bool& isProviderFirstLaunch) {
  const bool nothingStored = !IsDataInitialized();
  bool accepted = false;
  if (nothingStored && V2TermsMigrator::MigrateData(accepted)) {
    TakeOver(accepted);
    isProviderFirstLaunch = false;  // no panel will come, so nothing may wait for it
    return;
  }
  AConsentProvider::Initialize(isTermsFirstLaunch, isProviderFirstLaunch);
  isProviderFirstLaunch = nothingStored;
}

}  // namespace Ads
