/*
 * Chooses the advertisement consent provider from the device's country and logs the choice. The
 * caller owns the result and must still initialize it.
 */
#include "ads/consent/ConsentProviderFactory.h"

#include "ads/consent/ConsentUtilities.h"
#include "ads/consent/TargetedAdsConsentProviders.h"
#include "ads/consent/UmpConsentProvider.h"
#include "core/utilities/TypeNames.h"
#include "framework/Debug.h"

namespace Ads {

template <class Provider>
static std::unique_ptr<Provider> CreateDefinedProvider() {
  Quillon::Debug::Log("Creating consent provider: " + QuillonCore::Utilities::ShortTypeName<Provider>());
  return std::make_unique<Provider>();
}

// GB gets the consent platform's form, BR a provider that waits for a yes, and US the default one,
// which gives consent itself on a first launch.
std::unique_ptr<IWithdrawableConsentProvider> ConsentProviderFactory::CreateConsentProvider() {
  if (ConsentUtilities::IsEuropeanUser()) return CreateDefinedProvider<UmpConsentProvider>();
  if (ConsentUtilities::IsOptInUser()) return CreateDefinedProvider<OptInWithRequestConsentProvider>();
  Quillon::Debug::Log("Using default consent provider");
  return std::make_unique<OptOutWithRequestConsentProvider>();
}

}  // namespace Ads
