/*
 * Checks analytics events from the moment a field is set to the request body that goes out. Events
 * are queued on the client, either as records or by raising messages on a bus that an adapter
 * listens to; once a timer has run out they are sent, and the tests read them back from the
 * requests the network twin kept. Reading takes those requests away, so an expectation covers what
 * was sent since the previous read. Clock, device and bridge answers are changed along the way to
 * steer what the events contain.
 */
#include "Service.h"
#include "engine/base/Application.h"
#include "engine/base/Device.h"
#include "eventservice/integration/LwkTervaskAdapter.h"
#include "eventservice/records/ClientInit.h"
#include "eventservice/records/TervaskSpecial.h"
#include "eventservice/sessions/TervaskDefaults.h"
#include "platform/bridge/LocalBridge.h"

using namespace Engine;
using namespace EventService;
using namespace testing;

namespace {

constexpr const char* Autofill = "com.corvanto.ostrel.tervask.Autofill";

class RecordsTest : public ServiceTest {
 protected:
  // Waits until the newest request carries a client_init, then takes all requests and returns the
  // last event as text. Earlier events are dropped with it, so the caller goes on with an empty
  // list.
  std::string AwaitClientInit() {
    stage.WaitFor([&] {
      return !net.requests.empty() && net.requests.back().body.find("client_init") != std::string::npos;
    });
    const auto sent = Sent();
    // Nothing sent gives an empty text, which a caller's matcher can reject; back() on an empty
    // vector would be undefined.
    return sent.empty() ? "" : sent.back();
  }

  TervaskBus bus{false};
};

TEST_F(RecordsTest, FaultsOfFieldsAreLoggedAndTheEventGoesAllTheSame) {
  StartClient();
  TervaskSpecial::MatchStart record;
  record.LevelIndex = 1;
  // The second value wins and the overwriting is merely logged: the body below carries -2.
  record.LevelIndex = -2;
  record.CrownRush = 0;
  // 50 characters but 51 bytes in UTF-8. No complaint about it is expected, so the limit of 50
  // counts characters.
  record.GameMode = "é\"" + std::string(48, 'x');
  record.ProgressionId = std::string(51, 'y');
  // The message belongs to another event. Its empty text is refused and the earlier GameMode
  // stays, 3 is a Score that match_start doesn't know, and 5 is taken over as the engagement time.
  record.Take(TervaskGeneralMatchEnd{"", 3, 5});
  EXPECT_EQ(record.UserEngagementTimeMs.Value(), 5);
  record.Queue();
  Tick();

  EXPECT_THAT(net.requests.at(0).body,
              EndsWith(R"(,"crown_rush":0,"game_mode":"\u00e9\")" + std::string(48, 'x') +
                       R"(","level_index":-2,"progression_id":")" + std::string(51, 'y') +
                       R"(","user_engagement_time_ms":5}]}})"));
  for (const char* line : {"Field 'LevelIndex' was already set, overwriting",
                           "Field 'GameMode' is required, it cannot be set as empty string.",
                           "Field 'AttemptNumber' is required but wasn't set",
                           "Field 'Score' is unknown to the event 'match_start'",
                           "Field 'ProgressionId' is too big, maximum size is 50"}) {
    EXPECT_TRUE(stage.Logged(line)) << line;
  }
  // "too big" was already found above, so a sum of 1 means it was logged once and LevelBadge,
  // which is left unset, isn't mentioned.
  EXPECT_EQ(stage.CountLogged("too big") + stage.CountLogged("LevelBadge"), 1);
}

TEST_F(RecordsTest, ClientInitDescribesTheDevice) {
  Platform::LocalBridge::Instance().SetAnswer(Autofill, "isAdTrackingEnabled",
                                              R"({"adTrackingState":"enabled"})");
  Platform::LocalBridge::Instance().SetAnswer(Autofill, "getAdvertisingId", R"({"advertisingId":"ad-1"})");
  // 210 minutes behind is three and a half hours, expected below as GMT-03:30.
  stage.clock.localOffsetTicks = -210 * TimeSpan::TicksPerMinute;
  Device::Current().language = "tlh";
  StartClient();
  ClientInit().Queue();
  const std::string sent = AwaitClientInit();
  EXPECT_THAT(sent, AllOf(StartsWith(R"(client_init {"advertising_tracking_enabled":true,"bundle_id":"com.)"),
                          HasSubstr(R"("device_display_height":960,"device_display_width":540,)"
                                    R"("device_id":"ad-1","device_language":"--")"),
                          HasSubstr(R"("platform":"android","timezone":"GMT-03:30")")));
  // The line starts with the event's type, so parsing begins at the first brace.
  EXPECT_EQ(JsonValue::Parse(sent.substr(sent.find('{'))).AsObject().size(), 16u);
  EXPECT_EQ(TervaskDefaults::DeviceType(), "Phone");
  // The narrow side of 540 pixels now measures 540 / 0.9 = 600 dp, and the same screen counts as a
  // tablet.
  Device::Current().pixelsPerDp = 0.9f;
  EXPECT_EQ(TervaskDefaults::DeviceType(), "Tablet");
}

TEST_F(RecordsTest, ClientInitGoesWithoutAnIdThatNeverComes) {
  StartClient();
  Platform::LocalBridge::Instance().RemoveAnswer(Autofill, "getAdvertisingId");
  for (const auto platform : {Device::Platform::Android, Device::Platform::Ios}) {
    Device::Current().platform = platform;
    ClientInit().Queue();
    // Without an answer the key is left out altogether, not sent empty.
    EXPECT_THAT(AwaitClientInit(),
                AllOf(HasSubstr(R"("advertising_tracking_enabled":false)"), Not(HasSubstr("device_id"))));
  }
  EXPECT_EQ(Platform::LocalBridge::Instance().Requests(Autofill, "getAdvertisingId").size(), 3u);
}

TEST_F(RecordsTest, ASessionOutlastsTwoMinutesInTheBackground) {
  // StartClient isn't called here: building the adapter is enough for a client_init to go out.
  LwkTervaskAdapter adapter(bus, TestKeys);
  AwaitClientInit();
  const std::string first = client.SessionId();
  const auto leave = [&](double seconds) {
    Application::Current().SetPaused(true);
    stage.PassTime(seconds);
    Application::Current().SetPaused(false);
  };
  leave(1);
  Tick();
  // Drops what has gone out so far, so that the exact match further down sees just the new
  // session's start.
  Sent();
  leave(1);
  // This stretch is reported as 2 seconds and the 3.5 below as 4: halves go to the even neighbour.
  stage.PassTime(2.5);
  // 120 seconds away still keep the session, 121 end it.
  leave(120);
  EXPECT_EQ(client.SessionId(), first);
  stage.PassTime(3.5);
  leave(121);
  EXPECT_NE(client.SessionId(), first);
  // The new session's init goes out without waiting for the timer; the lengths of the closed
  // stretches need the Tick that follows.
  EXPECT_THAT(Sent(), ElementsAre(R"(init {"platform":"android"})"));
  Tick();
  EXPECT_THAT(Sent(), IsSupersetOf({R"(session {"session_length":5})", R"(session {"session_length":2})",
                                    R"(session {"session_length":4})"}));

  const std::string second = client.SessionId();
  stage.clock.asleep += 3600;  // with the game on the screen
  leave(1);
  EXPECT_EQ(client.SessionId(), second);
  Application::Current().SetPaused(true);
  // Sleep during a pause counts as time away, so 121 seconds change the session, while the hour
  // asleep on the screen changed neither the id nor the reported length.
  stage.clock.asleep += 121;
  Application::Current().SetPaused(false);
  EXPECT_NE(client.SessionId(), second);
  Tick();
  EXPECT_THAT(Sent(), testing::Contains(R"(session {"session_length":5})")) << "without the hour asleep";
}

TEST_F(RecordsTest, TheSpecialAdapterTakesItsOwnMessagesAndTheAttribution) {
  LwkTervaskAdapter adapter(bus, TestKeys);
  AwaitClientInit();
  bus.Raise(TervaskGeneralMatchStart{"ignored", 1});
  bus.Raise(TervaskGeneralAttribution{"net", ""});
  bus.Raise(TervaskSpecialAdRevenue{"Banner", 3, "USD", "20", "net", 9});
  bus.Raise(TervaskSpecialRewardedVideo{3, "net", "revive", 5});
  bus.Raise(TervaskSpecialChallengeStart{1, "Race", 3, "p", "base", 2});
  bus.Raise(TervaskSpecialChallengeEnd{"Race", "won", "1st", "done", 3, "p", "base", 2});
  bus.Raise(
      TervaskSpecialInAppPurchase{"e", 3, "EUR", "1.5", "pack", "id", "sub", 1.5, "r", "sr", "store", "t"});
  Tick();
  // The lines come in alphabetical order of their types, not in the order raised: challenge_end
  // stands before challenge_start. The general match start leaves no line, and the empty second
  // member of the attribution is left out.
  EXPECT_THAT(
      Sent(),
      ElementsAre(
          R"(ad_revenue {"ad_type":"Banner","level_index":3,"local_currency":"USD","micros_value":"20",)"
          R"("network":"net","user_engagement_time_ms":9})",
          R"(challenge_end {"challenge_name":"Race","challenge_result":"won","challenge_result_extra":"1st",)"
          R"("end_reason":"done","level_index":3,"period_id":"p","progression_id":"base","ref_level_index":2})",
          R"(challenge_start {"attempt_number":1,"challenge_name":"Race","level_index":3,"period_id":"p",)"
          R"("progression_id":"base","ref_level_index":2})",
          R"(in_app_purchase {"in_app_purchase_event_id":"e","level_index":3,"local_currency":"EUR",)"
          R"("local_price":"1.5","product_family":"pack","product_id":"id","product_sub_family":"sub",)"
          R"("purchase_value":1.5,"receipt":"r","signed_receipt":"sr","store_id":"store","transaction_id":"t"})",
          R"(rewarded_video {"level_index":3,"network":"net","placement_name":"revive","value":5})",
          R"(ua_tracker {"network":"net"})"));
}

}  // namespace
