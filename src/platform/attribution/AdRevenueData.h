#pragma once

#include <string>

#include "engine/base/OrderedMap.h"

namespace Platform {

using TextMap = Engine::OrderedMap<std::string, std::string>;

enum class MediationNetwork { GoogleAdMob, ApplovinMax, Custom };

// What one advertisement earned, as the attribution service takes it.
struct AdRevenueData {
  std::string monetizationNetwork;
  MediationNetwork mediationNetwork = MediationNetwork::Custom;
  std::string currency;
  double revenue = 0;  // in units of the currency
};

}  // namespace Platform
