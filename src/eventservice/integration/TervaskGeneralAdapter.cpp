/*
 * Turns the general messages of the bus into TervaskGeneral records and queues them. As these
 * messages carry no level, the adapter asks a function given to it for the number of finished
 * rounds and puts that into the purchase, match and session records. Sessions and init do not come
 * over the bus but from the business layer, through a delegate that the constructor hands over
 * before it subscribes.
 */
#include "eventservice/integration/TervaskGeneralAdapter.h"

#include <cmath>
#include <limits>

#include "engine/base/Device.h"
#include "eventservice/integration/SharedFields.h"
#include "eventservice/records/ClientInit.h"
#include "eventservice/records/TervaskGeneral.h"
#include "eventservice/sessions/TervaskBusinessLayer.h"
#include "framework/native/Native.h"

namespace EventService {

namespace {

// Converting an infinite float to int is undefined in C++, so infinity of either sign becomes the
// smallest int. A finite count, such as 12, goes through ToWhole.
int LevelIndexFrom(const std::function<float()>& getTotalEndGame) {
  const float rounds = getTotalEndGame();
  return std::isinf(rounds) ? std::numeric_limits<int>::min() : Engine::ToWhole(rounds);
}

// Like QueueAs, for records with a LevelIndex. It is set after Take, so it stands whatever Take
// has copied.
template <class Record, class Message>
void QueueWithLevelIndex(const Message& message, int levelIndex) {
  Record record;
  record.Take(message);
  record.LevelIndex = levelIndex;
  record.Queue();
}

// Keeps its own copy of the function, so it does not depend on the adapter's lifetime.
class GeneralDelegate final : public ITervaskBusinessLayerDelegate {
 public:
  explicit GeneralDelegate(std::function<float()> getTotalEndGame)
      : _getTotalEndGame(std::move(getTotalEndGame)) {}

  void ReportInitEvent() override {
    TervaskGeneral::Init record;
    record.Country = Quillon::Native::CountryCode();
    record.Queue();
  }
  void ReportClientInitEvent() override { ClientInit().Queue(); }
  void ReportMatchEvent(const std::string&, std::int64_t, double) override {}  // the bus tells of matches
  void ReportSessionEvent(std::int64_t durationInSeconds) override {
    TervaskGeneral::Session record;
    record.SessionLength = durationInSeconds;
    // Asked for when the session is reported, so it is the level at that moment and not the one at
    // the start.
    record.LevelIndex = LevelIndexFrom(_getTotalEndGame);
    record.Queue();
  }

 private:
  std::function<float()> _getTotalEndGame;
};

}  // namespace

TervaskGeneralAdapter::TervaskGeneralAdapter(TervaskBus& mediator, std::function<float()> getTotalEndGame,
                                             EnvironmentProperties keys)
    : _getTotalEndGame(std::move(getTotalEndGame)) {
  // Uses the member, since the parameter of nearly the same name was moved from in the initializer
  // list.
  TervaskBusinessLayer::Instance().Setup(std::move(keys), std::make_shared<GeneralDelegate>(_getTotalEndGame),
                                         Engine::Device::Current().uniqueIdentifier);
  mediator.SubscribeFrom<ITervaskGeneralAdapter>(this);
}

void TervaskGeneralAdapter::HandleClientInitExtended(const TervaskGeneralClientInitExtended& message) {
  QueueAbTest(message);
}

void TervaskGeneralAdapter::HandleInAppPurchase(const TervaskGeneralInAppPurchase& message) {
  QueueWithLevelIndex<TervaskGeneral::InAppPurchase>(message, LevelIndexFrom(_getTotalEndGame));
}

void TervaskGeneralAdapter::HandleRewardedVideo(const TervaskGeneralRewardedVideo& message) {
  QueueAs<TervaskGeneral::RewardedVideo>(message);
}

void TervaskGeneralAdapter::HandleInterstitial(const TervaskGeneralInterstitial& message) {
  QueueAs<TervaskGeneral::Interstitial>(message);
}

// Filled by hand because the names differ: the message's Network is the record's MediaSource.
void TervaskGeneralAdapter::HandleAttribution(const TervaskGeneralAttribution& message) {
  TervaskGeneral::Attribution record;
  record.Campaign = message.Campaign;
  record.MediaSource = message.Network;
  record.Queue();
}

void TervaskGeneralAdapter::HandleAdRevenue(const TervaskGeneralAdRevenue& message) {
  QueueAs<TervaskGeneral::AdRevenue>(message);
}

void TervaskGeneralAdapter::HandleMatchStart(const TervaskGeneralMatchStart& message) {
  QueueWithLevelIndex<TervaskGeneral::MatchStart>(message, LevelIndexFrom(_getTotalEndGame));
}

// The level is read while the message is handled, so it depends on whether the finished round has
// been counted by then.
void TervaskGeneralAdapter::HandleMatchEnd(const TervaskGeneralMatchEnd& message) {
  QueueWithLevelIndex<TervaskGeneral::Match>(message, LevelIndexFrom(_getTotalEndGame));
}

}  // namespace EventService
