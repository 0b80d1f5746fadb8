/*
 * Checks which requests reach the Android bridge when the status bar's state changes, and which
 * cutouts count. The tests set a state through Applier and then call Changes, which returns just
 * the requests since its last call. The order of steps therefore matters: each expectation builds
 * on the state the steps before it left.
 */
#include "framework/screen/StatusBar.h"

#include <gmock/gmock.h>

#include "engine/base/Device.h"
#include "framework/screen/StatusBarAndroid.h"
#include "platform/bridge/LocalBridge.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;
using Platform::BridgeValues;
using Platform::LocalBridge;
using testing::ElementsAre;

class StatusBarTest : public testing::Test {
 protected:
  using Applier = StatusBarAndroid::Applier;

  // What the window, its view and its bars were told since the last time.
  std::vector<std::string> Changes() {
    stage.Frames(2);
    std::vector<std::string> changes;
    const auto requests = bridge.Requests();
    for (; _seen < requests.size(); ++_seen) {
      const auto& [className, operation, arguments] = requests[_seen];
      const auto* number = arguments.empty() ? nullptr : arguments[0].If<std::int32_t>();
      // Turns a request into text such as "show 1". One whose first argument is no 32-bit integer
      // is left out, yet still counts as seen.
      if (number) changes.push_back(operation + " " + std::to_string(*number));
    }
    return changes;
  }

  Stage stage{{.width = 500, .height = 1000}};
  LocalBridge& bridge = LocalBridge::Instance();

 private:
  std::size_t _seen = 0;
};

TEST_F(StatusBarTest, OnlyACutoutAtTheVeryTopCounts) {
  // On this screen, 1000 high, an inset of 150 is a cutout, while 200 is too much.
  for (auto [height, counts] : {std::pair(0.f, false), {150.f, true}, {200.f, false}}) {
    Engine::Device::Current().insets.top = height;
    EXPECT_EQ(StatusBar::DoesTopCutoutExist(), counts) << height;
  }
  Engine::Device::Current().insets.top = 150;
  StatusBar::Initialize();  // the game's record doesn't ask for the bar
  EXPECT_THAT(Changes(), ElementsAre());
}

TEST_F(StatusBarTest, ShowsAndHidesTheBarsOfNewSystems) {
  Applier().Apply();
  // Hidden bars with light text are what the first Apply stands for too, so nothing is sent.
  Applier().SetStatusBarVisibility(false).SetStatusBarTextColorBlack(false).Apply();
  EXPECT_THAT(Changes(), ElementsAre());
  Applier().SetStatusBarVisibility(true).SetStatusBarTextColorBlack(true).Apply();
  EXPECT_THAT(Changes(), ElementsAre("setSystemUiVisibility 0", "setStatusBarColor 0", "show 1", "hide 2"));
  Applier().SetStatusBarVisibility(false).Apply();
  EXPECT_THAT(Changes(), ElementsAre("setSystemUiVisibility 0", "hide 1", "hide 2"));
}

TEST_F(StatusBarTest, SendsBitsToOldSystems) {
  // A system version of 29 selects the older way, where whole bit sets are sent instead of show
  // and hide.
  bridge.SetAnswer("android.os.Build$VERSION", "SDK_INT", 29);
  const auto shown = Applier().SetStatusBarVisibility(true).SetStatusBarTextColorBlack(true);
  shown.Apply();
  EXPECT_THAT(Changes(), ElementsAre("setSystemUiVisibility 12294", "setFlags 67111168"));
  shown.Apply();
  EXPECT_THAT(Changes(), ElementsAre());
  // Names only the visibility, so the text colour stays and no setSystemUiVisibility follows.
  Applier().SetStatusBarVisibility(false).Apply();
  EXPECT_THAT(Changes(), ElementsAre("setFlags 1280"));
  // 12294 - 4102 = 8192, the one bit that stands for black text.
  Applier().SetStatusBarTextColorBlack(false).Apply();
  EXPECT_THAT(Changes(), ElementsAre("setSystemUiVisibility 4102"));

  // The remembered flags now differ from the wanted 1280, so they are sent again though no state
  // was changed.
  StatusBarAndroid::LastWindowSetFlags() = 0;  // as when the system has changed them
  StatusBarAndroid::ApplyUIStates();
  EXPECT_THAT(Changes(), ElementsAre("setFlags 1280"));
}

}  // namespace
