#include <gmock/gmock.h>

#include "core/bus/MediatorLocator.h"
#include "engine/base/Application.h"
#include "framework/IConsentGate.h"
#include "framework/Module.h"
#include "framework/ModuleExceptions.h"
#include "framework/ModuleStatusHelper.h"
#include "framework/PreloadedAssets.h"
#include "framework/QuillonInitializer.h"
#include "framework/ServiceLocator.h"
#include "platform/crashes/LocalCrashReports.h"
#include "support/FakeFirebase.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;
using Platform::LocalCrashReports;
using testing::ElementsAre;

// Makes SetStatus public for the tests and counts how often the creation hook runs.
class Lantern : public Module<Lantern> {
 public:
  using Module::SetStatus;
  void OnInstanceCreated() override { ++created; }
  int created = 0;
};

class Clockwork : public Module<Clockwork> {
 public:
  // Such a module manages its status alone, and setting it from outside is an error.
  bool UseInternalStatus() const override { return true; }
};

class FrameworkModules : public testing::Test {
 protected:
  // Firebase is made ready here because the start waits for it. The modules must be collected
  // before the loop, which replaces what it finds in the list.
  FrameworkModules() {
    QuillonCore::MediatorLocator::RegisterCoreMediator();
    FakeFirebase::Instance().InitializeAsync(static_cast<IFirebaseCore&>(FakeFirebase::Instance()));
    framework.CollectModules();
    for (const auto& [name, module] : framework.AllModules())
      Put(name, [] {});
  }
  // Replaces a module's start-up action; keeps it in its list.
  void Put(const std::string& name, std::function<void()> action) {
    const bool asynchronous = framework.AsynchronousModules().contains(name);
    framework.AddModule(
        name,
        [this, name, action] {
          // The name is noted before the action runs, so a module whose action throws still counts
          // as started.
          started.push_back(name);
          action();
        },
        nullptr, nullptr, asynchronous);
  }
  ModuleStatus StatusOf(const char* name) { return framework.AllModules().at(name).GetStatus(); }

  static Engine::RunOptions WithRecords() {
    Engine::RunOptions options;
    options.startUp = {{Engine::StartPhase::CodeLoaded, "designer records", PreloadedAssets::Load}};
    return options;
  }

  // Members are built from top to bottom, so the stage has loaded the designer records before the
  // initializer is created.
  Stage stage{WithRecords()};
  QuillonInitializer& framework = stage.Add<QuillonInitializer>();
  LocalCrashReports& reports = LocalCrashReports::Instance();
  std::vector<std::string> started;
};

TEST_F(FrameworkModules, StartInTheirOrder) {
  framework.OnInitialized.Add([this] { started.push_back("-- first part done"); });
  framework.OnAsyncInitialized.Add([this] { started.push_back("-- all done"); });
  framework.Initialize();
  // The order is part of the contract. Fourteen modules start in the first part and five
  // asynchronous ones after it, and each part announces its end before anything else follows.
  EXPECT_THAT(started, ElementsAre("ANRWatchCat", "InAppUpdates", "NativeSharing", "Native logger",
                                   "NativeMarket", "Analytics", "LocalNotifications", "DataCloud",
                                   "Inventory", "AppRating", "PersonalizedAdsReminder", "CustomEventLib",
                                   "AiLogger", "PlayerPrefUtils", "-- first part done", "Store", "VIP Status",
                                   "Sharing", "CrossPromo", "Ads", "-- all done"));
  EXPECT_EQ(reports.CustomKey("qn-errors"), "");
  EXPECT_EQ(reports.CustomKey("qn-version"), "1.0.0");
  // Collecting and initializing a second time must start nothing again: 19 modules and 2
  // announcements make 21 entries, as before.
  framework.CollectModules();
  framework.Initialize();
  EXPECT_EQ(started.size(), 21u);
}

TEST_F(FrameworkModules, AFailureStopsNobodyElse) {
  Put("Analytics", [] { throw Engine::Error("no network card"); });
  // A module that disables itself this way isn't treated as failed: its status is Ready and it
  // doesn't appear among the errors.
  Put("NativeMarket", [] { throw DisableModuleException(); });
  // Here the function that should deliver the instance throws, so the failure comes before the
  // start-up action can run.
  framework.AddModuleWithInstance(
      "AppRating", []() -> Engine::Ref<Engine::Component> { throw Engine::Error("no stars"); }, [] {});
  framework.AddModuleWithInstance(
      "AiLogger", [] { return Engine::Ref<Engine::Component>(Lantern::CreateInstance()); },
      [] { Lantern::CreateInstance().SetStatus(ModuleStatus::Ready); });
  framework.Initialize();
  // The last part is reached in spite of the failures before it.
  EXPECT_TRUE(framework.AsyncInitialized());
  EXPECT_EQ(StatusOf("Analytics"), ModuleStatus::Error);
  EXPECT_EQ(StatusOf("NativeMarket"), ModuleStatus::Ready);
  EXPECT_EQ(reports.CustomKey("qn-errors"), "Analytics: Error");
  EXPECT_TRUE(stage.Logged("Analytics initialization error: no network card"));
  EXPECT_TRUE(stage.Logged("AppRating initialization error: no stars"));
  EXPECT_THAT(reports.Exceptions(), testing::Contains(testing::HasSubstr("Analytics initialization")));
  EXPECT_TRUE(stage.Logged("no network card") && stage.Logged("no stars"));
  EXPECT_TRUE(stage.Logged("InitializeModuleException"));

  // For a module added with an instance, the list shows the status that the instance holds now,
  // even when it changes after the start.
  Lantern::Instance()->SetStatus(ModuleStatus::Warning);  // a module's own account counts
  EXPECT_EQ(StatusOf("AiLogger"), ModuleStatus::Warning);
}

TEST_F(FrameworkModules, WaitForTheOutsideServicesAndTheConsent) {
  // Counts how often the tracking popup is requested and lets the test decide when consent is
  // given.
  struct Gate final : IConsentGate, Engine::Mortal {
    bool CanProceedToGameplay() const override { return answered; }
    void TryShowTrackingPopup() override { ++asked; }
    bool answered = false;
    int asked = 0;
  } consent;
  Quillon::ServiceLocator<IConsentGate>::SetInstance(consent);
  FakeFirebase::Instance().ready = false;
  framework.Initialize();
  stage.Play(60);
  // Without Firebase no module starts, however long the stage plays, and their status says that
  // they are waiting.
  EXPECT_THAT(started, testing::IsEmpty());
  EXPECT_EQ(StatusOf("Ads"), ModuleStatus::WaitingInitialization);

  FakeFirebase::Instance().ready = true;
  stage.Frame();
  EXPECT_TRUE(framework.Initialized());
  // The modules are running, but the missing consent still holds back the game, and the tracking
  // popup isn't requested before the consent is there.
  EXPECT_FALSE(framework.CanProceedToGameplay());
  EXPECT_EQ(consent.asked, 0);
  consent.answered = true;
  stage.Frame();
  // The popup is requested in the first frame after the consent.
  EXPECT_EQ(consent.asked, 1);
  EXPECT_TRUE(framework.CanProceedToGameplay());
  // The answer is worked out anew at each call: closing the gate takes effect without another
  // frame.
  FakeFirebase::Instance().gateOpen = false;
  EXPECT_FALSE(framework.CanProceedToGameplay());
}

TEST_F(FrameworkModules, MemoryWarningsReachTheCrashReports) {
  // Initialize hasn't been called in this test, so memory warnings are heard even before the
  // modules start.
  Engine::Application::Current().lowMemory();
  Engine::Application::Current().memoryUsageChanged(Engine::MemoryUsage::Critical);
  EXPECT_THAT(reports.Lines(),
              ElementsAre("[MEM] Low memory warning received!", "[MEM] Memory usage changed: Critical"));
  // The usage is also kept as a key, apart from the line about it.
  EXPECT_EQ(reports.CustomKey("qn-memory-usage"), "Critical");
}

TEST_F(FrameworkModules, AModuleExistsOnceAndMayKeepItsOwnStatus) {
  EXPECT_EQ(&Lantern::CreateInstance(), &Lantern::CreateInstance());
  // Further calls of CreateInstance return the existing object and don't run the creation hook
  // again.
  EXPECT_EQ(Lantern::Instance()->created, 1);
  EXPECT_EQ(Lantern::Instance()->Name(), "Quillon - Lantern");
  try {
    Clockwork::CreateInstance().SetStatusFromOutside(ModuleStatus::Ready);
    // Reached only if the line above didn't throw; without it a missing exception would go
    // unnoticed.
    ADD_FAILURE();
  } catch (const Engine::InvalidOperationError& error) {
    EXPECT_THAT(error.what(), testing::HasSubstr("Module Clockwork uses UseInternal Status"));
  }
  try {
    // This instance was created but not given a status, so it isn't ready and the check must
    // throw.
    ModuleStatusHelper::AssertReadyStatus(*Lantern::Instance());
    ADD_FAILURE();
  } catch (const ModuleNotInitializedException& error) {
    EXPECT_STREQ(error.what(), "Lantern: isn't initialized!");
  }
  // A disabled module is shown as plain text, while an error gets markup around its name.
  EXPECT_EQ(ModuleStatusHelper::ToStringColored(ModuleStatus::Disabled), "Disabled");
  EXPECT_NE(ModuleStatusHelper::ToStringColored(ModuleStatus::Error), "Error");
}

}  // namespace
