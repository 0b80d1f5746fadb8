/*
 * Checks the path of the remote configuration from its start through fetch and activation to the
 * announcement that listeners wait for. The fixture counts announcements and notes the status at
 * each, while the local service is told to succeed, fail or take its time. Further tests cover how
 * long fetched values are kept, which rests on a small file in the persistent folder, and how
 * records are read from values. Progress depends on the stage being played, and announcements come
 * later than the end of the fetch task.
 */
#include <gmock/gmock.h>

#include "core/threading/ThreadManager.h"
#include "engine/base/Application.h"
#include "engine/flow/Workers.h"
#include "engine/storage/Files.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/RemoteConfig.h"
#include "framework/RemoteConfigDefaultsConverter.h"
#include "framework/RemoteConfigRcData.h"
#include "platform/crashes/LocalCrashReports.h"
#include "platform/firebase/LocalRemoteConfigService.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;
using Engine::Files;
using Engine::TimeSpan;
using Platform::LocalRemoteConfigService;

class RemoteConfiguration : public testing::Test {
 protected:
  RemoteConfiguration() {
    Engine::Application::Current().isDevelopmentBuild = false;
    QuillonCore::ThreadManager::InitializeAfterAssembliesLoaded();
    // Puts an empty answer in place of the values that ship with the game, so a test sees only
    // what it serves itself.
    service.Serve({});
    // The status is noted inside the callback, because what matters is what listeners find at that
    // moment, not what it is after more frames.
    config.OnConfigFetched.Add([this] {
      ++announcements;
      announcedStatus = config.Status();
    });
  }
  void Start() {
    auto start = config.InitializeAsync();
    stage.PlayUntil([&] { return start.Done(); });
  }
  // The extra frame is needed because the announcement runs only after the task has ended; without
  // it the counter could still be unchanged.
  void BringOnline() {
    auto fetch = config.BringOnlineAsync();
    stage.PlayUntil([&] { return fetch.Done(); });
    stage.Frame();
  }
  std::string OverrideFile() { return Files::PersistentFolder() + "/cacheoverride.txt"; }

  Stage stage;
  LocalRemoteConfigService& service = LocalRemoteConfigService::Instance();
  RemoteConfig& config = RemoteConfig::Instance();
  int announcements = 0;
  RemoteConfigStatus announcedStatus = RemoteConfigStatus::Idle;
};

TEST_F(RemoteConfiguration, EveryFetchEndsInOneAnnouncement) {
  Start();
  EXPECT_EQ(config.Status(), RemoteConfigStatus::DefaultsSet);
  struct Case {
    bool fails, activationFails;
    RemoteConfigStatus outcome;
  };
  // The successful case comes last, which also shows that earlier failures do not prevent a later
  // fetch from working.
  for (const Case& c : {Case{true, false, RemoteConfigStatus::FetchingError},
                        {false, true, RemoteConfigStatus::ActivationError},
                        {false, false, RemoteConfigStatus::Fetched}}) {
    service.fails = c.fails;
    service.activationFails = c.activationFails;
    // Counting starts afresh each round, so a missing announcement cannot be hidden by a double
    // one.
    announcements = 0;
    BringOnline();
    EXPECT_EQ(announcements, 1);
    EXPECT_EQ(announcedStatus, c.outcome);
  }
  EXPECT_TRUE(stage.Logged("The service failed: Fetch"));
  EXPECT_TRUE(stage.Logged("The service failed: Activate"));
}

TEST_F(RemoteConfiguration, ASilentServerHoldsNobodyUpAndAnnouncesNothing) {
  Start();
  // The answer is put off beyond the test. After five seconds the status is still Fetching, yet
  // the configuration already calls itself ready.
  service.seconds = 1e9;
  config.BringOnlineAsync();
  stage.Play(5);
  EXPECT_EQ(config.Status(), RemoteConfigStatus::Fetching);
  EXPECT_TRUE(config.IsReady());
  EXPECT_EQ(announcements, 0);
}

TEST_F(RemoteConfiguration, OnceItHasGivenUpItStaysSettledWhileALateAnswerIsTakenIn) {
  Start();
  service.seconds = 12;  // for the fetch, and again to activate it
  config.BringOnlineAsync();
  // By 11 seconds the wait has been given up, though the fetch answers only at 12. At 15 the
  // activation is under way and must not undo the settled state; it ends at about 24, before the
  // check at 27.
  stage.Play(11);
  EXPECT_TRUE(config.IsSettled());
  stage.Play(4);
  EXPECT_TRUE(config.IsSettled());
  stage.Play(12);
  EXPECT_EQ(config.Status(), RemoteConfigStatus::Fetched);
  // One fetch was begun, but the late answer is announced as well, which makes two.
  EXPECT_EQ(announcements, 2);
}

TEST_F(RemoteConfiguration, TellsThoseWhoSubscribeBeforeTheAnnouncementRuns) {
  QuillonCore::ThreadManager::InitializeAfterSceneLoad();
  bool heard = false;
  // The task's end comes before the announcement. Code that waits for the task can therefore still
  // subscribe and be told, which this callback relies on.
  config.BringOnlineAsync().OnEnd([&] {
    ASSERT_EQ(announcements, 0);
    config.OnConfigFetched.Add([&] { heard = true; });
  });
  stage.PlayUntil([&] { return announcements > 0; });
  EXPECT_TRUE(heard);
}

TEST_F(RemoteConfiguration, CanBeBroughtOnlineFromAWorker) {
  QuillonCore::ThreadManager::InitializeAfterSceneLoad();
  bool onMainThread = false;
  // Although the fetch is begun on a worker, listeners must be called on the main thread, where
  // they may touch the scene.
  config.OnConfigFetched.Add([&] { onMainThread = Engine::Workers::OnMainThread(); });
  Engine::Workers::Run([&] { config.BringOnlineAsync(); });
  // WaitFor is used because the worker is a separate thread whose progress does not follow from
  // played time alone.
  stage.WaitFor([&] { return announcements > 0; });
  EXPECT_TRUE(onMainThread);
  EXPECT_EQ(config.Status(), RemoteConfigStatus::Fetched);
}

TEST_F(RemoteConfiguration, HowLongFetchedValuesAreGood) {
  // Without an override file a production build keeps values for eight hours.
  EXPECT_EQ(config.ConfigCache(), TimeSpan::FromHours(8));
  // Negative hours count as 0, text that is no number falls back to 8, and a huge number is
  // limited to a year of 8,760 hours.
  const std::pair<const char*, double> cases[] = {{"12", 12},  {"0", 0}, {"-4", 0},
                                                  {"soon", 8}, {"", 8},  {"2147483647", 24 * 365}};
  for (const auto& [text, hours] : cases) {
    Files::WriteAtomically(OverrideFile(), text);
    EXPECT_EQ(config.ConfigCache(), TimeSpan::FromHours(hours)) << text;
  }
}

TEST_F(RemoteConfiguration, TheServerSetsHowLongTheNextRunsUseItsValues) {
  // The limit is applied before saving: the -3 is written to the file as "0".
  service.Serve({{RemoteConfigRcData::Key, R"({"ProductionConfigCacheHours": -3})"}});
  BringOnline();
  EXPECT_EQ(Files::ReadAll(OverrideFile()), "0");
  // When the server stops sending the record, the file is deleted, so the old setting does not
  // linger in later runs.
  service.Serve({{"lives", "5"}});
  BringOnline();
  EXPECT_FALSE(Files::Exists(OverrideFile()));
  EXPECT_TRUE(stage.Logged("[NOTAG] Key `RemoteConfigRcData` not found or contents empty."));
}

TEST_F(RemoteConfiguration, ValuesCanBeAwaitedBeforeTheStart) {
  service.PutInForce({{"greeting", "hello"}});
  auto greeting = config.GetStringAsync("greeting");
  stage.Play(1);
  // The value is in force already, but the request stays open until the configuration has been
  // started; then it ends within 0.2 seconds.
  EXPECT_FALSE(greeting.Done());
  Start();
  stage.Play(0.2);
  EXPECT_EQ(greeting.Result(), "hello");
}

TEST_F(RemoteConfiguration, RecordsThatCannotBeReadGiveNoneAndAWarning) {
  // "broken" is no JSON, while "other" is valid JSON with a text where a number belongs. Both must
  // give no record.
  service.PutInForce({{"empty", ""},
                      {"broken", "{"},
                      {"other", R"({"ProductionConfigCacheHours": "many"})"},
                      {"good", R"({"ProductionConfigCacheHours": 3, "CacheHours": 4})"}});
  const auto read = [&](const char* key) {
    return DeserializedRemoteConfigExtensions::Deserialize<RemoteConfigRcData>(config, key, "TAG");
  };
  EXPECT_EQ(read("good")->ProductionConfigCacheHours, 3);
  EXPECT_TRUE(stage.Logged("[TAG] The remote good: "));
  // A missing key and an empty value are treated alike, and the warning goes to the crash reports
  // as well as to the log.
  for (const char* key : {"empty", "missing"}) {
    EXPECT_FALSE(read(key));
    const std::string warning = std::string("[TAG] Key `") + key + "` not found or contents empty.";
    EXPECT_TRUE(stage.Logged(warning));
    EXPECT_THAT(Platform::LocalCrashReports::Instance().Lines(), testing::Contains(warning));
  }
  for (const char* key : {"broken", "other"}) {
    EXPECT_FALSE(read(key));
    EXPECT_TRUE(stage.Logged(std::string("[TAG] Error deserializing RC value for ") + key + ": "));
  }
  EXPECT_TRUE(stage.Logged("Error deserializing json"));
}

TEST(RemoteDefaults, AreOneObjectOfTextsAndRecords) {
  // Numbers and nested objects are kept as text, the latter as compact JSON without spaces. The
  // outermost value must be an object, so a list is refused.
  const auto defaults = Engine::Json::Read<RemoteConfigDefaults>(
      R"({"greeting": "hello", "lives": 5, "shop": {"open": true, "prizes": [1, 2]}})");
  EXPECT_EQ(defaults.Defaults.at("greeting"), "hello");
  EXPECT_EQ(defaults.Defaults.at("lives"), "5");
  EXPECT_EQ(defaults.Defaults.at("shop"), R"({"open":true,"prizes":[1,2]})");
  EXPECT_THROW(Engine::Json::Read<RemoteConfigDefaults>("[1]"), Engine::JsonError);
}

}  // namespace
