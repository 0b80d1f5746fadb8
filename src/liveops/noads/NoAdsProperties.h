/*
 * Holds the button settings of the offer and gives access to its sale items, whose product ids a
 * remote record can replace.
 */
#pragma once

#include "liveops/BaseChallengeProperties.h"
#include "metagame/config/IRemoteConfigurable.h"
#include "metagame/config/SaleItems.h"

namespace LiveOps {

struct NoAdsProperties final : BaseChallengeProperties, Metagame::IRemoteConfigurable {
  static constexpr const char* NoAdsProducts = "LWK_no_ads_products";

  // Buttons that sell the plain removal without a panel; both may be empty.
  Engine::ObjectTemplate immediatelyHomeBuyButtonPrefab;
  Presentation::ChallengeHomeButtonPlacement immediateBuyHomeButtonPlacement{};
  int immediateBuyHomeButtonPriority = 0;
  Engine::ObjectTemplate immediatelyBuyResultsButtonResultsPrefab;
  Presentation::ChallengeResultsButtonPlacement immediateBuyButtonResultsPlacement{};
  int immediateBuyButtonResultsPriority = 0;

  // A reference into the game configuration, not a copy, so what UpdateFromRemoteConfig writes is
  // seen by every later reader.
  static Metagame::NoAdsSaleItems& piecesDetails();
  void UpdateFromRemoteConfig() override;
};
// A new field must be listed here too, or code that walks the described members will not see it.
BOOST_DESCRIBE_STRUCT(NoAdsProperties, (BaseChallengeProperties),
                      (immediatelyHomeBuyButtonPrefab, immediateBuyHomeButtonPlacement,
                       immediateBuyHomeButtonPriority, immediatelyBuyResultsButtonResultsPrefab,
                       immediateBuyButtonResultsPlacement, immediateBuyButtonResultsPriority))

}  // namespace LiveOps
