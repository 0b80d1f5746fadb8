#pragma once

#include "liveops/common/SaleItems.h"
#include "liveops/sales/SaleProperties.h"
#include "metagame/config/GameConfiguration.h"

namespace LiveOps {

struct EndlessSaleProperties final : SaleProperties {
  static constexpr const char* EndlessSaleRcKey = "LWK_endless_sale_activation_level";

  static const SaleItemProperties& piecesDetails() {
    return *Metagame::GameConfiguration::Get().EndlessSaleSaleItems;
  }
  void UpdateFromRemoteConfig() override { TakeMinimumLevelFromRemote(EndlessSaleRcKey); }
};
BOOST_DESCRIBE_STRUCT(EndlessSaleProperties, (SaleProperties), ())

}  // namespace LiveOps
