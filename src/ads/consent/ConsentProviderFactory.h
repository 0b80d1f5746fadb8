#pragma once

#include <memory>

#include "ads/consent/IConsentProvider.h"

namespace Ads {

class ConsentProviderFactory {
 public:
  // Of the consent to personalised advertisements, by the device's country.
  static std::unique_ptr<IWithdrawableConsentProvider> CreateConsentProvider();
};

}  // namespace Ads
