/*
 * Gives cross-promotion code one stateless entry to its analytics events, and brings the analytics
 * interfaces into this namespace so that its components can implement them by their short names.
 */
#pragma once

#include "analytics/events/CrossPromo.h"

namespace Quillon::CrossPromotion {

using ::Analytics::CrossPromoMediaTypes;
using ::Analytics::ICrossPromoLocationDefiner;
using ::Analytics::ICrossPromoMediaResolver;

class CrossPromoAnalyticsHelper {
 public:
  // The media type comes from the resolver, so a subclass such as SettingsFeaturedIconHandler is
  // told apart by its override alone.
  static void DispatchResourceImpression(const ICrossPromoMediaResolver& mediaResolver,
                                         const std::string& appId, const std::string& trackId);
  static void DispatchResourceClick(const ICrossPromoMediaResolver& mediaResolver, const std::string& appId,
                                    const std::string& trackId, bool openStore);
  static void DispatchStoreShow(const ICrossPromoLocationDefiner& location);
  static void DispatchStoreShowNoAction(const ICrossPromoLocationDefiner& location);
};

}  // namespace Quillon::CrossPromotion
