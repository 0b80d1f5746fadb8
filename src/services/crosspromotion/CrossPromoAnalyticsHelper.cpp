/*
 * Forwards cross-promotion events to the analytics reports. Callers pass themselves as an
 * interface, and the media type or location name is asked of them at the moment of the report.
 */
#include "services/crosspromotion/CrossPromoAnalyticsHelper.h"

#include "analytics/Analytics.h"

namespace Quillon::CrossPromotion {

using Reports = ::Analytics::Analytics;

void CrossPromoAnalyticsHelper::DispatchResourceImpression(const ICrossPromoMediaResolver& mediaResolver,
                                                           const std::string& appId,
                                                           const std::string& trackId) {
  Reports::CrossPromotionResourceImpression(appId, trackId, mediaResolver.CrossPromoMedia());
}

// `openStore` is only passed on as part of the report; nothing is opened here.
void CrossPromoAnalyticsHelper::DispatchResourceClick(const ICrossPromoMediaResolver& mediaResolver,
                                                      const std::string& appId, const std::string& trackId,
                                                      bool openStore) {
  Reports::CrossPromotionResourceClick(appId, trackId, mediaResolver.CrossPromoMedia(), openStore);
}

// Reports about the store carry the place it was shown from and no game, unlike the resource
// reports above.
void CrossPromoAnalyticsHelper::DispatchStoreShow(const ICrossPromoLocationDefiner& location) {
  Reports::CrossPromotionStoreShow(location.LocationName());
}

void CrossPromoAnalyticsHelper::DispatchStoreShowNoAction(const ICrossPromoLocationDefiner& location) {
  Reports::CrossPromotionStoreShowNoAction(location.LocationName());
}

}  // namespace Quillon::CrossPromotion
