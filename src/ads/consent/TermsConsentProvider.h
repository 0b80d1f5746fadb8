#pragma once

#include "ads/consent/AConsentProvider.h"

namespace Ads {

// Whether the player has accepted the terms and the privacy policy.
class TermsConsentProvider final : public AConsentProvider {
 public:
  const char* DataPrefsKey() const override { return "consent3_terms"; }
  void Initialize(bool isTermsFirstLaunch, bool& isProviderFirstLaunch) override;
};

}  // namespace Ads
