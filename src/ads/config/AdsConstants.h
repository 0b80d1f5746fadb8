/*
 * Conversion factors and name mappings for reporting revenue.
 */
#pragma once

#include <string>

#include "ads/AdTypes.h"
#include "engine/values/Decimal.h"
#include "framework/AppDeclination.h"

namespace Ads {

struct AdsConstants {
  static Engine::Decimal DollarsToMicroDollars() { return 1'000'000; }
  // Parsed from text because a binary floating-point literal cannot hold 0.000001 exactly. 2500
  // times this is 0.0025.
  static Engine::Decimal MicroDollarsToDollars() { return Engine::Decimal::Parse("0.000001"); }

  // As revenue is reported; KeyNotFoundError for None.
  static std::string AdPlatformMap(Quillon::AdsMediationType type);
  static QZAdType AdTypeMap(AdvertisementType type);
};

}  // namespace Ads
