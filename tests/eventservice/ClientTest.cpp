/*
 * Drives the event client from queueing to the server's answer, with a clock, a network and files
 * that the tests control through the ServiceTest fixture. Events wait in a queue, go out as signed
 * JSON packages at a pace of five seconds, and then leave the queue or go again, depending on the
 * answer. StartClient must come before queueing, or the event is refused. A test usually sets the
 * answer first, lets time pass with Tick or stage.Frame, and then looks at Sent, net.requests, the
 * log or the saved queue.
 */
#include <fmt/format.h>

#include "Service.h"
#include "core/corelib/EventDispatcher.h"
#include "engine/storage/Files.h"
#include "eventservice/client/RequestBody.h"
#include "eventservice/content/UserProperty.h"
#include "eventservice/integration/LwkTervaskAdapter.h"
#include "eventservice/metrics/TervaskDatadogReporter.h"

using namespace Engine;
using namespace EventService;
using namespace testing;

namespace {

using ClientTest = ServiceTest;

std::string QueueFile() {
  return Files::Join(Files::PersistentFolder(), EventQueue::FileName);
}

auto& CoreDispatcher() {
  return Corvanto::Core::EventDispatcher<>::GlobalInstance();
}

// Nothing goes at 4.5 seconds, and the package goes at 1 + 3.5 + 0.5 = 5. Times are in
// milliseconds, and event_age is the time of sending less that of queueing: 63907963205000 -
// 63907963201000 = 4000 for the second match. Types are sorted by name, so match stands before the
// session queued earlier, while events of one type keep their order.
TEST_F(ClientTest, APackageIsSortedStampedAndSigned) {
  StartClient();
  client.Queue("session", "{ }");
  client.Queue("match", R"({"n":1})");
  stage.Frame(1);
  client.Queue("match", R"( {"n":2})");
  stage.Frame(3.5);
  EXPECT_THAT(net.requests, IsEmpty());
  stage.Frame(0.5);

  ASSERT_EQ(net.requests.size(), 1u);
  const HttpRequest& request = net.requests[0];
  EXPECT_EQ(request.url, "https://api-0123.events.test");
  // The service's fields come before the event's own. An empty object must leave no comma behind
  // event_age, and the blank in front of {"n":2} must not reach the body.
  EXPECT_EQ(
      request.body,
      R"({"global_parameters":{"timestamp":63907963205000,"user_id":"ada","session_id":"s1"},"events":{)"
      R"("match":[{"timestamp":63907963200000,"event_age":5000,"n":1},)"
      R"({"timestamp":63907963201000,"event_age":4000,"n":2}],)"
      R"("session":[{"timestamp":63907963200000,"event_age":5000}]}})");
  EXPECT_THAT(request.headers, ElementsAre(Pair("Accept", "application/json"), Pair("apikey", "api-0123"),
                                           Pair("checksum", Checksum(request.body, "hmac-4567")),
                                           Pair("Content-Type", "text/plain; charset=utf-8")));
}

TEST_F(ClientTest, AClockThatIsSetBackMakesNoTimeNegative) {
  StartClient();
  LwkTervaskAdapter::GetAndUpdateUserEngagementTime();
  client.Queue("match", "{}");
  // The moment of queueing now lies a day in the future. Plain subtraction would give an age of
  // -86400000 milliseconds, but it is held at 0.
  stage.clock.utcTicks -= TimeSpan::TicksPerDay;
  EXPECT_EQ(LwkTervaskAdapter::GetAndUpdateUserEngagementTime(), 0);
  Tick();
  EXPECT_THAT(net.requests.at(0).body, HasSubstr(R"("event_age":0})"));
}

// The init event goes at once, without a Tick and ahead of the 26 that wait. Those go as 20, 5 and
// 1: the first package is full, and the second stops where the session changes, since session_id
// stands once for the whole package. The falling counts also show that Sent forgets what it has
// returned.
TEST_F(ClientTest, ATickSendsUpToTwentyEventsOfOneSession) {
  StartClient();
  for (int i = 0; i < 25; ++i)
    client.Queue("match", "{}");
  client.SetSessionId("s2");
  client.Queue("match", "{}");
  client.Queue("init", "{}");
  EXPECT_THAT(Sent(), ElementsAre("init {}"));
  for (std::size_t count : {20, 5, 1, 0}) {
    Tick();
    EXPECT_EQ(Sent().size(), count);
  }
}

// An answer can settle a package even if it is a redirect, a refusal or not JSON; sending it again
// would not help. A 503 or no answer at all keeps the events for another try.
TEST_F(ClientTest, TheAnswerDecidesWhetherAPackageGoesAgain) {
  using enum TransmitResponseError;
  const struct {
    HttpResponse answer;
    TransmitResponseError told;
    bool goesAgain;
    const char* logged;
  } cases[] = {
      {{200, "{}"}, None, false, "Dispatched tervask response for 1 client events with 0 server contents"},
      {{200, "fine"}, FailedToParseResponseFromServer, false, "during ProcessServerResponse"},
      {{302}, FailedToTransmit, false, "unexpected status code:302"},
      {{400, "no"}, InvalidRequest, false, "error status code:400"},
      {{503}, FailedToTransmit, true, "Unable to reach Tervask server"},
      {{.error = HttpError::NoConnection}, FailedToTransmit, true, "Unable to reach Tervask server"},
      {{.error = HttpError::TimedOut}, FailedToTransmit, true, "Exception caught during event transmission"},
  };
  stage.Allow("Request rejection response from server: no.");
  StartClient();
  for (const auto& [answer, told, goesAgain, logged] : cases) {
    SCOPED_TRACE(logged);
    net.answers["https://"] = answer;
    // A list, so that a callback that is called twice or not at all fails the test too.
    std::vector<TransmitResponseError> heard;
    client.TransmitWithResponse("match", "{}", [&](const TransmitResponse& r) { heard.push_back(r.error); });
    stage.Frames(2);
    EXPECT_THAT(heard, ElementsAre(told));
    EXPECT_TRUE(stage.Logged(logged));
    // From here the server takes what comes. A repeated event shows up in this Tick, making two
    // with the first try, and is not left over for the next case.
    Answer(200, "{}");
    Tick();
    EXPECT_EQ(Sent().size(), goesAgain ? 2u : 1u);
  }
}

// The callback is told of the failure, yet its event is not dropped: it waits with client_init and
// goes in the same package. Both were queued under the placeholder id but leave under "ada", so
// the id is filled in later.
TEST_F(ClientTest, NothingLeavesUntilTheUserIsKnown) {
  StartClient(Tervask::PendingUserIdTag);
  client.Queue("client_init", "{}");
  TransmitResponse told;
  client.TransmitWithResponse("match", "{}", [&](const TransmitResponse& r) { told = r; });
  Tick();
  EXPECT_EQ(told.error, TransmitResponseError::FailedToTransmitPendingUserId);
  EXPECT_THAT(net.requests, IsEmpty());

  client.SetUserId("ada");
  Tick();
  ASSERT_EQ(net.requests.size(), 1u);
  EXPECT_THAT(net.requests[0].body, HasSubstr(R"("user_id":"ada")"));
  EXPECT_THAT(Sent(), ElementsAre("client_init {}", "match {}"));
}

// The purchase and MostWaiting matches are one event too many. The purchase is the oldest but is
// spared, so the match with n = 1 goes instead and n = 2 leads the matches. The pending user id
// keeps the queue from emptying meanwhile.
TEST_F(ClientTest, WhenTooManyWaitTheOldestGoButNoPurchase) {
  StartClient(Tervask::PendingUserIdTag);
  client.Queue("in_app_purchase", "{}");
  for (std::size_t i = 1; i <= EventQueue::MostWaiting; ++i)
    client.Queue("match", fmt::format(R"({{"n":{}}})", i));
  client.SetUserId("ada");
  Tick();
  const auto first = Sent();
  EXPECT_THAT(std::vector(first.begin(), first.begin() + 2),
              ElementsAre("in_app_purchase {}", R"(match {"n":2})"));
}

TEST_F(ClientTest, WhatIsNoEventIsRefusedAndTheDispatchersEventsAreTaken) {
  client.Start();
  EXPECT_TRUE(stage.Logged("Tervask not initialized, cannot start"));
  EXPECT_FALSE(client.Queue("match", "{}"));
  EXPECT_TRUE(stage.Logged("Failed to create event match. Api key was not set"));
  StartClient();
  EXPECT_FALSE(client.Queue("match", "[]"));
  EXPECT_TRUE(stage.Logged("does not contain a JSON object") && stage.Logged("! Queue failed"));
  // The last argument is a percentage; 0 and 100 are the values that leave nothing to chance.
  EXPECT_FALSE(client.MaybeQueue("never", "{}", 0));
  EXPECT_TRUE(client.MaybeQueue("always", "{}", 100));
  CoreDispatcher().Publish("analytics_event", {JsonValue::Parse(R"({"event_name":"ad","payload":{"n":1}})")});
  CoreDispatcher().Publish("analytics_event", {JsonValue::Parse(R"({"payload":{}})")});
  EXPECT_TRUE(stage.Logged("The event type is null or empty!"));
  Tick();
  // The order is that of the type names: "always" was queued before "ad".
  EXPECT_THAT(Sent(), ElementsAre(R"(ad {"n":1})", "always {}"));
}

// Of six records the first and the last are good. Between them are one with missing fields, a bare
// number and two whose inner JSON breaks off. The first brings its own keys and the last takes the
// current ones. Events with different keys cannot share a package, hence two Ticks, and the file
// must outlast the first.
TEST_F(ClientTest, ADamagedSavedRecordCostsOnlyItselfAndTheFileGoesWithItsLastEvent) {
  Files::WriteAtomically(QueueFile(), R"([
      {"globalParametersJson":"{}","type":"a","json":"{}","timeCreated":1,"apiKey":"old-api","hmacKey":"old-hmac"},
      {"type":"lost"}, 7, {"globalParametersJson":"{","type":"lost","json":"{}","timeCreated":1},
      {"globalParametersJson":"{}","type":"lost","json":"{\"a\":","timeCreated":1},
      {"globalParametersJson":"{}","type":"b","json":"{}","timeCreated":1}])");
  StartClient();
  EXPECT_TRUE(stage.Logged("Error deserializing events"));
  Tick();
  EXPECT_TRUE(Files::Exists(QueueFile()));
  Tick();
  EXPECT_FALSE(Files::Exists(QueueFile()));
  EXPECT_THAT(net.requests, ElementsAre(Field(&HttpRequest::url, HasSubstr("old-api")),
                                        Field(&HttpRequest::url, HasSubstr("api-0123"))));
  EXPECT_THAT(Sent(), ElementsAre("a {}", "b {}"));
}

TEST_F(ClientTest, APackageOnItsWayIsSavedUntilItIsTaken) {
  StartClient();
  client.Queue("flying", "{}");
  // The package is sent, but its answer has not been taken. Stop must therefore save this event
  // too, or it would be lost if the server never got it.
  stage.Frame(5);
  client.Stop();
  client.Queue("late", "{}");
  EXPECT_THAT(Files::ReadAll(QueueFile()),
              AllOf(StartsWith(R"([{"globalParametersJson":"{\"user_id\":\"ada\",\"session_id\":\"s1\"}",)"
                               R"("type":"flying","json":"{}","timeCreated":639079632000000000},)"),
                    HasSubstr("late")));
  // The answer still counts after Stop and takes the event out of the file. Otherwise the next
  // Start would send it a second time.
  Tick();
  EXPECT_THAT(Files::ReadAll(QueueFile()), AllOf(Not(HasSubstr("flying")), HasSubstr("late")));
  client.Start();
  Tick();
  Tick();
  EXPECT_THAT(Sent(), ElementsAre("flying {}", "late {}"));
}

// The host name contains the api key, so even the network's own error text can give it away. The
// receipt is JSON within a JSON string, and its escaped quotes must not end the hidden part early.
TEST_F(ClientTest, KeysAndReceiptsStayOutOfTheLog) {
  net.answers["https://"] = {.error = HttpError::Certificate, .errorText = "not for api-0123.events.test"};
  StartClient();
  client.Queue("in_app_purchase",
               R"({"receipt":"{\"t\":\"TOKEN\"}","signed_receipt":"TOKEN","store_id":"x"})");
  Tick();
  EXPECT_THAT(net.requests.at(0).body, HasSubstr("TOKEN"));
  EXPECT_TRUE(stage.Logged(R"x("signed_receipt":"(hidden)","store_id":"x"}]}}. For more information)x"));
  for (const LogEntry& entry : Log::Current().Entries()) {
    EXPECT_THAT(entry.text, Not(ContainsRegex("TOKEN|api-0123|hmac-4567")));
  }
}

TEST_F(ClientTest, UserPropertiesAreKeptAnnouncedAndTakenBack) {
  const std::string file = Files::Join(Files::PersistentFolder(), ServerContentPersistence::FileName);
  Files::WriteAtomically(file, R"({"ada":[{"type":"user_property","name":"old","value":"1"}]})");
  std::vector<std::string> heard;
  CoreDispatcher().AddSubscriber("user_property", [&](const std::string&, const std::vector<std::any>& args) {
    const auto& property =
        dynamic_cast<UserProperty&>(*std::any_cast<std::shared_ptr<ServerContent>>(args[0]));
    heard.push_back(property.Name() + "=" + property.Value().value_or("gone"));
  });
  StartClient();
  // A cms content becomes a user property as well, with its name from model and its value from
  // segment, so m is set twice. The number and the unknown type are logged and skipped without
  // stopping the rest.
  Answer(200, R"({"content":[{"type":"user_property","name":"m","value":"first"}, 5, {"type":"song"},
                             {"type":"cms","model":"m","segment":"second"}]})");
  client.Queue("init", "{}");
  stage.Frames(2);
  EXPECT_TRUE(stage.Logged("Invalid content format 5") && stage.Logged("server content type: song"));
  EXPECT_THAT(std::exchange(heard, {}), ElementsAre("old=1", "m=first", "m=second"));

  // The answer to init did not list "old" and left it alone. After this answer to client_init the
  // unlisted "m" is announced without a value and is gone from the file.
  Answer(200, R"({"content":[{"type":"user_property","name":"old","value":"2"}]})");
  client.Queue("client_init", "{}");
  stage.Frames(2);
  EXPECT_THAT(heard, ElementsAre("old=2", "m=gone"));
  EXPECT_EQ(Files::ReadAll(file), R"({"ada":[{"type":"user_property","name":"old","value":"2"}]})");
}

// Of 5001 contents the first 1000, named 0 to 999, reach the file. The one with 9000 characters is
// refused for its length, which is logged separately.
TEST_F(ClientTest, OfEndlessUserPropertiesOnlyTheFirstAreKept) {
  std::string listed;
  for (int i = 0; i < 5000; ++i)
    listed += R"({"type":"user_property","name":")" + std::to_string(i) + R"(","value":"1"},)";
  listed += R"({"type":"user_property","name":"long","value":")" + std::string(9000, 'x') + R"("})";
  StartClient();
  Answer(200, R"({"content":[)" + listed + "]}");
  client.Queue("init", "{}");
  stage.Frames(2);
  EXPECT_TRUE(stage.Logged("too long to be kept") && stage.Logged("more contents than are kept"));
  const std::string kept =
      Files::ReadAll(Files::Join(Files::PersistentFolder(), ServerContentPersistence::FileName));
  EXPECT_THAT(kept, AllOf(HasSubstr(R"("999")"), Not(HasSubstr(R"("1000")")), Not(HasSubstr("xxx"))));
}

TEST_F(ClientTest, MetricsAreSampledAndScaledAndNeedAnAddress) {
  TervaskDatadogReporter::SendCounterMetric("deviceid", SampleRate::HundredPercent);
  EXPECT_THAT(net.requests, IsEmpty());

  Endpoints().MetricsAddress = "https://metrics.test";
  // Ten percent of 300 is about 30 requests, and the bounds of 11 to 59 leave room for chance.
  // Each request stands for ten calls, so its value is 1 / 0.1 = 10.
  for (int i = 0; i < 300; ++i) {
    TervaskDatadogReporter::SendCounterMetric("deviceid", SampleRate::TenPercent, {{"result", "limited"}});
  }
  ASSERT_THAT(net.requests.size(), AllOf(Gt(10u), Lt(60u)));
  EXPECT_EQ(net.requests[0].url, "https://metrics.test/client_metrics");
  EXPECT_THAT(net.requests[0].body,
              AllOf(StartsWith(R"({"global":{"appId":"tervask","appVersion":")"),
                    EndsWith(R"("events":[{"name":"tervask.deviceid","type":"counter","instances":)"
                             R"([{"value":10,"tags":[{"tagName":"result","tagVal":"limited"}]}]}]})")));
}

}  // namespace
