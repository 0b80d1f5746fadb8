#pragma once

#include "analytics/customevents/ICustomEventLib.h"

namespace Quillon {

// From the statistics of the advertisements; 0 while their module does not exist.
class CustomEventsDataProvider final : public CustomEvents::ICustomEventLibDataProvider {
 public:
  float InterstitialRatio() const override;
  float AllAdsRatio() const override;
  std::int64_t CumulativeLtv() const override;
};

}  // namespace Quillon
