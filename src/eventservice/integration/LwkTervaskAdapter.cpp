#include "eventservice/integration/LwkTervaskAdapter.h"

#include "engine/base/Device.h"
#include "engine/base/Run.h"
#include "eventservice/integration/EngagementClock.h"
#include "eventservice/integration/SharedFields.h"
#include "eventservice/records/ClientInit.h"
#include "eventservice/records/TervaskSpecial.h"
#include "eventservice/sessions/TervaskBusinessLayer.h"

namespace EventService {

namespace {

class SpecialDelegate final : public ITervaskBusinessLayerDelegate {
 public:
  void ReportInitEvent() override { TervaskSpecial::Init().Queue(); }
  void ReportClientInitEvent() override { ClientInit().Queue(); }
  void ReportMatchEvent(const std::string&, std::int64_t, double) override {}  // the bus tells of matches
  void ReportSessionEvent(std::int64_t durationInSeconds) override {
    TervaskSpecial::Session record;
    record.SessionLength = durationInSeconds;
    record.Queue();
  }
};

}  // namespace

LwkTervaskAdapter::LwkTervaskAdapter(TervaskBus& mediator, EnvironmentProperties keys) {
  TervaskBusinessLayer::Instance().Setup(std::move(keys), std::make_shared<SpecialDelegate>(),
                                         Engine::Device::Current().uniqueIdentifier);
  mediator.SubscribeFrom<ITervaskSpecialAdapter>(this);
}

std::int64_t LwkTervaskAdapter::GetAndUpdateUserEngagementTime() {
  static Engine::RunLocal<EngagementClock> clock;
  return clock->GetAndUpdate();
}

void LwkTervaskAdapter::HandleClientInitExtended(const TervaskGeneralClientInitExtended& message) {
  QueueAbTest(message);
}

void LwkTervaskAdapter::HandleInAppPurchase(const TervaskSpecialInAppPurchase& message) {
  QueuePurchase<TervaskSpecial::InAppPurchase>(message, message.LevelIndex);
}

void LwkTervaskAdapter::HandleRewardedVideo(const TervaskSpecialRewardedVideo& message) {
  TervaskSpecial::RewardedVideo record;
  record.LevelIndex = message.LevelIndex;
  record.Network = message.Network;
  record.PlacementName = message.PlacementName;
  record.Value = message.Value;
  record.Queue();
}

void LwkTervaskAdapter::HandleAttribution(const TervaskGeneralAttribution& message) {
  TervaskSpecial::UaTracker record;
  record.Network = message.Network;
  record.Campaign = message.Campaign;
  record.Queue();
}

void LwkTervaskAdapter::HandleAdRevenue(const TervaskSpecialAdRevenue& message) {
  TervaskSpecial::AdRevenue record;
  record.AdType = message.AdType;
  record.LevelIndex = message.LevelIndex;
  record.LocalCurrency = message.LocalCurrency;
  record.MicrosValue = message.MicrosValue;
  record.Network = message.Network;
  record.UserEngagementTimeMs = message.UserEngagementTimeMs;
  record.Queue();
}

void LwkTervaskAdapter::HandleMatchStart(const TervaskSpecialMatchStart& message) {
  TervaskSpecial::MatchStart record;
  record.AttemptNumber = message.AttemptNumber;
  record.CrownRush = message.CrownRush;
  record.GameMode = message.GameMode;
  record.LevelBadge = message.LevelBadge;
  record.LevelDifficultyTier = message.LevelDifficultyTier;
  record.LevelIndex = message.LevelIndex;
  record.LevelTimeSeconds = message.LevelTimeSeconds;
  record.ProgressionId = message.ProgressionId;
  record.RefLevelIndex = message.RefLevelIndex;
  record.UserEngagementTimeMs = message.UserEngagementTimeMs;
  record.Queue();
}

void LwkTervaskAdapter::HandleMatchEnd(const TervaskSpecialMatchEnd& message) {
  TervaskSpecial::Match record;
  record.AttemptNumber = message.AttemptNumber;
  record.Booster1Remaining = message.Booster1Remaining;
  record.Booster1Used = message.Booster1Used;
  record.Booster2Remaining = message.Booster2Remaining;
  record.Booster2Used = message.Booster2Used;
  record.CoinRemaining = message.CoinRemaining;
  record.CoinSpent = message.CoinSpent;
  record.CollectablesCollected = message.CollectablesCollected;
  record.CollectablesNotCollected = message.CollectablesNotCollected;
  record.ElapsedTime = message.ElapsedTime;
  record.EndReason = message.EndReason;
  record.GameMode = message.GameMode;
  record.LevelDifficultyTier = message.LevelDifficultyTier;
  record.LevelIndex = message.LevelIndex;
  record.PowerUp1Remaining = message.PowerUp1Remaining;
  record.PowerUp1Used = message.PowerUp1Used;
  record.PowerUp2Remaining = message.PowerUp2Remaining;
  record.PowerUp2Used = message.PowerUp2Used;
  record.PowerUp3Remaining = message.PowerUp3Remaining;
  record.PowerUp3Used = message.PowerUp3Used;
  record.PowerUp4Remaining = message.PowerUp4Remaining;
  record.PowerUp4Used = message.PowerUp4Used;
  record.ProgressionId = message.ProgressionId;
  record.RefLevelIndex = message.RefLevelIndex;
  record.RemainingTime = message.RemainingTime;
  record.UserEngagementTimeMs = message.UserEngagementTimeMs;
  record.Queue();
}

void LwkTervaskAdapter::HandleChallengeStart(const TervaskSpecialChallengeStart& message) {
  TervaskSpecial::ChallengeStart record;
  record.AttemptNumber = message.AttemptNumber;
  record.ChallengeName = message.ChallengeName;
  record.LevelIndex = message.LevelIndex;
  record.PeriodId = message.PeriodId;
  record.ProgressionId = message.ProgressionId;
  record.RefLevelIndex = message.RefLevelIndex;
  record.Queue();
}

void LwkTervaskAdapter::HandleChallengeEnd(const TervaskSpecialChallengeEnd& message) {
  TervaskSpecial::ChallengeEnd record;
  record.ChallengeName = message.ChallengeName;
  record.ChallengeResult = message.ChallengeResult;
  record.ChallengeResultExtra = message.ChallengeResultExtra;
  record.EndReason = message.EndReason;
  record.LevelIndex = message.LevelIndex;
  record.PeriodId = message.PeriodId;
  record.ProgressionId = message.ProgressionId;
  record.RefLevelIndex = message.RefLevelIndex;
  record.Queue();
}

}  // namespace EventService
