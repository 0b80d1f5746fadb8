#pragma once

#include <cstdint>
#include <string>

#include "core/bus/MessageFamily.h"

// What the framework tells the event service, on that service's own bus.
namespace EventService {

using QuillonCore::ITervaskEvent;

struct TervaskGeneralAdRevenue {
  using Family = ITervaskEvent;
  std::string AdType, LocalCurrency;
  std::int64_t MicrosValue = 0;
  std::string Network, Mediation;
  std::int64_t UserEngagementTimeMs = 0;
};

struct TervaskGeneralAttribution {
  using Family = ITervaskEvent;
  std::string Network, Campaign;
};

struct TervaskGeneralClientInitExtended {
  using Family = ITervaskEvent;
  std::string AbTestName, AbTestGroup;
};

struct TervaskGeneralInAppPurchase {
  using Family = ITervaskEvent;
  std::string InAppPurchaseEventId, LocalCurrency, LocalPrice, ProductFamily, ProductId, ProductSubFamily;
  double PurchaseValue = 0;
  std::string Receipt, StoreId, SignedReceipt, TransactionId;
};

struct TervaskGeneralInterstitial {
  using Family = ITervaskEvent;
  std::string Type, Network;
  double Value = 0;  // thousandths of the currency
};

struct TervaskGeneralRewardedVideo {
  using Family = ITervaskEvent;
  std::string PlacementName, Network;
  double Value = 0;  // thousandths of the currency
};

struct TervaskGeneralMatchStart {
  using Family = ITervaskEvent;
  std::string GameMode;
  std::int64_t UserEngagementTimeMs = 0;
};

struct TervaskGeneralMatchEnd {
  using Family = ITervaskEvent;
  std::string GameMode;
  int Score = 0;
  std::int64_t UserEngagementTimeMs = 0;
};

}  // namespace EventService
