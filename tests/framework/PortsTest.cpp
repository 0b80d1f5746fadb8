/*
 * Checks the local doubles for remote configuration and for the Java bridge, on which other tests
 * rely. The remote service hands out tasks that end only as the stage plays on, and fetched values
 * take effect in a separate activation. Its switches make it fail, vanish, slow down or fall
 * silent. The bridge answers calls for the classes it knows, records them and runs listeners in a
 * later frame.
 */
#include <gmock/gmock.h>

#include "platform/bridge/LocalBridge.h"
#include "platform/firebase/LocalRemoteConfigService.h"
#include "support/Stage.h"

namespace {

using namespace Platform;
using Source = RemoteConfigValue::Source;
using testing::ElementsAre;

class RemoteService : public testing::Test {
 protected:
  // Plays until the task is done and tells whether it ended without an error. It also insists that
  // the task is still open at first, so callers cannot come to depend on an immediate answer.
  template <class T>
  bool Ends(Engine::Task<T> task) {
    EXPECT_FALSE(task.Done());  // never within the call
    stage.PlayUntil([&] { return task.Done(); });
    return !task.Error();
  }

  Stage stage;
  LocalRemoteConfigService& service = LocalRemoteConfigService::Instance();
  // Passed to Fetch as the cache time where a test has no interest in reusing an earlier answer.
  const Engine::TimeSpan always;
};

TEST_F(RemoteService, FetchedValuesCountOnceTheyAreActivated) {
  service.Serve({{"lives", "5"}});
  EXPECT_TRUE(Ends(service.SetDefaults({{"lives", "3"}, {"coins", "10"}})));
  EXPECT_TRUE(Ends(service.Fetch(always)));
  // The fetched 5 is held back until Activate, so the default of 3 still counts here.
  EXPECT_EQ(service.GetValue("lives").LongValue(), 3);
  EXPECT_TRUE(Ends(service.Activate()));
  EXPECT_EQ(service.GetValue("lives").LongValue(), 5);
  // The server sent no value for "coins", so its default survives the activation. An unknown key
  // gives 0 and the source None instead of an error.
  EXPECT_EQ(service.GetValue("coins").source, Source::Default);
  EXPECT_EQ(service.GetValue("other").source, Source::None);
  EXPECT_EQ(service.GetValue("other").LongValue(), 0);
  EXPECT_THAT(service.Keys(), ElementsAre("coins", "lives"));
  EXPECT_THAT(service.Requests(), ElementsAre("SetDefaults", "Fetch", "Activate"));
}

TEST_F(RemoteService, AsksTheServerOnlyWhenItsAnswerIsOld) {
  const auto eightHours = Engine::TimeSpan::FromHours(8);
  // The && keeps the order: activation starts only after the fetch has ended without an error.
  const auto update = [&](Engine::TimeSpan cache) {
    return Ends(service.Fetch(cache)) && Ends(service.Activate());
  };
  service.Serve({{"lives", "5"}});
  update(eightHours);
  service.Serve({{"lives", "6"}});
  update(eightHours);
  // The second update comes within eight hours, so it keeps the 5 although the server already has
  // 6. Once 28,800 seconds have passed, the same call brings the 6.
  EXPECT_EQ(service.GetValue("lives").text, "5");
  stage.PassTime(8 * 3600);
  update(eightHours);
  EXPECT_EQ(service.GetValue("lives").text, "6");
}

TEST_F(RemoteService, ServesTheFilesThatShipWithTheGame) {
  // Nothing was given to Serve here, so the values come from the game's own files.
  EXPECT_TRUE(Ends(service.Fetch(always)) && Ends(service.Activate()));
  EXPECT_EQ(service.GetValue("RemoteConfigRcData").text, R"({"ProductionConfigCacheHours":8})");
}

TEST_F(RemoteService, MayFailBeSlowOrBeAbsent) {
  // A failing service and an absent one both end the task with an error; neither leaves it open.
  service.fails = true;
  EXPECT_FALSE(Ends(service.Fetch(always)));
  service.fails = false;
  service.present = false;
  EXPECT_FALSE(Ends(service.Fetch(always)));
  service.present = true;
  service.seconds = 5;
  auto slow = service.Fetch(always);
  // With a delay of five seconds the task is open at 4.9 and done at 5.2.
  stage.Play(4.9);
  EXPECT_FALSE(slow.Done());
  stage.Play(0.3);
  EXPECT_TRUE(slow.Succeeded());
}

TEST_F(RemoteService, AnswersNothingWhileItIsSilentAndAllOfItAfterwards) {
  service.seconds = 1;
  auto underWay = service.Fetch(always);
  stage.Play(0.5);
  // Silence also catches a fetch that is already under way: it was due after one second, yet is
  // still open after a minute. SetDefaults goes on working meanwhile.
  StandIn::Named("RemoteConfig").FallSilent("Fetch");
  auto other = service.SetDefaults({});
  stage.Play(60);
  EXPECT_FALSE(underWay.Done());
  EXPECT_TRUE(other.Succeeded()) << "it is silent about fetches only";
  // The withheld answer is not lost; it arrives with the next frame after Speak.
  service.Speak();
  stage.Frame();
  EXPECT_TRUE(underWay.Succeeded());
}

TEST(RemoteValue, Conversions) {
  const auto value = [](const char* text) { return RemoteConfigValue{text, Source::Remote}; };
  // Case does not matter, and an empty text counts as false, but a word outside the known ones is
  // an error and not a silent false.
  for (const char* yes : {"1", "true", "Yes", "on"})
    EXPECT_TRUE(value(yes).BooleanValue()) << yes;
  for (const char* no : {"0", "FALSE", "off", ""})
    EXPECT_FALSE(value(no).BooleanValue()) << no;
  EXPECT_THROW(value("maybe").BooleanValue(), Engine::FormatError);
  EXPECT_DOUBLE_EQ(value("-2.5").DoubleValue(), -2.5);
  // A trailing space is tolerated. A decimal comma is refused, and so is a fraction where a whole
  // number is wanted, instead of being cut to 2.
  EXPECT_EQ(value("30 ").LongValue(), 30);
  EXPECT_THROW(value("0,5").DoubleValue(), Engine::FormatError);
  EXPECT_THROW(value("2.5").LongValue(), Engine::FormatError);
}

TEST(PlatformBridge, AnswersForKnownClassesAndKeepsEveryCall) {
  Stage stage;
  auto& bridge = LocalBridge::Instance();
  const char* packages = "com.brisoka.qncore.deviceapps.NativePackageManager";
  bridge.SetReaction(packages, "isPackageInstalled", [](const BridgeValues& arguments) {
    // The activity is argument 0, so the package to compare is argument 1.
    return arguments.at(1) == BridgeValue("app.friend");
  });
  EXPECT_TRUE(Bridge::Current()
                  .Call(packages, "isPackageInstalled", {bridge.CurrentActivity(), "app.friend"})
                  .As<bool>());
  ASSERT_EQ(bridge.Requests(packages, "isPackageInstalled").size(), 1u);
  // Method names are case-sensitive: the small i in "installed" makes this an unknown method. The
  // next call is answered, and only turning that answer into a bool fails.
  EXPECT_THROW(Bridge::Current().Call(packages, "isPackageinstalled"), BridgeError);
  EXPECT_THROW(Bridge::Current().Call("com.quillon.NativeUtility", "GetCountryCode").As<bool>(),
               Engine::InvalidCastError);
}

TEST(PlatformBridge, CallsListenersBackLater) {
  Stage stage;
  auto& bridge = LocalBridge::Instance();
  std::string called;
  auto runnable = std::make_shared<const BridgeListener>(BridgeListener{
      "java.lang.Runnable", [&](const std::string& operation, const BridgeValues&) { called = operation; }});
  // The listener must not run inside runOnUiThread itself; "run" arrives with the following frame.
  bridge.Call(bridge.CurrentActivity(), "runOnUiThread", {runnable});
  EXPECT_EQ(called, "");
  stage.Frame();
  EXPECT_EQ(called, "run");
}

}  // namespace
