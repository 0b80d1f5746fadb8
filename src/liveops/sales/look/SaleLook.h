#pragma once

#include <string>

#include "liveops/look/BelowTop.h"
#include "liveops/look/EventPanels.h"
#include "liveops/sales/OfferButton.h"
#include "liveops/views/RewardList.h"
#include "presentation/themes/LWKChallengeButtonStyle.h"

namespace LiveOps::Look {

struct SaleScreenOptions {
  std::string world, titleKey, textKey;
  Kit::Color ribbon = Kit::Gift;
  Kit::Icon picture;
};

// The sale's screen with its line of text, which ends 400 below the top of the stage, and its two popups.
EventScreen MakeSaleScreen(BaseChallengeController& sale, ChallengePanel& main, ChallengePanel& activator,
                           const SaleScreenOptions& options);

OfferButton& AddOfferButton(Kit::Parent parent, const Kit::Place& place, const std::string& name = "Price");
// For an offer that waits its turn: its owner says when it is grey.
Loomwick::ColorPaletteCore::LWKChallengeButtonStyle& AddOfferStyle(OfferButton& offer);
RewardList& AddRewardRow(Kit::Parent parent, const Kit::Place& place, float rewardSize);

}  // namespace LiveOps::Look
