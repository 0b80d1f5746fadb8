#include "analytics/customevents/CustomEventsDataProvider.h"

namespace Quillon {

// LATER(adrules): all three from the statistics of the ads module, where that exists.
float CustomEventsDataProvider::InterstitialRatio() const {
  return 0;
}

float CustomEventsDataProvider::AllAdsRatio() const {
  return 0;
}

std::int64_t CustomEventsDataProvider::CumulativeLtv() const {
  return 0;
}

}  // namespace Quillon
