#pragma once

#include <string>
#include <vector>

#include "ads/AdTypes.h"
#include "ads/AdVisibilityBan.h"
#include "engine/base/Callback.h"

namespace Ads {

class IAdCanBeBanned {
 public:
  virtual ~IAdCanBeBanned() = default;
  virtual QZAdType AdType() const = 0;
};

// Which kinds of advertisements must stay off the screen. It hides nothing itself: the banners listen and the
// interstitial asks. An owner removes its ban before it dies; one that is forgotten stands for good.
class AdVisibilityBanManager {
 public:
  using BanEvent = Engine::CallbackList<QZAdType, const AdVisibilityBan&>;

  // Raised after the change.
  static BanEvent& OnVisibilityBanAdded();
  static BanEvent& OnVisibilityBanRemoved();

  static inline const AdVisibilityBan MRecAdVisibilityBan{"MRec is shown."};
  static inline const AdVisibilityBan SettingsAdVisibilityBan{"App in settings."};
  static inline const AdVisibilityBan FullscreenAdVisibilityBan{"Another fullscreen ad playing"};
  static inline const AdVisibilityBan AppLostFocusBan{"Application has lost focus."};

  // Whether it was new, or was there.
  static bool AddBan(QZAdType adType, const AdVisibilityBan& ban);
  static bool RemoveBan(QZAdType adType, const AdVisibilityBan& ban);
  static bool HasBan(QZAdType adType, const AdVisibilityBan& ban);
  static void SetOnBannerAndMrec(const AdVisibilityBan& ban, bool stands);  // for what covers the screen
  static void RemoveAllBans(QZAdType adType);

  static bool CanBeShown(QZAdType adType);
  static bool CanBeShown(const IAdCanBeBanned& ad) { return CanBeShown(ad.AdType()); }
  static std::vector<std::string> BanReasons(QZAdType adType);  // oldest first
  static void LogBanReasonsForType(QZAdType adType);
};

}  // namespace Ads
