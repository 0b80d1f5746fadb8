#pragma once

#include <string>

#include "ads/AdTypes.h"
#include "engine/base/Callback.h"

namespace Ads {

// Through here the game asks for an interstitial: the sound is off while it plays, and the music goes on
// where it was. `callback` runs once, when the request is over, also at once when nothing is shown; the last
// action only when an advertisement has started. Both may be empty.
class InterstitialMediator {
 public:
  using Action = Engine::Callback<>;

  static bool IsInterstitialAvailable();
  static void ShowInterstitial(Action callback, InterstitialShowEvent interstitialShowEvent,
                               Action actionIfInterstitialActuallyShown = {});
  static void ShowInterstitial(Action callback, const std::string& eventName,
                               Action actionIfInterstitialActuallyShown = {});
  // The probability alone decides; the name only tells the reader where it is asked.
  static void ShowInterstitial(Action callback, const std::string& eventName, float probability,
                               Action actionIfInterstitialActuallyShown = {});
};

}  // namespace Ads
