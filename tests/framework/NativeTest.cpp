/*
 * Checks how device facts, addresses, saved notifications, other apps and vibration pass between
 * the game and Android. The tests set up a Stage and adjust the Device record or the answers of
 * LocalBridge. They then call the framework and look at its results, at the links opened or at the
 * requests the bridge kept. Answers must be set before the call that needs them, and requests
 * accumulate within a test, so several checks pick one by its index or take the last.
 */
#include "framework/native/Native.h"

#include <gmock/gmock.h>

#include "engine/base/Device.h"
#include "engine/draw/Screen.h"
#include "framework/apps/DeviceApps.h"
#include "framework/haptics/AndroidVibrator.h"
#include "framework/haptics/Vibrator.h"
#include "framework/native/NativeAndroid.h"
#include "framework/native/QzLocalNotificationsHelper.h"
#include "platform/bridge/LocalBridge.h"
#include "platform/links/Links.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;
using Engine::Device;
using Platform::BridgeValue;
using Platform::BridgeValues;
using Platform::LocalBridge;
using testing::ElementsAre;

// The members are built in the order they are declared, so the stage is in place before the device
// and the bridge are looked up.
class NativeTest : public testing::Test {
 protected:
  Stage stage{{.width = 1080, .height = 1920}};
  Device& device = Device::Current();
  LocalBridge& bridge = LocalBridge::Instance();
};

TEST(NativeSizeTest, ATabletIsWiderThan600Dp) {
  // The limit itself still counts as a phone: 1080 pixels at 1.8 pixels per dp are 600 dp and give
  // a footer of 50, while 601 dp give 90.
  struct Case {
    float widthInDp;
    bool isTablet;
    float footer;
  } cases[] = {{360, false, 50}, {600, false, 50}, {601, true, 90}};
  for (const Case& one : cases) {
    Stage stage{{.width = 1080, .height = 1920}};
    // The density is set after the new stage and before the first call to Native, because a
    // conversion factor is held from its first use on.
    Device::Current().pixelsPerDp = 1080 / one.widthInDp;
    EXPECT_EQ(Native::IsTablet(), one.isTablet) << one.widthInDp;
    EXPECT_NE(Native::IsPhone(), one.isTablet);
    EXPECT_EQ(Native::AdDefaultHeightInDp(), one.footer);
  }
}

TEST_F(NativeTest, KeepsItsFactorsWhenTheDeviceIsTurned) {
  // This call fixes the factor from dp to pixels at 3, so 50 dp stay 150 pixels after the density
  // drops to 1 and the screen is turned.
  EXPECT_FLOAT_EQ(Native::ConvertDpToPixels(50), 150);
  device.pixelsPerDp = 1;
  Engine::Screen::Resize(1920, 1080);
  EXPECT_FLOAT_EQ(Native::ConvertDpToPixels(50), 150);
  EXPECT_FLOAT_EQ(Native::ConvertPixelsToDp(150), 150);  // first use: its own factor
}

TEST_F(NativeTest, WritesMailsWithoutPlusSigns) {
  // A plus sign in a mail address may be shown as it is or read as a space, so the text must
  // arrive with %20 for a space and %2B for a real plus. The ü becomes its two UTF-8 bytes,
  // %C3%BC.
  EXPECT_TRUE(Native::OpenNativeEmailComposer("help@trayaway.com", "My game", "1+1 & ü"));
  EXPECT_THAT(Platform::Links::Opened(),
              ElementsAre("mailto:help%40trayaway.com?subject=My%20game&body=1%2B1%20%26%20%C3%BC"));
}

TEST_F(NativeTest, OpensOnlyAddresses) {
  Native::OpenUrl("https://trayaway.com/terms");
  EXPECT_THAT(Platform::Links::Opened(), ElementsAre("https://trayaway.com/terms"));
  const auto request = bridge.Requests(NativeAndroid::JavaClassName, "OpenUrl").at(0);
  EXPECT_EQ(request.arguments, (BridgeValues{"https://trayaway.com/terms", nullptr}));
  // A command option, a bare path, a scheme in unusual case, an empty scheme and a page name that
  // climbs out of its folder must each end in an error instead of being opened.
  for (const char* wrong : {"--version", "/etc/passwd", "File:///etc/passwd", "smb://host/share", "apt:game",
                            "javascript:alert(1)", "", ":x", "page:", "page:nothing", "page:../en/terms"}) {
    EXPECT_THROW(Native::OpenUrl(wrong), Engine::ArgumentError) << wrong;
  }
}

TEST_F(NativeTest, OpensTheGamesOwnPagesInItsLanguage) {
  // A language without a folder of its own falls back to English: "xx" leads to
  // pages/en/terms.html.
  for (const auto& [language, folder] : {std::pair{"de", "de"}, {"xx", "en"}}) {
    Platform::Links::SetLanguage(language);
    Native::OpenUrl("page:terms");
    // Opened() keeps the links of both rounds, so only the last one belongs to this language.
    EXPECT_THAT(Platform::Links::Opened().back(),
                testing::AllOf(testing::StartsWith("file:///"),
                               testing::EndsWith(std::string("/pages/") + folder + "/terms.html")));
  }
}

TEST_F(NativeTest, FollowsTheDeviceRecord) {
  device.country = "DE";
  device.model = "Test Phone";
  EXPECT_EQ(Native::CountryCode(), "DE");
  EXPECT_EQ(Native::DeviceModel(), "Test Phone");
  EXPECT_TRUE(Native::IsAndroid());
  EXPECT_FALSE(Native::IsEditor());
}

TEST_F(NativeTest, ReadsTheSavedNotifications) {
  auto intent = std::make_shared<Platform::BridgeObject>("Intent");
  // The time needs 64 bits, since 1,700,000,000,000 is far above the largest 32-bit integer.
  bridge.SetAnswer("Intent", "FireTime", std::int64_t{1'700'000'000'000});
  bridge.SetAnswer("Intent", "Id", 7);
  bridge.SetAnswer("Intent", "Title", "Lives");
  bridge.SetAnswer("Intent", "Body", "are full");
  // The helper's answer is a list holding the one intent, whose fields are then read through the
  // answers set above for its class.
  bridge.SetAnswer("QzLocalNotificationsHelper", "GetSavedNotificationIntents", BridgeValues{intent});
  const auto saved = QzLocalNotificationsHelper::GetSavedNotificationIntents();
  ASSERT_EQ(saved.size(), 1u);
  EXPECT_EQ(saved[0].FireTime, 1'700'000'000'000);
  EXPECT_EQ(saved[0].Id, 7);
  EXPECT_EQ(saved[0].Title + " " + saved[0].Body, "Lives are full");
}

TEST_F(NativeTest, AsksForOtherAppsEachTime) {
  const char* packages = "com.brisoka.qncore.deviceapps.NativePackageManager";
  // The first answer must not be remembered: once the bridge answers differently, the same
  // question gives true, and a second request is on record.
  EXPECT_FALSE(DeviceApps::IsInstalled(DeviceApps::TestAppId()));
  bridge.SetAnswer(packages, "isPackageInstalled", true);
  EXPECT_TRUE(DeviceApps::IsInstalled(DeviceApps::TestAppId()));
  EXPECT_EQ(bridge.Requests(packages, "isPackageInstalled").at(1).arguments,
            (BridgeValues{bridge.CurrentActivity(), DeviceApps::TestAppId()}));
  // An empty identifier is dropped before the bridge is reached, so neither a launch nor a visit
  // to the store is requested.
  EXPECT_FALSE(DeviceApps::Run(""));
  DeviceApps::OpenInNativeStore("");
  EXPECT_TRUE(bridge.Requests(packages, "launchApp").empty());
  EXPECT_TRUE(bridge.Requests(packages, "launchStoreForApp").empty());
}

class VibratorTest : public NativeTest {
 protected:
  // Gives the arguments of the newest effect, or an empty list when none was created, so a test
  // can also check that nothing happened.
  BridgeValues LastEffect() {
    const auto effects = bridge.Requests("android.os.VibrationEffect", "createOneShot");
    return effects.empty() ? BridgeValues() : effects.back().arguments;
  }
  // Android's createOneShot takes a long and an int, hence the two different widths.
  static BridgeValues Effect(std::int64_t milliseconds, int amplitude) { return {milliseconds, amplitude}; }
};

TEST_F(VibratorTest, TurnsIntensityIntoAmplitude) {
  // A duration of zero must not create an effect at all, whatever the intensity.
  Vibrator::Vibrate(0, 1, 0);
  EXPECT_TRUE(LastEffect().empty());
  // Halves of a millisecond go to the even number: 12.5 becomes 12 and 13.5 becomes 14. Intensity
  // is limited to the amplitudes from 1 to 255, so 1.5 gives 255 and 0 still gives 1, while 0.5
  // gives 128.
  struct Case {
    float seconds, intensity;
    std::int64_t milliseconds;
    int amplitude;
  } cases[] = {{0.0125f, 1.5f, 12, 255}, {0.0135f, 0, 14, 1}, {1, 0.5f, 1000, 128}};
  for (const Case& one : cases) {
    Vibrator::Vibrate(one.seconds, one.intensity, 0);
    EXPECT_EQ(LastEffect(), Effect(one.milliseconds, one.amplitude)) << one.seconds;
  }
}

TEST_F(VibratorTest, UsesTheDefaultWhereTheStrengthIsFixed) {
  bridge.SetAnswer("android.os.Vibrator", "hasAmplitudeControl", false);
  // Without amplitude control the intensity of 0.5 is ignored, and the default of 300 is cut to
  // the largest amplitude, 255.
  bridge.SetAnswer("android.os.VibrationEffect", "DEFAULT_AMPLITUDE", 300);
  Vibrator::Vibrate(0.1f, 0.5f, 0);
  EXPECT_EQ(LastEffect(), Effect(100, 255));
}

TEST_F(VibratorTest, WorksOnOldAndOnSilentDevices) {
  // VibrationEffect arrived with API level 26, so at level 25 the bare number of milliseconds goes
  // to vibrate. The vibrator is created after the level is set.
  bridge.SetAnswer("android.os.Build$VERSION", "SDK_INT", 25);
  Haptics::Implementations::Android::Vibrator old;
  old.Vibrate(0.1f, 0.5f, 0);
  old.EngineVibrate();
  const auto vibrations = bridge.Requests("android.os.Vibrator", "vibrate");
  EXPECT_EQ(vibrations.at(0).arguments, BridgeValues{std::int64_t{100}});
  EXPECT_EQ(vibrations.at(1).arguments, BridgeValues{std::int64_t{500}});

  // With no vibrator service, support is denied and a request to vibrate reaches nothing: the
  // count stays what it was in the copy taken above.
  bridge.SetAnswer("android.app.Activity", "getSystemService", nullptr);
  EXPECT_FALSE(Vibrator::IsSupported());
  Vibrator::Vibrate(1, 1, 0);
  EXPECT_EQ(bridge.Requests("android.os.Vibrator", "vibrate").size(), vibrations.size());
}

TEST_F(VibratorTest, AFailureOnlyGoesToTheLog) {
  // With its answer removed the call to vibrate fails, and the failure must end in the log without
  // leaving Vibrate.
  bridge.RemoveAnswer("android.os.Vibrator", "vibrate");
  Vibrator::Vibrate(1, 1, 0);
  EXPECT_TRUE(stage.Logged("Failed to run vibrator"));
}

}  // namespace
