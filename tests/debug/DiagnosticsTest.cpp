/*
 * Checks the diagnostic tools mostly by what they leave outside themselves: requests on
 * LocalBridge, keys and exceptions in the crash reports, files and log lines. Settings arrive as
 * remote values, which Fetch delivers before it runs two frames for the listeners. FrameRate
 * builds on the same fixture and adds simulated frames of a chosen length, so its tests don't
 * depend on the speed of the machine. The watchdog test with the provoked hang does use real time.
 */
#include <gmock/gmock.h>

#include <thread>

#include "ads/Ads.h"
#include "debug/WithoutMarkup.h"
#include "debug/diagnostics/AiLogger.h"
#include "debug/diagnostics/AnrWatchCatController.h"
#include "debug/diagnostics/BreadcrumbsController.h"
#include "debug/diagnostics/NativeLogger.h"
#include "debug/diagnostics/NativeLoggers.h"
#include "debug/dialog/EditorUiDialog.h"
#include "debug/performance/PerformanceReporter.h"
#include "engine/base/Application.h"
#include "engine/base/Device.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "framework/EventManager.h"
#include "framework/RemoteConfig.h"
#include "platform/bridge/LocalBridge.h"
#include "platform/crashes/LocalCrashReports.h"
#include "platform/watchdog/WatchdogKit.h"
#include "support/Finger.h"
#include "support/RemoteValues.h"
#include "support/Tester.h"

namespace {

using namespace Quillon;
using Engine::Application;
using Engine::Files;
using Platform::BridgeValues;
using Platform::LocalBridge;
using Platform::LocalCrashReports;
using testing::HasSubstr;

class Diagnostics : public testing::Test {
 protected:
  void Fetch(const std::string& key, const std::string& value) {
    FetchRemoteValues({{key, value}});
    stage.Frames(2);
  }
  void StartWatchdog(const std::string& record) {
    // Fetched first, so that Initialize already finds this record in the config.
    Fetch("AnrWatchCatConfig", record);
    AnrWatchCatController::Instance().Initialize(RemoteConfig::Instance());
  }
  static auto KitCalls(const std::string& operation) {
    return LocalBridge::Instance().Requests(Platform::WatchdogKit::JavaClassName, operation);
  }
  // Argument 9 of the first start call. The call to at(0) throws if the watchdog hasn't been
  // started, so use this after a start.
  static std::string ReportPath() { return KitCalls("initAnr").at(0).arguments.at(9).As<std::string>(); }

  Stage stage;
};

TEST_F(Diagnostics, TheWatchdogStartsOnceWithItsDefaultsAndNeverAgainAfterItsExit) {
  StartWatchdog(R"({"ShouldInitialize": false})");
  EXPECT_FALSE(AnrWatchCatController::Instance().IsRunning());
  // One of the first two records starts the watchdog, the third makes it exit, and the fourth must
  // not start it again. That leaves one initAnr and one exit.
  for (const char* record : {"", "{}", R"({"ShouldInitialize": false})", "{}"}) {
    Fetch("AnrWatchCatConfig", record);
  }

  ASSERT_EQ(KitCalls("initAnr").size(), 1u);
  // The path contains a changing number, so it is compared with itself here and its form is
  // checked by the pattern below.
  EXPECT_EQ(KitCalls("initAnr")[0].arguments,
            (BridgeValues{5.f, 0.f, 0.f, 1.f, 0, 0, 2, 2, 0, ReportPath(), "1"}));
  EXPECT_THAT(ReportPath(), testing::MatchesRegex(".*/nr_[0-9]{18}\\.dat"));
  EXPECT_EQ(KitCalls("enable").at(0).arguments, BridgeValues{1});
  EXPECT_EQ(KitCalls("exit").size(), 1u);
  // Still true after the exit, so IsRunning tells that a start took place, not that the kit is at
  // work.
  EXPECT_TRUE(AnrWatchCatController::Instance().IsRunning());
}

TEST_F(Diagnostics, AProvokedHangLeavesAReportAndAHiddenWindowNone) {
  Application::Current().SetPaused(true);
  StartWatchdog(R"({"TimeoutCheckDuration": 0.1, "CheckInterval": 0.02})");
  // Three times the timeout of 0.1, so a report would be due by now if the pause didn't hold it
  // back.
  std::this_thread::sleep_for(std::chrono::milliseconds(300));
  EXPECT_FALSE(Files::Exists(ReportPath()));

  Engine::Log::Info("The last thing that happened");
  Application::Current().SetPaused(false);
  AnrWatchCatController::Instance().TestAnr(0);
  stage.Frames(2);
  // This thread merely sleeps here, so the report has to be written by another one. 500 waits of
  // 10 ms allow about 5 seconds.
  for (int wait = 0; wait < 500 && !Files::Exists(ReportPath()); ++wait) {  // a busy machine needs longer
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
  EXPECT_THAT(Files::ReadAll(ReportPath()), HasSubstr("Not responding"));
  EXPECT_THAT(Files::ReadAll(ReportPath()), HasSubstr("The last thing that happened"));
}

TEST_F(Diagnostics, BreadcrumbsFollowWhatIsStoredUntilARecordComes) {
  const auto& reports = LocalCrashReports::Instance();
  // A stored 2 has to count as switched on, just as a 1 would.
  Engine::Preferences::SetInt("crumbs_enabled", 2);
  BreadcrumbsController::BeforeSceneLoad();
  Fetch("BreadcrumbsConfig", "not a record");
  EXPECT_TRUE(stage.Logged("Error deserializing json"));
  EXPECT_TRUE(Debug::BreadcrumbsEnabled());
  EXPECT_EQ(reports.CustomKey("crumbs_enabled") + reports.CustomKey("crumbs_on_top_of_logs"), "TrueFalse");

  // The record leaves out the first setting, which falls to false instead of keeping the stored
  // value. The other one is also written to Preferences as 1.
  Fetch("BreadcrumbsConfig", R"({"AddOnTopOfDebugLog": true})");
  EXPECT_FALSE(Debug::BreadcrumbsEnabled());
  EXPECT_TRUE(Debug::BreadcrumbsOnTopOfLogs());
  EXPECT_EQ(reports.CustomKey("crumbs_enabled") + reports.CustomKey("crumbs_on_top_of_logs"), "FalseTrue");
  EXPECT_EQ(Engine::Preferences::GetInt("crumbs_on_top_of_logs"), 1);
}

TEST_F(Diagnostics, TheNativeLoggerReachesThePlugInOnAndroidOnly) {
  NativeLogger::Initialize();
  NativeLogger::Warning("heard");
  Android::NativeLogger::Warning("Tag", "tagged");
  Engine::Device::Current().platform = Engine::Device::Platform::Ios;
  // Initialized again so that the logger takes notice of the new platform. The last warning must
  // then add nothing to the two requests made on Android.
  NativeLogger::Initialize();
  NativeLogger::Warning("dropped");

  const auto calls = LocalBridge::Instance().Requests(Android::NativeLogger::NativeLoggerClassName, "w");
  ASSERT_EQ(calls.size(), 2u);
  EXPECT_EQ(calls[1].arguments, (BridgeValues{"Tag", "tagged"}));
}

TEST_F(Diagnostics, TheAiLoggerKeepsTheSeatAndTheFinishedTricksOfOneRound) {
  Application::Current().isDevelopmentBuild = true;
  AiLogger& logger = AiLogger::CreateInstance();
  AiLogger::Log("too early");
  logger.Initialize();
  AiLogger::Log("leads", AiLogType::PlayStrategy, 2);
  logger.TrickHasFinished();
  // SameSeat keeps the seat 2 of the line before, so both lines are shown under Top.
  AiLogger::Log("bids", AiLogType::BidStrategy, AiLogger::SameSeat, "why");
  logger.TrickHasFinished();
  AiLogger::Log("unfinished");
  logger.RoundHasStarted();

  // The later trick stands first. The line from before Initialize is missing, and so is the one
  // whose trick hadn't finished when the next round started.
  EXPECT_EQ(DebugMenu::WithoutMarkup(logger.LastRoundLogs()), "Top | [why] bids\n\n \nTop | leads\n\n \n");
  EXPECT_EQ(logger.CurrentRoundLogs(), "\n \n");
}

TEST_F(Diagnostics, TheDialogShowsItsButtonsLastFirstAndAnActionMayShowTheNextOne) {
  // There is one action for two buttons, so No has none. The action of Yes opens a dialog on the
  // same instance during the tap, and closing the old one must not take the new one with it.
  EditorUiDialog::Alert("Title", "Message", {"Yes", "No"}, {[] { EditorUiDialog::Alert("", "", {"Fine"}); }});
  stage.Frame();
  EXPECT_EQ(Tester::TextsOn(EditorUiDialog::Instance().Object()), "Title\nMessage\nNO\nYES\n");
  Finger(stage).Tap("Yes");
  EXPECT_EQ(Tester::TextsOn(EditorUiDialog::Instance().Object()), "FINE\n");
  Finger(stage).Tap("Fine");
  EXPECT_FALSE(EditorUiDialog::Instance().Object().IsActive());
}

class FrameRate : public Diagnostics {
 protected:
  // The config is fetched before the reporter is set up, and a round is started before the monitor
  // is asked for. The result is null on Android; the tests that dereference it use the default
  // platform.
  FpsMonitor* Start(Engine::Device::Platform platform = Engine::Device::Platform::Ios) {
    Engine::Device::Current().platform = platform;
    Fetch("performance_reporter",
          R"({"Fps": {"Enabled": true, "RollingWindowDuration": 2, "MaxEventsPerSession": 2}})");
    Ads::Ads::Create();
    PerformanceReporter::AfterSceneLoad();
    EventManager::Instance().EmitGameRoundStarted("");
    return PerformanceReporter::Instance()->Monitor();
  }
  void Run(int fps, double seconds) {
    // The number of frames is fps times seconds: 20 for 1.5 s gives 30 frames of 0.05 s.
    for (int frame = 0; frame < fps * seconds; ++frame) {
      stage.Frame(1.0 / fps);
    }
  }
};

TEST_F(FrameRate, IsNotWatchedOnAndroid) {
  EXPECT_EQ(Start(Engine::Device::Platform::Android), nullptr);
}

TEST_F(FrameRate, AThirdOfTheTargetIsReportedUntilTheCapAndHalfOfItIsNot) {
  FpsMonitor& monitor = *Start();
  Run(30, 4.1);
  EXPECT_EQ(monitor.EventCount(), 0);

  // Ten seconds would hold five windows of 2 s, but the cap of 2 ends the reports and stops the
  // monitor.
  Run(20, 10);
  EXPECT_EQ(monitor.EventCount(), 2);
  EXPECT_FALSE(monitor.IsRunning());
  EXPECT_EQ(stage.CountLogged("[PERF] FPS: "), 2);
  EXPECT_THAT(LocalCrashReports::Instance().Exceptions(),
              testing::Contains(HasSubstr("Low FPS detected")).Times(2));
}

TEST_F(FrameRate, TimeAwayAndAdsRestartTheWindow) {
  FpsMonitor& monitor = *Start();
  Run(20, 1.5);
  Application::Current().SetFocus(false);
  Run(20, 3);
  Application::Current().SetFocus(true);
  // One frame of 30 s stands for the time away. If it were counted, it would drag the measured
  // rate far down.
  stage.Frame(30);
  Run(20, 1.5);
  monitor.OnAdShown();
  Run(20, 3);
  monitor.OnAdHidden();
  Run(20, 1.5);
  // No stretch between two breaks fills the window of 2 s. The foreground time is 1.5 + 1.5 + 3 +
  // 1.5 = 7.5 s, so the ad counts, while the 3 s without focus and the long frame don't.
  EXPECT_EQ(monitor.EventCount(), 0);
  EXPECT_NEAR(stage.Find<TimeProvider>().TotalForegroundTime(), 7.5, 0.01);

  // With the last 1.5 s this makes 2.1 s, just enough for one event.
  Run(20, 0.6);
  EXPECT_EQ(monitor.EventCount(), 1);
}

}  // namespace
