/*
 * Turns the special messages of the bus into TervaskSpecial records and queues them. The
 * constructor sets up the business layer with a delegate, which queues the records for init and
 * sessions, and then subscribes to the bus for everything else. Nearly every handler goes through
 * QueueAs, where a new record takes its fields from the message, so the choice of record type is
 * all that a handler decides.
 */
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

// Has no state of its own: each report becomes a new record that is queued at once.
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
  // Setup comes before the subscription, so the layer is ready when the first message is handled.
  TervaskBusinessLayer::Instance().Setup(std::move(keys), std::make_shared<SpecialDelegate>(),
                                         Engine::Device::Current().uniqueIdentifier);
  // The bus is given this object's address, so the adapter has to live as long as messages can be
  // delivered.
  mediator.SubscribeFrom<ITervaskSpecialAdapter>(this);
}

std::int64_t LwkTervaskAdapter::GetAndUpdateUserEngagementTime() {
  // One clock serves all callers, and each reading restarts it: calls at 0, 300 and 500 ms return
  // 0, 300 and 200.
  static Engine::RunLocal<EngagementClock> clock;
  return clock->GetAndUpdate();
}

void LwkTervaskAdapter::HandleClientInitExtended(const TervaskGeneralClientInitExtended& message) {
  QueueAbTest(message);
}

void LwkTervaskAdapter::HandleInAppPurchase(const TervaskSpecialInAppPurchase& message) {
  QueueAs<TervaskSpecial::InAppPurchase>(message);
}

void LwkTervaskAdapter::HandleRewardedVideo(const TervaskSpecialRewardedVideo& message) {
  QueueAs<TervaskSpecial::RewardedVideo>(message);
}

// The shared attribution message becomes a UaTracker record here, while the general adapter fills
// an Attribution record from it.
void LwkTervaskAdapter::HandleAttribution(const TervaskGeneralAttribution& message) {
  QueueAs<TervaskSpecial::UaTracker>(message);
}

void LwkTervaskAdapter::HandleAdRevenue(const TervaskSpecialAdRevenue& message) {
  QueueAs<TervaskSpecial::AdRevenue>(message);
}

void LwkTervaskAdapter::HandleMatchStart(const TervaskSpecialMatchStart& message) {
  QueueAs<TervaskSpecial::MatchStart>(message);
}

void LwkTervaskAdapter::HandleMatchEnd(const TervaskSpecialMatchEnd& message) {
  QueueAs<TervaskSpecial::Match>(message);
}

void LwkTervaskAdapter::HandleChallengeStart(const TervaskSpecialChallengeStart& message) {
  QueueAs<TervaskSpecial::ChallengeStart>(message);
}

void LwkTervaskAdapter::HandleChallengeEnd(const TervaskSpecialChallengeEnd& message) {
  QueueAs<TervaskSpecial::ChallengeEnd>(message);
}

}  // namespace EventService
