/*
 * Defines the messages as plain structs that name ITervaskEvent as their family, which ties them
 * to this service's bus. They have no behaviour: a sender fills one and raises it, and an adapter
 * copies it into a record. BOOST_DESCRIBE_STRUCT makes members visible by name to generic code, so
 * a new field has to be added to that list too.
 */
#pragma once

#include <cstdint>
#include <string>

#include "core/bus/MessageFamily.h"
#include "engine/base/Describe.h"

// What the framework tells the event service, on that service's own bus.
namespace EventService {

using QuillonCore::ITervaskEvent;

struct TervaskGeneralAdRevenue {
  using Family = ITervaskEvent;
  std::string AdType, LocalCurrency;
  // Millionths of the currency: 1,500,000 is 1.5.
  std::int64_t MicrosValue = 0;
  std::string Network, Mediation;
  std::int64_t UserEngagementTimeMs = 0;
};
BOOST_DESCRIBE_STRUCT(TervaskGeneralAdRevenue, (),
                      (AdType, LocalCurrency, MicrosValue, Network, Mediation, UserEngagementTimeMs))

struct TervaskGeneralAttribution {
  using Family = ITervaskEvent;
  // Filled by position, network first. Swapping the two would still compile and mix up the values.
  std::string Network, Campaign;
};
BOOST_DESCRIBE_STRUCT(TervaskGeneralAttribution, (), (Network, Campaign))

struct TervaskGeneralClientInitExtended {
  using Family = ITervaskEvent;
  // Not described like the others; QueueAbTest copies these two fields by name.
  std::string AbTestName, AbTestGroup;
};

struct TervaskGeneralInAppPurchase {
  using Family = ITervaskEvent;
  // Designated initializers must follow the order of declaration, so moving a field here means
  // moving it where the message is built.
  std::string InAppPurchaseEventId, LocalCurrency, LocalPrice, ProductFamily, ProductId, ProductSubFamily;
  double PurchaseValue = 0;
  std::string Receipt, StoreId, SignedReceipt, TransactionId;
};
BOOST_DESCRIBE_STRUCT(TervaskGeneralInAppPurchase, (),
                      (InAppPurchaseEventId, LocalCurrency, LocalPrice, ProductFamily, ProductId,
                       ProductSubFamily, PurchaseValue, Receipt, StoreId, SignedReceipt, TransactionId))

struct TervaskGeneralInterstitial {
  using Family = ITervaskEvent;
  std::string Type, Network;
  double Value = 0;  // thousandths of the currency
};
BOOST_DESCRIBE_STRUCT(TervaskGeneralInterstitial, (), (Type, Network, Value))

struct TervaskGeneralRewardedVideo {
  using Family = ITervaskEvent;
  std::string PlacementName, Network;
  double Value = 0;  // thousandths of the currency
};
BOOST_DESCRIBE_STRUCT(TervaskGeneralRewardedVideo, (), (PlacementName, Network, Value))

struct TervaskGeneralMatchStart {
  using Family = ITervaskEvent;
  std::string GameMode;
  std::int64_t UserEngagementTimeMs = 0;
};
BOOST_DESCRIBE_STRUCT(TervaskGeneralMatchStart, (), (GameMode, UserEngagementTimeMs))

struct TervaskGeneralMatchEnd {
  using Family = ITervaskEvent;
  std::string GameMode;
  int Score = 0;
  std::int64_t UserEngagementTimeMs = 0;
};
BOOST_DESCRIBE_STRUCT(TervaskGeneralMatchEnd, (), (GameMode, Score, UserEngagementTimeMs))

}  // namespace EventService
