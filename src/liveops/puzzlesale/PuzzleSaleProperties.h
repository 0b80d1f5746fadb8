/*
 * Gives the sale its two sources of settings: the offers come from the game configuration, while
 * the minimum level is taken from remote config under PuzzleSaleLevel.
 */
#pragma once

#include "liveops/sales/SaleProperties.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/SaleItems.h"

namespace LiveOps {

struct PuzzleSaleProperties final : SaleProperties {
  static constexpr const char* PuzzleSaleLevel = "LWK_puzzle_sale_activation_level";

  static const Metagame::PuzzleSaleItemProperties& piecesDetails() {
    return *Metagame::GameConfiguration::Get().PuzzleSaleSaleItems;
  }
  void UpdateFromRemoteConfig() override { TakeMinimumLevelFromRemote(PuzzleSaleLevel); }
};
BOOST_DESCRIBE_STRUCT(PuzzleSaleProperties, (SaleProperties), ())

}  // namespace LiveOps
