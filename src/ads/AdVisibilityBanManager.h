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
// interstitial asks.
class AdVisibilityBanManager {
 public:
  using BanEvent = Engine::CallbackList<QZAdType, const AdVisibilityBan&>;

  // Raised after the change.
  static BanEvent& OnVisibilityBanAdded();
  static BanEvent& OnVisibilityBanRemoved();

  // Never destroyed: a display that goes ends the process amid a run, and no banner must come up then.
  [[clang::no_destroy]] static inline const AdVisibilityBan MRecAdVisibilityBan{"MRec is shown."};
  [[clang::no_destroy]] static inline const AdVisibilityBan SettingsAdVisibilityBan{"App in settings."};
  [[clang::no_destroy]] static inline const AdVisibilityBan FullscreenAdVisibilityBan{
      "Another fullscreen ad playing"};
  [[clang::no_destroy]] static inline const AdVisibilityBan AppLostFocusBan{"Application has lost focus."};

  // Whether it was new, or was there.
  static bool AddBan(QZAdType adType, const AdVisibilityBan& ban);
  static bool RemoveBan(QZAdType adType, const AdVisibilityBan& ban);
  static bool Set(QZAdType adType, const AdVisibilityBan& ban, bool stands) {
    return stands ? AddBan(adType, ban) : RemoveBan(adType, ban);
  }
  static bool HasBan(QZAdType adType, const AdVisibilityBan& ban);
  static void SetOnBannerAndMrec(const AdVisibilityBan& ban, bool stands);  // for what covers the screen
  static void RemoveAllBans(QZAdType adType);

  static bool CanBeShown(QZAdType adType);
  static bool CanBeShown(const IAdCanBeBanned& ad) { return CanBeShown(ad.AdType()); }
  static std::vector<std::string> BanReasons(QZAdType adType);  // oldest first
  static void LogBanReasonsForType(QZAdType adType);
};

}  // namespace Ads
