/*
 * Plays the game's whole start and checks what it leaves behind: ready modules, the outcome of the
 * remote configuration, keys of crash reports, log texts and saved coins. All runs take their
 * options from GameStart, which puts the test's set-up before the game's own steps and gives the
 * player's consent after them. ModulesReady is the condition that the tests play towards. The last
 * test forks a child that earns coins in EarnCoins until it is killed, then starts the game again
 * on the same folder.
 */
#include <gmock/gmock.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include "ads/consent/ConsentManager.h"
#include "app/StartUp.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/Application.h"
#include "framework/Debug.h"
#include "framework/QuillonInitializer.h"
#include "framework/RemoteConfig.h"
#include "framework/firebase/Firebase.h"
#include "framework/storage/InstallationInfo.h"
#include "framework/storage/Inventory.h"
#include "framework/storage/InventoryExtensions.h"
#include "platform/crashes/LocalCrashReports.h"
#include "platform/firebase/LocalFirebaseService.h"
#include "platform/firebase/LocalRemoteConfigService.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

namespace {

using namespace Quillon;
using Engine::StartPhase;
using Platform::LocalRemoteConfigService;

// The game's own start without its first scene. `before` sets the outside services up.
Engine::RunOptions GameStart(
    std::function<void()> before = [] {}, const std::string& folder = "") {
  Engine::RunOptions options = App::Options();
  // Goes to the head of the list, so the outside services already have their trouble or delay when
  // the game's own steps come.
  options.startUp.insert(options.startUp.begin(), {StartPhase::CodeLoaded, "test", std::move(before)});
  options.startUp.push_back({StartPhase::AfterFirstScene, "player",
                             [] { Ads::ConsentManager::Instance().AcceptTermsAndTargetedAds(); }});
  options.firstScene.clear();
  options.dataFolder = folder;
  return options;
}

// There may be no initializer in the first frames, so the pointer is tested before it is asked.
// That makes this usable as a condition from the start of a run.
bool ModulesReady() {
  auto framework = QuillonInitializer::Instance();
  return framework && framework->AsyncInitialized();
}

TEST(StartUp, RunsUntilAllModulesAreReady) {
  Stage stage(GameStart([] { Engine::Application::Current().isDevelopmentBuild = false; }));
  // Ready modules don't imply fetched settings, as the "slow" case of the next test shows, so the
  // two are waited for one after the other.
  stage.PlayUntil([] { return ModulesReady() && QuillonInitializer::Instance()->CanProceedToGameplay(); });
  stage.PlayUntil([] { return RemoteConfig::Instance().Status() == RemoteConfigStatus::Fetched; });
  // Has to be changed whenever a module is added or removed.
  EXPECT_EQ(QuillonInitializer::Instance()->AllModules().size(), 19u);
  EXPECT_EQ(InstallationInfo::LaunchType(), LaunchTypes::FirstLaunch);
  EXPECT_TRUE(QuillonCore::MediatorLocator::Resolve<QuillonCore::IHistoryEvent>());
  EXPECT_EQ(Platform::LocalCrashReports::Instance().CustomKey("qn-errors"),
            "NativeMarket: WaitingInitialization, AiLogger: Initializing")
      << "the market waits for the remote settings, and the logger wakes on test devices only";
  stage.Play(0.5);
  EXPECT_EQ(Platform::LocalCrashReports::Instance().CustomKey("qn-debug"), "False");
  EXPECT_EQ(Platform::LocalCrashReports::Instance().CustomKey("qn-launch"), "FirstLaunch");
}

TEST(StartUp, NeedsNoRemoteConfiguration) {
  struct Case {
    const char* name;
    std::function<void(LocalRemoteConfigService&)> trouble;
    RemoteConfigStatus outcome;
  };
  const Case cases[] = {
      {"fails", [](auto& service) { service.fails = true; }, RemoteConfigStatus::FetchingError},
      {"absent", [](auto& service) { service.present = false; }, RemoteConfigStatus::FetchingError},
      {"not activated", [](auto& service) { service.activationFails = true; },
       RemoteConfigStatus::ActivationError},
      {"slow", [](auto& service) { service.seconds = 0.9; }, RemoteConfigStatus::Fetching},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    // The lambda refers to `c`, which is fine because the stage dies within the same pass of the
    // loop.
    Stage stage(GameStart([&] { c.trouble(LocalRemoteConfigService::Instance()); }));
    stage.PlayUntil(ModulesReady);
    stage.Play(1);
    EXPECT_TRUE(QuillonInitializer::Instance()->CanProceedToGameplay());
    EXPECT_EQ(RemoteConfig::Instance().Status(), c.outcome);
    // Three of the four cases end in an error and must log it. A fetch that is still under way
    // must log nothing.
    EXPECT_EQ(stage.Logged("The service"), c.outcome != RemoteConfigStatus::Fetching);
  }
}

TEST(StartUp, WaitsSomeSecondsForServicesThatAreSlow) {
  // 31 seconds are far more than the 4 + 2 played here, so the modules can only become ready
  // because the start stops waiting for the answer.
  Stage stage(GameStart([] { Platform::LocalFirebaseService::Instance().seconds = 31; }));
  stage.Play(4);
  EXPECT_FALSE(ModulesReady());
  EXPECT_FALSE(QuillonInitializer::Instance()->CanProceedToGameplay());
  stage.PlayUntil(ModulesReady, 2);
}

TEST(StartUp, SecretsStayOutOfLogsAndReports) {
  Stage stage(GameStart([] {
    // Sends breadcrumbs along with the logs, so the second loop below has lines to search as well.
    Debug::SetBreadcrumbsEnabled(true);
    Debug::SetBreadcrumbsOnTopOfLogs(true);
  }));
  stage.Play(16);
  const std::string token = Firebase::Installations().Token();
  // An empty token would be found at position 0 of every text and fail each check below for the
  // wrong reason.
  ASSERT_FALSE(token.empty());
  for (const auto& entry : Engine::Log::Current().Entries())
    EXPECT_EQ(entry.text.find(token), std::string::npos) << entry.text;
  for (const auto& line : Platform::LocalCrashReports::Instance().Lines())
    EXPECT_EQ(line.find(token), std::string::npos) << line;
}

// Plays and reports the coins after each pause, until somebody ends it.
[[noreturn]] void EarnCoins(const std::string& folder, int report) {
  Engine::Run run(GameStart([] { Engine::Log::Current().echo = false; }, folder));
  run.Start();
  while (!ModulesReady())
    run.Step(1.0 / 60);
  while (true) {
    for (int frame = 0; frame < 3; ++frame) {
      InventoryCoinsExtension::AddCoins(*Inventory::Instance(), 1);
      run.Step(1.0 / 60);
    }
    Engine::Application::Current().SetPaused(true);
    Engine::Application::Current().SetPaused(false);
    // Read and reported only after the pause, so a number that reaches the pipe is one the game
    // must already have saved.
    const std::int32_t coins = InventoryCoinsExtension::GetCoins(*Inventory::Instance());
    // _exit ends the forked child at once, without the exit handlers it inherited from the test
    // program.
    if (write(report, &coins, sizeof coins) != sizeof coins) _exit(1);
  }
}

TEST(StartUp, KillingTheGameLosesNothingThatWasSaved) {
  TemporaryFolder folder;
  std::int32_t coins = 0;
  // The second round goes on in the folder of the first, so it also covers a game that begins with
  // saved coins.
  for (int pauses : {1, 12}) {
    int ends[2];
    ASSERT_EQ(pipe(ends), 0);
    const pid_t game = fork();
    if (game == 0) EarnCoins(folder.Path(), ends[1]);
    // The child holds the other copy of this end. Were the parent's left open, the loop below
    // would block for ever instead of seeing the pipe's end once the child is dead.
    close(ends[1]);
    for (int i = 0; i < pauses; ++i)
      ASSERT_EQ(read(ends[0], &coins, sizeof coins), static_cast<ssize_t>(sizeof coins));
    kill(game, SIGKILL);
    waitpid(game, nullptr, 0);
    // The child may have reported more often than was counted above. This empties the pipe, so
    // `coins` ends as the last number reported; the final read returns 0 and leaves it alone.
    while (read(ends[0], &coins, sizeof coins) == sizeof coins) {
    }
    close(ends[0]);

    Stage stage(GameStart([] {}, folder.Path()));
    stage.PlayUntil(ModulesReady);
    // Not an equality: the child can die between a save and its report. With 6 coins saved and 3
    // reported last, 6 is right.
    EXPECT_GE(InventoryCoinsExtension::GetCoins(*Inventory::Instance()), coins);
    EXPECT_EQ(InstallationInfo::LaunchType(), LaunchTypes::Normal);
  }
}

}  // namespace
