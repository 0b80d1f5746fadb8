/*
 * Gives the endless sale its settings: the offers of the chain come from the shared game
 * configuration, and the minimum level is taken from remote configuration under the sale's own
 * key.
 */
#pragma once

#include "liveops/sales/SaleProperties.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/SaleItems.h"

namespace LiveOps {

struct EndlessSaleProperties final : SaleProperties {
  static constexpr const char* EndlessSaleRcKey = "LWK_endless_sale_activation_level";

  static const Metagame::SaleItemProperties& piecesDetails() {
    return *Metagame::GameConfiguration::Get().EndlessSaleSaleItems;
  }
  void UpdateFromRemoteConfig() override { TakeMinimumLevelFromRemote(EndlessSaleRcKey); }
};
BOOST_DESCRIBE_STRUCT(EndlessSaleProperties, (SaleProperties), ())

}  // namespace LiveOps
