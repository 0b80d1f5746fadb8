#pragma once

#include "engine/base/Callback.h"

namespace Ads {

// The moments at which the game asks for a full-screen advertisement.
enum class InterstitialShowEvent {
  NewGame = 0,
  EndGameBeforeResults = 1,
  EndGameAfterResults = 2,
  EndRoundBeforeResults = 3,
  EndRoundAfterResults = 4,
  CloseMenu = 5,
  BackFromBackground = 6,
  BackToMainMenu = 7,
};

class InterstitialMediator {
 public:
  // `callback` runs when the request is over: at once when there is nothing to show, as now. The last one
  // only when an advertisement was seen.
  static void ShowInterstitial(Engine::Callback<> callback, InterstitialShowEvent interstitialShowEvent,
                               Engine::Callback<> actionIfInterstitialActuallyShown);
};

}  // namespace Ads
