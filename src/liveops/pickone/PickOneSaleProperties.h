/*
 * Gives access to the configured offers of the pick-one sale and takes its minimum level from the
 * remote config.
 */
#pragma once

#include "liveops/sales/SaleProperties.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/SaleItems.h"

namespace LiveOps {

struct PickOneSaleProperties final : SaleProperties {
  static constexpr const char* PickOneLevel = "LWK_pick_one_sale_activation_Level";

  // The last one is the offer of all together.
  static const Metagame::PickOneSaleItemProperties& offers() {
    // The configuration must already hold these items when this is called, as the pointer is
    // followed directly.
    return *Metagame::GameConfiguration::Get().PickOneSaleSaleItems;
  }
  void UpdateFromRemoteConfig() override { TakeMinimumLevelFromRemote(PickOneLevel); }
};
BOOST_DESCRIBE_STRUCT(PickOneSaleProperties, (SaleProperties), ())

}  // namespace LiveOps
