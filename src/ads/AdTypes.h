#pragma once

#include <string>

#include "core/bus/CoreMessages.h"
#include "engine/base/Describe.h"
#include "framework/QZAdType.h"

namespace Ads {

// The words that the advertisements share with analytics, the store and the screens.

using Quillon::QZAdType;               // of wrappers, bans and statistics
using QuillonCore::AdvertisementType;  // of units, paid events and analytics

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
BOOST_DESCRIBE_ENUM(InterstitialShowEvent, NewGame, EndGameBeforeResults, EndGameAfterResults,
                    EndRoundBeforeResults, EndRoundAfterResults, CloseMenu, BackFromBackground,
                    BackToMainMenu)

// Why an advertisement that was loaded on demand didn't come.
enum class FastAdFailureCause { None = 0, NoInternet = 1, Timeout = 2, Other = 3 };
BOOST_DESCRIBE_ENUM(FastAdFailureCause, None, NoInternet, Timeout, Other)
using FastInterstitialFailureCause = FastAdFailureCause;
using FastRewardedFailureCause = FastAdFailureCause;

// Which kinds of advertisements may exist for this player.
struct AdsPermissions {
  bool IsFooterAllowed = false, IsMrecAllowed = false, IsInterstitialAllowed = false,
       IsRewardedAllowed = false;

  std::string ToString() const;
  bool operator==(const AdsPermissions&) const = default;
};

}  // namespace Ads
