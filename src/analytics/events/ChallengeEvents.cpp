/*
 * Reports blocked levels, challenges, the monthly pass and the welcome back reward, each as one
 * sampled event in the game group. The methods hold no state: callers supply periods, attempts and
 * results, while level positions come from Progress at the moment of sending. The start and the
 * end of a challenge both carry the period, attempt and challenge name, so callers need to pass
 * equal values to both if the two events are to be matched.
 */
#include "analytics/Analytics.h"
#include "analytics/events/Progress.h"

namespace Analytics {

// Both indexes go as text, so level 12 is sent as "12"; without a DataManager, Progress makes both
// "0".
void Analytics::SendLevelBlockedEvent() {
  SendOrCacheSampledEvent(groupGame, EventLevelBlocked,
                          {{ParamLevelIndex, std::to_string(Progress::GlobalLevelIndex())},
                           {ParamRefLevelIndex, std::to_string(Progress::LevelIndexInProgression())}});
}

void Analytics::SendChallengeStartEvent(Text periodId, Text attemptNumber, Text challengeName,
                                        const Parameters& startChallengeExtraParameters) {
  Parameters parameters{{ParamLevelIndex, std::to_string(Progress::GlobalLevelIndex())},
                        {ParamPeriodId, periodId},
                        {ParamAttemptNumber, attemptNumber},
                        {ParamChallengeName, challengeName}};
  Append(parameters, startChallengeExtraParameters);
  // The list was built for this one call, so it is moved, not copied, and must not be read
  // afterwards.
  SendOrCacheSampledEvent(groupGame, EventChallengeStart, std::move(parameters));
}

// The level index is read afresh here, so it differs from the one in the start event if the player
// has moved on during the challenge.
void Analytics::SendChallengeEndEvent(Text periodId, Text attemptNumber, Text challengeName,
                                      Text challengeResult, Text challengeResultExtra, Text endReason,
                                      const Parameters& endChallengeExtraParameters) {
  Parameters parameters{{ParamLevelIndex, std::to_string(Progress::GlobalLevelIndex())},
                        {ParamPeriodId, periodId},
                        {ParamAttemptNumber, attemptNumber},
                        {ParamChallengeName, challengeName},
                        {ParamChallengeResult, challengeResult},
                        {ParamChallengeResultExtra, challengeResultExtra},
                        {ParamEndReason, endReason}};
  Append(parameters, endChallengeExtraParameters);
  SendOrCacheSampledEvent(groupGame, EventChallengeEnd, std::move(parameters));
}

void Analytics::SendMonthlyPassStartEvent(Text periodId) {
  SendOrCacheSampledEvent(groupGame, EventMonthlyPassStart, {{ParamPeriodId, periodId}});
}

// The tier stays a number, unlike the level indexes above, which become text.
void Analytics::SendMonthlyPassClaimEvent(Text periodId, int tier, Text type) {
  SendOrCacheSampledEvent(groupGame, EventMonthlyPassClaim,
                          {{ParamPeriodId, periodId}, {ParamTier, tier}, {ParamType, type}});
}

void Analytics::SendMonthlyPassEndEvent(Text periodId, int tier, int totalStars, Text reason,
                                        int claimNormalCount, int claimVipCount) {
  SendOrCacheSampledEvent(groupGame, EventMonthlyPassEnd,
                          {{ParamPeriodId, periodId},
                           {ParamTier, tier},
                           {ParamStars, totalStars},
                           {ParamReason, reason},
                           {ParamClaimNormalCount, claimNormalCount},
                           {ParamClaimVipCount, claimVipCount}});
}

void Analytics::SendWelcomeBackClaimEvent(int claimCount) {
  SendOrCacheSampledEvent(groupGame, EventWelcomeBackClaim, {{ParamClaimCount, claimCount}});
}

}  // namespace Analytics
