/*
 * Checks what makes a device a test device and how a change of that is announced. A development
 * build, an installed companion app or an id in the remote list is enough, unless a preference
 * forbids it. Fetch supplies the list, and the bridge answers for the app. The results are read
 * from IsEnabled, the status event, the core bus and the Firebase user property.
 */
#include <gmock/gmock.h>

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "core/threading/ThreadManager.h"
#include "engine/base/Application.h"
#include "engine/storage/Preferences.h"
#include "framework/RemoteConfig.h"
#include "framework/TestDevice.h"
#include "platform/bridge/LocalBridge.h"
#include "platform/crashes/LocalCrashReports.h"
#include "support/FakeFirebase.h"
#include "support/RemoteValues.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;
using Platform::LocalBridge;
using testing::ElementsAre;

constexpr const char* Packages = "com.brisoka.qncore.deviceapps.NativePackageManager";

class TestDeviceGate : public testing::Test {
 protected:
  // The body runs after `stage` has been built, so the stage's start can't undo the flag.
  TestDeviceGate() { Engine::Application::Current().isDevelopmentBuild = false; }
  void Fetch(const std::string& ids) {
    // The ids are pasted into the array as they are: they bring their own quotes, and an empty
    // string gives an empty list.
    FetchRemoteValues({{TestDevice::DebugMenuConfigKey, R"({"EnabledDebugDeviceIds": [)" + ids + "]}"}});
  }
  Stage stage;
};

TEST_F(TestDeviceGate, AnyOfThreeReasonsIsEnoughUnlessTheUserSaysNo) {
  struct Case {
    bool developmentBuild, companionApp, listed, disabled, expected;
  };
  // One row without a reason, one for each reason alone, and one where all three hold but the
  // user's no wins.
  for (const Case& c : {Case{false, false, false, false, false},
                        {true, false, false, false, true},
                        {false, true, false, false, true},
                        {false, false, true, false, true},
                        {true, true, true, true, false}}) {
    Engine::Application::Current().isDevelopmentBuild = c.developmentBuild;
    Engine::Preferences::SetInt("DEBUG_DISABLED", c.disabled);
    LocalBridge::Instance().SetAnswer(Packages, "isPackageInstalled", c.companionApp);
    Fetch(c.listed ? R"("this-device")" : R"("another")");
    TestDevice device;
    device.SetId("this-device");
    EXPECT_EQ(device.IsEnabled(), c.expected);
    // Both events outlive this pass's local device. They are emptied so that the next Fetch can't
    // call a handler bound to an object that is gone.
    RemoteConfig::Instance().OnConfigFetched.Clear();
    FakeFirebase::Instance().OnIdReady.Clear();
  }
}

TEST_F(TestDeviceGate, FollowsTheIdAndTheListAndTellsEveryChangeOnce) {
  TestDevice& device = TestDevice::Instance();  // older than the core bus, as in a released game
  QuillonCore::MediatorLocator::RegisterCoreMediator();
  std::string crashKey;
  QuillonCore::MediatorLocator::CoreMediator()->Subscribe<QuillonCore::CustomKey>(
      [&](const QuillonCore::CustomKey& key) { crashKey = key.Key + " " + key.Value; });
  std::vector<bool> changes;
  device.OnStatusChanged.Add([&](bool status) { changes.push_back(status); });

  Fetch(R"("this-device")");
  // The list has the id, but the device doesn't know its own yet. The state is published all the
  // same.
  EXPECT_EQ(crashKey, "qn-debug False");
  FakeFirebase::Instance().OnIdReady("this-device");
  EXPECT_EQ(crashKey, "qn-debug True");
  EXPECT_EQ(FakeFirebase::Instance().userProperties["debug_device"], "True");
  Fetch("");
  EXPECT_EQ(crashKey, "qn-debug False");
  // The first "False" was no change, so the event tells only of the way up and the way down.
  EXPECT_THAT(changes, ElementsAre(true, false));
}

TEST_F(TestDeviceGate, ACheckThatFailsIsReportedOnce) {
  Engine::Application::Current().isDevelopmentBuild = true;
  // Without an answer the check for the app fails. That gives false even on a development build,
  // and the second call must not record another exception.
  LocalBridge::Instance().RemoveAnswer(Packages, "isPackageInstalled");
  EXPECT_FALSE(TestDevice::Instance().IsEnabled());
  EXPECT_FALSE(TestDevice::Instance().IsEnabled());
  EXPECT_EQ(Platform::LocalCrashReports::Instance().Exceptions().size(), 1u);
  EXPECT_TRUE(stage.Logged("Handled Exception"));
}

}  // namespace
