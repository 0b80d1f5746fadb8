/*
 * Carries facts about ads, purchases, challenges and matches to whoever listens on the
 * ITervaskEvent bus. A sender fills one of the plain structs and hands it to RaiseTervaskMessage,
 * which looks the bus up anew for each call. Every struct is described with Boost.Describe, so
 * EventRecord::Take can copy its members by name into a record. The member names therefore have to
 * stay equal to the field names in TervaskSpecial.h; a name the record lacks is logged as an error
 * and dropped.
 */
#pragma once

#include <cstdint>
#include <string>

#include "core/bus/MediatorLocator.h"
#include "core/bus/MessageFamily.h"
#include "engine/base/Describe.h"

// What the meta-game tells the event service, on that service's own bus.
namespace EventService {

using QuillonCore::ITervaskEvent;

// A message that no adapter listens to goes nowhere.
template <class Message>
void RaiseTervaskMessage(Message message) {
  // Without a registered bus the message is dropped silently: the caller gets no result and
  // nothing is logged here.
  if (auto bus = QuillonCore::MediatorLocator::Resolve<ITervaskEvent>()) bus->Raise(std::move(message));
}

// Numbers start at 0 and count as set once taken into a record, so one that the sender forgets
// goes out as 0. A forgotten text is empty and stays out of the record.
struct TervaskSpecialAdRevenue {
  using Family = ITervaskEvent;
  // Has the names and types of TervaskSpecial::AdRevenue. MicrosValue is a text there too, while
  // TervaskGeneral::AdRevenue holds a 64-bit number under that name.
  std::string AdType;
  int LevelIndex = 0;
  std::string LocalCurrency, MicrosValue, Network;
  std::int64_t UserEngagementTimeMs = 0;
};
// A member added to the struct must be added here as well, or Take will not see it.
BOOST_DESCRIBE_STRUCT(TervaskSpecialAdRevenue, (),
                      (AdType, LevelIndex, LocalCurrency, MicrosValue, Network, UserEngagementTimeMs))

struct TervaskSpecialRewardedVideo {
  using Family = ITervaskEvent;
  int LevelIndex = 0;
  std::string Network, PlacementName;
  // Neither this struct nor the record converts it: 12.5 stands for 0.0125 of the currency and
  // goes out as 12.5.
  double Value = 0;  // thousandths of the currency
};
BOOST_DESCRIBE_STRUCT(TervaskSpecialRewardedVideo, (), (LevelIndex, Network, PlacementName, Value))

struct TervaskSpecialChallengeStart {
  using Family = ITervaskEvent;
  int AttemptNumber = 0;
  std::string ChallengeName;
  int LevelIndex = 0;
  std::string PeriodId, ProgressionId;
  int RefLevelIndex = 0;
};
BOOST_DESCRIBE_STRUCT(TervaskSpecialChallengeStart, (),
                      (AttemptNumber, ChallengeName, LevelIndex, PeriodId, ProgressionId, RefLevelIndex))

struct TervaskSpecialChallengeEnd {
  using Family = ITervaskEvent;
  // The matching record requires all of these texts, so an empty one costs an error in the log and
  // its field is left out.
  std::string ChallengeName, ChallengeResult, ChallengeResultExtra, EndReason;
  int LevelIndex = 0;
  std::string PeriodId, ProgressionId;
  int RefLevelIndex = 0;
};
BOOST_DESCRIBE_STRUCT(TervaskSpecialChallengeEnd, (),
                      (ChallengeName, ChallengeResult, ChallengeResultExtra, EndReason, LevelIndex, PeriodId,
                       ProgressionId, RefLevelIndex))

struct TervaskSpecialInAppPurchase {
  using Family = ITervaskEvent;
  std::string InAppPurchaseEventId;
  int LevelIndex = 0;
  std::string LocalCurrency, LocalPrice, ProductFamily, ProductId, ProductSubFamily;
  double PurchaseValue = 0;
  std::string Receipt, SignedReceipt, StoreId, TransactionId;
};
BOOST_DESCRIBE_STRUCT(TervaskSpecialInAppPurchase, (),
                      (InAppPurchaseEventId, LevelIndex, LocalCurrency, LocalPrice, ProductFamily, ProductId,
                       ProductSubFamily, PurchaseValue, Receipt, SignedReceipt, StoreId, TransactionId))

struct TervaskSpecialMatchStart {
  using Family = ITervaskEvent;
  std::string GameMode;
  int LevelDifficultyTier = 0, AttemptNumber = 0, LevelBadge = 0, LevelTimeSeconds = 0, CrownRush = 0;
  std::string ProgressionId;
  int LevelIndex = 0;
  std::int64_t UserEngagementTimeMs = 0;
  int RefLevelIndex = 0;
};
BOOST_DESCRIBE_STRUCT(TervaskSpecialMatchStart, (),
                      (GameMode, LevelDifficultyTier, AttemptNumber, LevelBadge, LevelTimeSeconds, CrownRush,
                       ProgressionId, LevelIndex, UserEngagementTimeMs, RefLevelIndex))

struct TervaskSpecialMatchEnd {
  using Family = ITervaskEvent;
  // Matches the record TervaskSpecial::Match, which has no "End" in its name.
  int AttemptNumber = 0;
  int Booster1Remaining = 0, Booster1Used = 0, Booster2Remaining = 0, Booster2Used = 0;
  int CoinRemaining = 0, CoinSpent = 0;
  int CollectablesCollected = 0, CollectablesNotCollected = 0;
  int ElapsedTime = 0;  // seconds
  std::string EndReason, GameMode;
  int LevelDifficultyTier = 0, LevelIndex = 0;
  int PowerUp1Remaining = 0, PowerUp1Used = 0, PowerUp2Remaining = 0, PowerUp2Used = 0;
  int PowerUp3Remaining = 0, PowerUp3Used = 0, PowerUp4Remaining = 0, PowerUp4Used = 0;
  std::string ProgressionId;
  int RefLevelIndex = 0;
  int RemainingTime = 0;  // seconds
  std::int64_t UserEngagementTimeMs = 0;
};
BOOST_DESCRIBE_STRUCT(TervaskSpecialMatchEnd, (),
                      (AttemptNumber, Booster1Remaining, Booster1Used, Booster2Remaining, Booster2Used,
                       CoinRemaining, CoinSpent, CollectablesCollected, CollectablesNotCollected, ElapsedTime,
                       EndReason, GameMode, LevelDifficultyTier, LevelIndex, PowerUp1Remaining, PowerUp1Used,
                       PowerUp2Remaining, PowerUp2Used, PowerUp3Remaining, PowerUp3Used, PowerUp4Remaining,
                       PowerUp4Used, ProgressionId, RefLevelIndex, RemainingTime, UserEngagementTimeMs))

}  // namespace EventService
