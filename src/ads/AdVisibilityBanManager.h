#pragma once

#include "framework/QZAdType.h"

namespace Ads {

class AdVisibilityBan;

// Which kinds of advertisements must stay off the screen. A ban must be removed before it dies.
class AdVisibilityBanManager {
 public:
  // Whether it was new, or was there.
  static bool AddBan(Quillon::QZAdType adType, const AdVisibilityBan& ban);
  static bool RemoveBan(Quillon::QZAdType adType, const AdVisibilityBan& ban);
  static bool CanBeShown(Quillon::QZAdType adType);
};

}  // namespace Ads
