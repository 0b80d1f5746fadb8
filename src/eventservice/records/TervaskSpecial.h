/*
 * Defines the records whose field names agree with the messages in TervaskSpecialMessages.h, so
 * that Take can fill one from a message in a single call. Names are compared at run time: a field
 * renamed on one side only still compiles, but then logs an error and loses its value. The order
 * of declaration here sets the order in which fields are sent, whatever order they are filled in.
 * Other fields and stricter requirements set these records apart from those in TervaskGeneral.h.
 */
#pragma once

#include "eventservice/records/EventRecord.h"

// The records of a game with our meta-game around it.
namespace EventService::TervaskSpecial {

// Has nothing for a caller to assign; it can be queued as soon as it is made, and Fill adds the
// platform.
class Init final : public EventRecord {
 public:
  Init() : EventRecord("init") {}

 private:
  void Fill(Send send) override;
  Text Platform = Required("Platform", "platform");
};

struct Session final : EventRecord {
  Session() : EventRecord("session") {}
  Long SessionLength = Required("SessionLength", "session_length");
};

struct AdRevenue final : EventRecord {
  AdRevenue() : EventRecord("ad_revenue") {}
  Text AdType = Required("AdType", "ad_type", 50);
  Int LevelIndex = Required("LevelIndex", "level_index");
  Text LocalCurrency = Required("LocalCurrency", "local_currency", 10);
  // A text, as in the message TervaskSpecialAdRevenue. An empty one is refused with an error and
  // the field stays out.
  Text MicrosValue = Required("MicrosValue", "micros_value", 50);
  Text Network = Required("Network", "network", 50);
  Long UserEngagementTimeMs = Required("UserEngagementTimeMs", "user_engagement_time_ms");
};

// Every field is required. If a message brings an empty ChallengeResultExtra, Slot::Set logs an
// error, Fill then warns that the field wasn't set, and the event goes out without it.
struct ChallengeEnd final : EventRecord {
  ChallengeEnd() : EventRecord("challenge_end") {}
  Text ChallengeName = Required("ChallengeName", "challenge_name", 50);
  Text ChallengeResult = Required("ChallengeResult", "challenge_result", 50);
  Text ChallengeResultExtra = Required("ChallengeResultExtra", "challenge_result_extra", 50);
  Text EndReason = Required("EndReason", "end_reason", 50);
  Int LevelIndex = Required("LevelIndex", "level_index");
  Text PeriodId = Required("PeriodId", "period_id", 50);
  Text ProgressionId = Required("ProgressionId", "progression_id", 50);
  Int RefLevelIndex = Required("RefLevelIndex", "ref_level_index");
};

struct ChallengeStart final : EventRecord {
  ChallengeStart() : EventRecord("challenge_start") {}
  // A message always brings its numbers, so an attempt number that the sender forgot arrives as 0
  // and raises no warning.
  Int AttemptNumber = Required("AttemptNumber", "attempt_number");
  Text ChallengeName = Required("ChallengeName", "challenge_name", 50);
  Int LevelIndex = Required("LevelIndex", "level_index");
  Text PeriodId = Required("PeriodId", "period_id", 50);
  Text ProgressionId = Required("ProgressionId", "progression_id", 50);
  Int RefLevelIndex = Required("RefLevelIndex", "ref_level_index");
};

struct InAppPurchase final : EventRecord {
  InAppPurchase() : EventRecord("in_app_purchase") {}
  Text InAppPurchaseEventId = Required("InAppPurchaseEventId", "in_app_purchase_event_id", 256);
  Int LevelIndex = Required("LevelIndex", "level_index");
  Text LocalCurrency = Required("LocalCurrency", "local_currency", 10);
  Text LocalPrice = Required("LocalPrice", "local_price", 50);
  Text ProductFamily = Required("ProductFamily", "product_family", 256);
  Text ProductId = Required("ProductId", "product_id", 256);
  Text ProductSubFamily = Required("ProductSubFamily", "product_sub_family", 256);
  Double PurchaseValue = Required("PurchaseValue", "purchase_value");
  Text Receipt = Required("Receipt", "receipt", 5000);
  // This and TransactionId are the only optional fields: left empty in a message, they are dropped
  // without a log entry.
  Text SignedReceipt = Optional("SignedReceipt", "signed_receipt", 2000);
  Text StoreId = Required("StoreId", "store_id", 256);
  Text TransactionId = Optional("TransactionId", "transaction_id", 5000);
};

// Filled from the message TervaskSpecialMatchEnd, whose members have the same names.
struct Match final : EventRecord {
  Match() : EventRecord("match") {}
  Int AttemptNumber = Required("AttemptNumber", "attempt_number");
  // The optional counts are absent only if nobody sets them. Taken from a message they are always
  // sent, with 0 where the sender gave nothing; a caller that assigns fields one by one can leave
  // out what the game doesn't have.
  Int Booster1Remaining = Optional("Booster1Remaining", "booster1_remaining");
  Int Booster1Used = Optional("Booster1Used", "booster1_used");
  Int Booster2Remaining = Optional("Booster2Remaining", "booster2_remaining");
  Int Booster2Used = Optional("Booster2Used", "booster2_used");
  Int CoinRemaining = Optional("CoinRemaining", "coin_remaining");
  Int CoinSpent = Optional("CoinSpent", "coin_spent");
  Int CollectablesCollected = Optional("CollectablesCollected", "collectables_collected");
  Int CollectablesNotCollected = Optional("CollectablesNotCollected", "collectables_not_collected");
  Int ElapsedTime = Required("ElapsedTime", "elapsed_time");
  Text EndReason = Required("EndReason", "end_reason", 50);
  Text GameMode = Required("GameMode", "game_mode", 50);
  Int LevelDifficultyTier = Optional("LevelDifficultyTier", "level_difficulty_tier");
  Int LevelIndex = Required("LevelIndex", "level_index");
  // Keys are written by hand and not derived from the names: the digit stands apart in
  // "power_up_1_remaining" but not in "booster1_remaining".
  Int PowerUp1Remaining = Optional("PowerUp1Remaining", "power_up_1_remaining");
  Int PowerUp1Used = Optional("PowerUp1Used", "power_up_1_used");
  Int PowerUp2Remaining = Optional("PowerUp2Remaining", "power_up_2_remaining");
  Int PowerUp2Used = Optional("PowerUp2Used", "power_up_2_used");
  Int PowerUp3Remaining = Optional("PowerUp3Remaining", "power_up_3_remaining");
  Int PowerUp3Used = Optional("PowerUp3Used", "power_up_3_used");
  Int PowerUp4Remaining = Optional("PowerUp4Remaining", "power_up_4_remaining");
  Int PowerUp4Used = Optional("PowerUp4Used", "power_up_4_used");
  Text ProgressionId = Required("ProgressionId", "progression_id", 50);
  Int RefLevelIndex = Required("RefLevelIndex", "ref_level_index");
  Int RemainingTime = Optional("RemainingTime", "remaining_time");
  Long UserEngagementTimeMs = Required("UserEngagementTimeMs", "user_engagement_time_ms");
};

// The message TervaskSpecialMatchStart lists its members in another order, which does no harm
// because Take goes by name.
struct MatchStart final : EventRecord {
  MatchStart() : EventRecord("match_start") {}
  Int AttemptNumber = Required("AttemptNumber", "attempt_number");
  Int CrownRush = Optional("CrownRush", "crown_rush");
  Text GameMode = Required("GameMode", "game_mode", 50);
  Int LevelBadge = Optional("LevelBadge", "level_badge");
  Int LevelDifficultyTier = Optional("LevelDifficultyTier", "level_difficulty_tier");
  Int LevelIndex = Required("LevelIndex", "level_index");
  Int LevelTimeSeconds = Optional("LevelTimeSeconds", "level_time_seconds");
  Text ProgressionId = Required("ProgressionId", "progression_id", 50);
  Int RefLevelIndex = Required("RefLevelIndex", "ref_level_index");
  Long UserEngagementTimeMs = Required("UserEngagementTimeMs", "user_engagement_time_ms");
};

struct RewardedVideo final : EventRecord {
  RewardedVideo() : EventRecord("rewarded_video") {}
  Int LevelIndex = Required("LevelIndex", "level_index");
  // Allows 256 units, while AdRevenue warns about a network name above 50.
  Text Network = Required("Network", "network", 256);
  Text PlacementName = Required("PlacementName", "placement_name", 50);
  Double Value = Required("Value", "value");
};

// None of the messages in TervaskSpecialMessages.h corresponds to this record, so its fields are
// to be assigned directly.
struct UaTracker final : EventRecord {
  UaTracker() : EventRecord("ua_tracker") {}
  // An empty campaign is ignored silently, while an empty network is logged as an error.
  Text Campaign = Optional("Campaign", "campaign", 256);
  Text Network = Required("Network", "network", 256);
};

}  // namespace EventService::TervaskSpecial
