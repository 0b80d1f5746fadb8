/*
 * Defines records by their fields: each field names its slot, the key it is sent under, whether it
 * is required, and for most texts a longest length. A caller makes a record, assigns its fields
 * and calls one of the sending methods of EventRecord. Required fields and limits lead to log
 * entries only, and the event still goes out. TervaskSpecial.h has records with the same event
 * types but other fields, so the two sets are not interchangeable.
 */
#pragma once

#include "eventservice/records/EventRecord.h"

// The records that fit any game.
namespace EventService::TervaskGeneral {

// Country is the one field a caller can assign; the platform is added on sending.
class Init final : public EventRecord {
 public:
  Init() : EventRecord("init") {}
  Text Country = Optional("Country", "country", 10);

 private:
  void Fill(Send send) override;
  Text Platform = Required("Platform", "platform");
};

struct Session final : EventRecord {
  Session() : EventRecord("session") {}
  // Required here, while the session in TervaskSpecial has no level.
  Int LevelIndex = Required("LevelIndex", "level_index");
  Long SessionLength = Required("SessionLength", "session_length");
};

struct AdRevenue final : EventRecord {
  AdRevenue() : EventRecord("ad_revenue") {}
  Text AdType = Required("AdType", "ad_type", 50);
  Text LocalCurrency = Required("LocalCurrency", "local_currency", 10);
  Text Mediation = Required("Mediation", "mediation", 50);
  // A number here but a text in TervaskSpecial::AdRevenue. Take stores a value as it comes,
  // without converting it to the field's type.
  Long MicrosValue = Required("MicrosValue", "micros_value");
  Text Network = Optional("Network", "network", 50);
  Long UserEngagementTimeMs = Required("UserEngagementTimeMs", "user_engagement_time_ms");
};

struct Attribution final : EventRecord {
  Attribution() : EventRecord("attribution") {}
  Text Adset = Optional("Adset", "adset", 256);
  Text Campaign = Required("Campaign", "campaign", 256);
  Text Keywords = Optional("Keywords", "keywords", 256);
  Text MediaSource = Required("MediaSource", "media_source", 256);
  Text SiteId = Optional("SiteId", "site_id", 256);
};

struct InAppPurchase final : EventRecord {
  InAppPurchase() : EventRecord("in_app_purchase") {}
  // Optional here, as is PurchaseValue below; the TervaskSpecial record requires both.
  Text InAppPurchaseEventId = Optional("InAppPurchaseEventId", "in_app_purchase_event_id", 256);
  Int LevelIndex = Required("LevelIndex", "level_index");
  Text LocalCurrency = Required("LocalCurrency", "local_currency", 10);
  Text LocalPrice = Required("LocalPrice", "local_price", 50);
  Text ProductFamily = Required("ProductFamily", "product_family", 256);
  Text ProductId = Required("ProductId", "product_id", 256);
  Text ProductSubFamily = Required("ProductSubFamily", "product_sub_family", 256);
  Double PurchaseValue = Optional("PurchaseValue", "purchase_value");
  // The limit counts 16-bit units, not bytes, and a longer receipt is sent whole after a warning.
  Text Receipt = Required("Receipt", "receipt", 5000);
  Text SignedReceipt = Optional("SignedReceipt", "signed_receipt", 2000);
  Text StoreId = Required("StoreId", "store_id", 256);
  Text TransactionId = Optional("TransactionId", "transaction_id", 5000);
};

struct Interstitial final : EventRecord {
  Interstitial() : EventRecord("interstitial") {}
  Text Network = Optional("Network", "network", 50);
  Text Type = Required("Type", "type", 50);
  // Zero counts as a value: a field set to 0 is sent, one never assigned is left out.
  Double Value = Optional("Value", "value");
};

struct Match final : EventRecord {
  Match() : EventRecord("match") {}
  Text GameMode = Required("GameMode", "game_mode", 50);
  Int LevelIndex = Required("LevelIndex", "level_index");
  Int Score = Required("Score", "score");
  Long UserEngagementTimeMs = Required("UserEngagementTimeMs", "user_engagement_time_ms");
};

// Has the fields of Match except for the score, which is not known at the start.
struct MatchStart final : EventRecord {
  MatchStart() : EventRecord("match_start") {}
  Text GameMode = Required("GameMode", "game_mode", 50);
  Int LevelIndex = Required("LevelIndex", "level_index");
  Long UserEngagementTimeMs = Required("UserEngagementTimeMs", "user_engagement_time_ms");
};

struct RewardedVideo final : EventRecord {
  RewardedVideo() : EventRecord("rewarded_video") {}
  // Network and PlacementName may be missing or empty here without any log entry.
  Text Network = Optional("Network", "network", 50);
  Text PlacementName = Optional("PlacementName", "placement_name", 50);
  Double Value = Optional("Value", "value");
};

}  // namespace EventService::TervaskGeneral
