/*
 * Builds the special messages of the Tervask event service from plain arguments and raises them at
 * once. Each method fills one message, adding what the caller doesn't supply, such as the
 * progression id or the engagement time. Only the method for advertisement revenue leads to a
 * second message, through the one for rewarded videos.
 */
#include "ads/RewardedVideoManager.h"
#include "analytics/Analytics.h"
#include "analytics/events/Progress.h"
#include "engine/base/EnumName.h"
#include "engine/values/Format.h"
#include "eventservice/integration/LwkTervaskAdapter.h"
#include "eventservice/integration/TervaskSpecialMessages.h"

namespace Analytics {

using EventService::RaiseTervaskMessage;

// A rewarded video gives two messages, first the revenue and then the video itself. Other types of
// advertisement end after the first.
void Analytics::TervaskAdRevenueEvent(Quillon::QZAdType adType, int levelIndex, Text localCurrency,
                                      double microsValue, Text network) {
  // The amount is sent as text, and the invariant culture keeps its decimal separator independent
  // of the player's language.
  RaiseTervaskMessage(EventService::TervaskSpecialAdRevenue{
      Engine::EnumName(adType), levelIndex, localCurrency,
      Engine::Text::Of(microsValue, "", Engine::Culture::Invariant()), network,
      EventService::LwkTervaskAdapter::GetAndUpdateUserEngagementTime()});
  if (adType != Quillon::QZAdType::RewardedVideo) return;
  TervaskRewardedVideoEvent(levelIndex, network, Ads::RewardedVideoManager::Origin(), microsValue);
}

void Analytics::TervaskRewardedVideoEvent(int levelIndex, Text network, Text placementName, double value) {
  // The value must come in micros, since the scaling happens here. If the factor is one millionth,
  // 2500 micros become 0.0025 and, times 1000, 2.5.
  RaiseTervaskMessage(EventService::TervaskSpecialRewardedVideo{levelIndex, network, placementName,
                                                                value * MicroDollarsToDollars * 1000});
}

void Analytics::TervaskChallengeStartEvent(int attemptNumber, Text challengeName, int levelIndex,
                                           Text periodId, int refLevelIndex) {
  // The progression id is read at the moment of raising, here and at the challenge's end, so the
  // two can differ if it changes in between.
  RaiseTervaskMessage(EventService::TervaskSpecialChallengeStart{
      attemptNumber, challengeName, levelIndex, periodId, Progress::ProgressionId(), refLevelIndex});
}

void Analytics::TervaskChallengeEndEvent(Text challengeName, Text challengeResult, Text challengeResultExtra,
                                         Text endReason, int levelIndex, Text periodId, int refLevelIndex) {
  // An empty extra result is sent as "n/a"; the other texts pass unchanged.
  RaiseTervaskMessage(EventService::TervaskSpecialChallengeEnd{
      challengeName, challengeResult, challengeResultExtra.empty() ? "n/a" : challengeResultExtra, endReason,
      levelIndex, periodId, Progress::ProgressionId(), refLevelIndex});
}

void Analytics::TervaskInAppPurchaseEvent(Text inAppPurchaseEventId, int levelIndex, Text localCurrency,
                                          Text localPrice, Text productFamily, Text productId,
                                          Text productSubFamily, Text receipt, double purchaseValue,
                                          Text signedReceipt, Text storeId, Text transactionId) {
  // The fields are filled by position, and the message takes the purchase value before the
  // receipt, the reverse of this method's parameters. Two neighbouring texts in the wrong order
  // would still compile.
  RaiseTervaskMessage(EventService::TervaskSpecialInAppPurchase{
      inAppPurchaseEventId, levelIndex, localCurrency, localPrice, productFamily, productId, productSubFamily,
      purchaseValue, receipt, signedReceipt, storeId, transactionId});
}

}  // namespace Analytics
