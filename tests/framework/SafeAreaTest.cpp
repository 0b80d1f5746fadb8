/*
 * Checks how layout gives way to notches and to the footer ad, and how the footer's height is
 * found and remembered. The first fixture places panels on a canvas, changes the device's insets
 * or the footer height and reads the anchors and positions that follow. The second records the
 * heights announced while the initializers, the stored value and the ads settle on one. Heights
 * are in screen pixels, whereas positions are in canvas units, so the scale of the stage matters
 * in the expected numbers.
 */
#include <gmock/gmock.h>

#include "core/bus/MediatorLocator.h"
#include "engine/base/Device.h"
#include "engine/draw/Screen.h"
#include "engine/storage/Preferences.h"
#include "framework/ServiceLocator.h"
#include "framework/layout/SafeAreaRectTransformResizer.h"
#include "framework/screen/BannerHeightHelper.h"
#include "framework/screen/BannerHeightProvider.h"
#include "framework/screen/DeviceNotchUtility.h"
#include "framework/screen/IFooterAds.h"
#include "framework/screen/QuillonHeightSupplierInjector.h"
#include "framework/screen/QzFooterAdHeightInitializer.h"
#include "framework/screen/QzRectSafeArea.h"
#include "framework/screen/SafeAreaTool.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

namespace {

using namespace Quillon;
using Engine::Device;
using Engine::Place;
using Engine::Preferences;
using Engine::Vector2;
using QuillonCore::FooterShowRequest;
using testing::ElementsAre;

constexpr const char* HeightKey = "Game_LastFooterHeight";

class SafeAreaTest : public testing::Test {
 protected:
  // Half the reference size: one pixel is two units.
  Stage stage{{.width = 540, .height = 960}};
  Engine::Canvas& canvas = stage.Add<Engine::Canvas>();

  // Builds a panel from a template so that its place and its footer setting are there before the
  // component first adjusts it. The two frames let that adjustment happen, so callers get a panel
  // that is already in its final place.
  Engine::Rectangle& Panel(const Place& place, bool footer = false) {
    const Engine::ObjectTemplate panel("Panel", [=](Engine::SceneObject& root) {
      root.Add<Engine::Rectangle>().Put(place);
      root.Add<QzRectSafeArea>().compensateForFooter = footer;
    });
    auto& box = Engine::Instantiate<Engine::Rectangle>(panel, &canvas.Object());
    stage.Frames(2);
    return box;
  }
  void ShowFooter(FooterShowRequest::FooterPosition position) {
    QuillonCore::MediatorLocator::CoreMediator()->Raise(
        FooterShowRequest{FooterShowRequest::FooterRequestType::Show, position});
  }
};

TEST_F(SafeAreaTest, AFullPanelLosesWhatIsCovered) {
  auto& untouched = Panel(Place::Fill(10, 10, 10, 10));
  // Nothing is covered yet, so the margins of 10 on both sides remain, which is a size delta of
  // -20.
  EXPECT_EQ(untouched.SizeDelta(), Vector2(-20, -20));

  // 96 of 960 pixels are a tenth of the height, so the lower anchor rises to 0.1.
  BannerHeightProvider::SetFooterHeight(96);
  auto& panel = Panel(Place::Fill(), true);
  EXPECT_EQ(panel.AnchorMin(), Vector2(0, 0.1f));
  EXPECT_EQ(panel.AnchorMax(), Vector2(1, 1));

  Device::Current().insets.top = 48;
  ShowFooter(FooterShowRequest::FooterPosition::Top);
  // The footer is now at the top, where its 48 pixels add to the notch's 48. Together they are
  // again a tenth, so the upper anchor falls to 0.9 and the lower one returns to 0.
  BannerHeightProvider::SetFooterHeight(48);
  EXPECT_EQ(panel.AnchorMin(), Vector2(0, 0));
  EXPECT_EQ(panel.AnchorMax(), Vector2(1, 0.9f));
}

TEST_F(SafeAreaTest, AnotherPanelMovesFromItsFirstPlaceHoweverOftenTheFooterChanges) {
  auto& panel = Panel(Place::Center({200, 200}, {5, 7}), true);
  for (const int height : {50, 100, 50, 0}) {
    BannerHeightProvider::SetFooterHeight(height);
    // The shift is counted from the first place and does not add up: 50 pixels give 107, 100 give
    // 207, and 50 give 107 again. Height 0 leads back to 7.
    EXPECT_EQ(panel.AnchoredPosition(), Vector2(5, 7 + 2 * static_cast<float>(height))) << height;
  }
  Device::Current().insets.top = 30;
  // The notch of 30 pixels moves the panel down by 60 units, and the footer below is left out of
  // account.
  BannerHeightProvider::SetFooterHeight(50);  // both sides: only the top counts
  EXPECT_EQ(panel.AnchoredPosition(), Vector2(5, 7 - 60));
  EXPECT_TRUE(stage.Logged("Only the top will be adjusted."));
}

TEST_F(SafeAreaTest, WithoutACanvasNothingMoves) {
  auto& object = stage.Make();
  object.Add<Engine::Rectangle>();
  object.Add<QzRectSafeArea>();
  stage.Frames(2);
  EXPECT_TRUE(stage.Logged("Could not find a Canvas component in the parent hierarchy."));
}

TEST_F(SafeAreaTest, ReportsTheNotches) {
  // The safe area is measured from the bottom, so it begins at 20 and is 960 - 80 - 20 = 860 high.
  Device::Current().insets = {.top = 80, .bottom = 20};
  EXPECT_EQ(DeviceNotchUtility::DebugString(),
            "Notch Data\nHas Notch: True\nTop: True, height: 80\nBottom: True, height: 20\n"
            "Left: False, width: 0\nRight: False, width: 0\nScreen Size: 540 x 960\n"
            "Screen.safeArea: (x:0.00, y:20.00, width:540.00, height:860.00)\n");
}

TEST_F(SafeAreaTest, TheEditorTakesNotchesFromAFileAndTurnsThem) {
  TemporaryFolder assets;
  assets.Write("notches.json", R"({"Top": 100, "Bottom": 20})");
  // The file is consulted for the editor platform, and its folder comes from the environment. The
  // variable belongs to the whole process, so it is removed at the end for the sake of later
  // tests.
  Device::Current().platform = Device::Platform::Editor;
  setenv("TRAY_ASSETS_DIR", assets.Path().c_str(), 1);
  EXPECT_EQ(DeviceNotchUtility::TopNotchHeight(), 100);
  // After the turn to landscape the top notch is found on the right and the bottom one on the
  // left, so the top has none.
  Engine::Screen::Resize(960, 540);
  EXPECT_EQ(DeviceNotchUtility::TopNotchHeight(), 0);
  EXPECT_EQ(DeviceNotchUtility::RightNotchWidth(), 100);
  EXPECT_EQ(DeviceNotchUtility::LeftNotchWidth(), 20);
  unsetenv("TRAY_ASSETS_DIR");
}

TEST_F(SafeAreaTest, ThePreviewShowsAChosenDeviceInItsFrame) {
  auto& frame = Engine::AddWidget<Engine::Picture>(canvas, "Frame");
  auto& tool = stage.Add<SafeAreaTool>();
  tool.overlay = frame;
  tool.LoadDatabase();
  EXPECT_THAT(tool.deviceNames, ElementsAre("None", "Phone with a notch", "Tablet"));

  tool.deviceChoice = 1;
  // The device is 2340 high, and 2340 - 48 - 2196 leaves 96 covered at the top.
  EXPECT_EQ(tool.DeviceWithSafeArea(), (Engine::Rect{0, 48, 1080, 2196}));
  tool.isLandscape = tool.showOverlay = true;
  // In landscape the 96 are taken from the left of the 2340, leaving 2244, and 48 from the bottom
  // of the 1080, leaving 1032.
  EXPECT_EQ(tool.DeviceWithSafeArea(), (Engine::Rect{96, 48, 2244, 1032}));
  stage.Frame();
  EXPECT_EQ(frame.Box().Size(), Vector2(1080, 2340));
  EXPECT_EQ(canvas.referenceSize, Vector2(1080, 2340));

  // Without a device the whole screen is safe, and the frame is hidden again.
  EXPECT_EQ(tool.DefaultNoneDevice(), (Engine::Rect{0, 0, 540, 960}));
  EXPECT_FALSE(frame.Object().IsActive());
}

TEST_F(SafeAreaTest, ResizersFollowTheScreen) {
  auto& safe = Engine::AddWidget<Engine::Rectangle>(canvas, "SafeArea", Place::Fill());
  int changes = 0;
  SafeAreaRectTransformResizer::OnResolutionOrOrientationChanged().Add([&] { ++changes; });
  Engine::Screen::Resize(600, 960);  // before the first resizer: no change to it
  canvas.Object().Add<SafeAreaRectTransformResizer>();
  Device::Current().insets.top = 96;
  stage.Frames(2);
  // The notch of 96 pixels is a tenth of the 960, and taking it in does not count as a change of
  // the screen.
  EXPECT_EQ(safe.AnchorMax(), Vector2(1, 0.9f));
  EXPECT_EQ(changes, 0);
  Engine::Screen::Resize(960, 540);
  stage.Frames(2);
  // Turning from 600 x 960 to 960 x 540 alters the size and the orientation, and listeners are
  // called twice for it.
  EXPECT_EQ(changes, 2);
}

// --- the footer's height ---

struct FooterAds final : IFooterAds {
  // The ads start without a footer, so a test has to switch it on; being allowed is not enough.
  bool hasFooter = false, isAllowed = true;
  Engine::CallbackList<> reinitialized;
  bool HasFooter() const override { return hasFooter; }
  bool IsFooterAllowed() const override { return isAllowed; }
  Engine::CallbackList<>& OnFooterAdsReinitialized() override { return reinitialized; }
};

class FooterHeightTest : public testing::Test {
 protected:
  // The listener goes in first, because the initializers may already announce a height that the
  // tests want to see.
  void StartUp() {
    BannerHeightProvider::OnFooterHeightChanged().Add([this](int height) { heights.push_back(height); });
    QzFooterAdHeightInitializer::Initialize();
    QuillonHeightSupplierInjector::Initialize();
  }

  // The ads and the list are declared before the stage, so they are destroyed after it and stay
  // valid for whatever still refers to them while it closes.
  FooterAds ads;
  std::vector<int> heights;
  Stage stage{{.width = 1080, .height = 1920}};
};

TEST_F(FooterHeightTest, TheFirstRunBeginsWithTheDefault) {
  StartUp();
  // The default is 50 dp, which is 150 pixels on this stage. It is stored at once, and setting the
  // same height again announces nothing.
  EXPECT_THAT(heights, ElementsAre(150));
  EXPECT_EQ(Preferences::GetInt(HeightKey), 150);
  BannerHeightProvider::SetFooterHeight(150);
  EXPECT_THAT(heights, ElementsAre(150));
}

TEST_F(FooterHeightTest, TheStoredHeightHoldsUntilTheAdsSayOtherwise) {
  Preferences::SetInt(HeightKey, 120);
  StartUp();
  stage.Play(0.5);
  EXPECT_EQ(BannerHeightProvider::FooterHeight(), 120);
  ServiceLocator<IFooterAds>::SetInstance(ads);
  // Permission outweighs availability: a footer exists but is not allowed, so the height becomes
  // 0.
  ads.isAllowed = false;
  ads.hasFooter = true;
  stage.Play(0.1);
  // The fallback of -1 tells a stored 0 from a key that was never written.
  EXPECT_EQ(Preferences::GetInt(HeightKey, -1), 0);
  ads.isAllowed = true;
  // Changing the field alone is no signal; this callback makes the height be worked out again.
  ads.reinitialized();
  EXPECT_THAT(heights, ElementsAre(120, 0, 150));
  // The history holds 120 twice although listeners heard it once, so its entries do not match the
  // announcements one to one.
  EXPECT_EQ(BannerHeightProvider::DebugString(),
            "Height 120 at 12:00:00\nHeight 120 at 12:00:00\nHeight 0 at 12:00:00\nHeight 150 at 12:00:00\n");
}

TEST_F(FooterHeightTest, AStoredHeightThatFillsTheScreenIsNotBelieved) {
  // Two thousand million pixels exceed the 1920 of the screen, so the stored value is dropped for
  // the default of 150.
  Preferences::SetInt(HeightKey, 2'000'000'000);
  StartUp();
  EXPECT_THAT(heights, ElementsAre(150));
}

TEST_F(FooterHeightTest, HalvesGoToTheEvenPixel) {
  Device::Current().pixelsPerDp = 3.05f;  // 152.5 pixels
  EXPECT_EQ(BannerHeightProvider::FooterHeight(), 152);
}

TEST_F(FooterHeightTest, APlaceholderStandsOnTheBottomNotch) {
  Device::Current().insets.bottom = 30;
  auto& canvas = stage.Add<Engine::Canvas>();
  auto& panel = Engine::AddWidget<Engine::Rectangle>(canvas, "Footer", Place::Bottom(10));
  auto& helper = panel.Add<BannerHeightHelper>();
  helper.rectTransform = panel;
  helper.parentCanvas = canvas;
  stage.Frames(2);
  // The panel ends up 150 high, the default footer, and begins at 30, directly above the notch
  // instead of behind it.
  EXPECT_EQ(panel.WorldBounds(), (Engine::Rect{0, 30, 1080, 150}));
}

}  // namespace
