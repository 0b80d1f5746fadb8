/*
 * Uses the widgets of the presentation layer as a player would and reads back what they show. A
 * test puts widgets on a canvas, fills in their public fields, lets the stage run frames or
 * seconds, works them with a finger, and compares positions, colors, text and logged messages. The
 * fixture builds stage, finger and canvas anew for every test, while screen size, device, time
 * scale, footer height and palette are reached through static calls. Many checks need frames or
 * played time before them; others follow a call directly and so demand that it takes effect at
 * once.
 */
#include <gtest/gtest.h>

#include "engine/base/Device.h"
#include "engine/base/Time.h"
#include "engine/draw/Screen.h"
#include "engine/draw/ShapeArt.h"
#include "engine/storage/Records.h"
#include "engine/ui/Button.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Toggle.h"
#include "framework/screen/BannerHeightProvider.h"
#include "platform/crashes/CrashReports.h"
#include "platform/links/Links.h"
#include "presentation/common/ButtonClickScaleAnimation.h"
#include "presentation/common/CodedShine.h"
#include "presentation/common/ContentSizeFitterMaxWidth.h"
#include "presentation/common/DraggableButton.h"
#include "presentation/common/GameCanvasMatchWidthOrHeight.h"
#include "presentation/common/ImageHelper.h"
#include "presentation/common/LwkTooltipWithPointer.h"
#include "presentation/common/MultiImageButton.h"
#include "presentation/common/PlatformSpriteSwitcher.h"
#include "presentation/common/RectTransformAdapter.h"
#include "presentation/common/RetryButtonAnimationEventListener.h"
#include "presentation/common/RotateImageForEver.h"
#include "presentation/common/SafeArea.h"
#include "presentation/common/ScrollRectFollower.h"
#include "presentation/common/SimpleOpenHyperlinks.h"
#include "presentation/common/StreamingAssetsBackgroundLoader.h"
#include "presentation/common/UIToggleGraphic.h"
#include "presentation/common/UiAnimation.h"
#include "presentation/themes/ColorPaletteController.h"
#include "presentation/themes/LWKChallengeButtonStyle.h"
#include "presentation/themes/LWKColorImage.h"
#include "support/Finger.h"

using namespace Engine;
using namespace Presentation;
using namespace Loomwick::ColorPaletteCore;

namespace {

// A screen of 540 x 960 pixels, half a pixel for a unit.
struct WidgetsTest : testing::Test {
  // Members are built in the order they stand in, so the stage has to come before the finger and
  // the canvas, which both use it.
  Stage stage;
  Finger finger{stage};
  Canvas& canvas = stage.Add<Canvas>("Canvas");

  // The default place makes a widget 200 x 100 units, which is 100 x 50 pixels, in the middle of
  // the canvas. Expected numbers in several tests are worked out from that size, so a change here
  // shifts them.
  template <class T>
  T& Put(const Place& place = Place::Center({200, 100})) {
    return AddWidget<T>(canvas, "Widget", place);
  }
};

}  // namespace

TEST_F(WidgetsTest, APressedButtonShrinks) {
  auto& button = Put<Button>();
  // Starting at 2 shows that the press shrinks the object from its own scale: 95 percent of 2 is
  // 1.9, and the release must lead back to 2, not to 1.
  button.Object().SetLocalScale(2);
  auto& animation = button.Object().Add<ButtonClickScaleAnimation>();
  std::string story;
  animation.OnAnimationStart.Add([&] { story += "down "; });
  animation.OnAnimationEnd.Add([&] { story += "up "; });
  stage.Frames(2);
  finger.Press(Finger::MiddleOf(button));
  // The scale is compared almost exactly, so the whole shrinking has to fit into 0.15 seconds. The
  // story must hold one word at this point, which means that the end event waits for the release.
  stage.Play(0.15);
  EXPECT_FLOAT_EQ(button.Object().LocalScale().x, 1.9f);
  EXPECT_EQ(story, "down ");
  finger.Release();
  stage.Play(0.15);
  EXPECT_FLOAT_EQ(button.Object().LocalScale().x, 2);
  EXPECT_EQ(story, "down up ");
}

TEST_F(WidgetsTest, ADraggedButtonStaysOnTheScreenAndIsNotClicked) {
  auto& button = Put<Button>();
  auto& draggable = button.Object().Add<DraggableButton>();
  draggable.button = button;
  draggable.Setup(canvas);
  std::string clicks;
  draggable.SetOnClick([&] { clicks += "old "; });
  // A second handler replaces the first instead of joining it, so one tap writes only the new
  // word.
  draggable.SetOnClick([&] { clicks += "new "; });
  finger.Tap(button);
  EXPECT_EQ(clicks, "new ");
  // The finger goes beyond the right edge at 540. The button is 200 units or 100 pixels wide, so
  // its middle stops half of that before the edge, at 490. The drag must not count as a click
  // either, so the story stays as it was.
  finger.Drag(Finger::MiddleOf(button), {900, 300});
  EXPECT_EQ(Finger::MiddleOf(button), (Vector2{490, 300}));
  EXPECT_FALSE(draggable.IsDragged());
  EXPECT_EQ(clicks, "new ");
  // The button is left near the right edge of a window 1920 wide, a place that doesn't exist once
  // the width is 540. One frame after the change its right side has to lie on the new edge.
  Engine::Screen::Resize(1920, 1080);
  stage.Frame();
  finger.Drag(Finger::MiddleOf(button), {1900, 300});
  Engine::Screen::Resize(540, 960);
  stage.Frame();
  EXPECT_NEAR(button.Box().WorldBounds().Max().x, 540, 0.1) << "also when the window has become smaller";

  auto& lost = stage.Make("Lost");
  // The object is off while the component is added, so AutoSetup is already true when switching it
  // on starts the setup. With no canvas given to it, the setup ends in a logged message.
  lost.SetActive(false);
  lost.Add<DraggableElement>().AutoSetup = true;
  lost.SetActive(true);
  EXPECT_TRUE(stage.Logged("Failed to Automatically Setup Draggable Element Lost"));
}

TEST_F(WidgetsTest, ATooltipPointsAtItsTargetForAMoment) {
  auto& target = Put<Rectangle>();
  auto& tip = Put<LwkTooltipWithPointer>(Place::Center({300, 120}));
  tip.rectTransform = tip.Need<Rectangle>();
  tip.canvasGroup = tip.Add<Group>();
  tip.pointer = AddWidget<Rectangle>(tip, "Pointer");
  tip.content = AddWidget<Rectangle>(tip, "Bubble");
  tip.contentText =
      AddWidget<Label>(*tip.content, "Text").Add<Brisoka::Localization::Components::LocalizedTextMeshPro>();
  tip.Initialize();

  auto show = [&](LwkTooltipPosition position, LwkTooltipContentAnchor anchor) {
    // The key has no translation, so the bubble must show the text given after it, "Soon". The
    // last number is the width of the bubble, checked as 420 below.
    return tip.Show(position, anchor, "no_such_key", "Soon", target, 10, 420);
  };
  // Growing to the left means that the bubble is held by its right side: the pivot lies at x = 1,
  // and a wider text would move only the left side.
  auto first = show(LwkTooltipPosition::Above, LwkTooltipContentAnchor::ExpandToTheLeft);
  stage.Play(0.7);
  EXPECT_EQ(tip.canvasGroup->alpha, 1);
  EXPECT_EQ(tip.rectTransform->AnchoredPosition(), (Vector2{0, 130}));
  EXPECT_EQ(tip.content->AnchoredPosition(), (Vector2{32, 60}));
  EXPECT_EQ(tip.content->Pivot(), (Vector2{1, 0.5f}));
  EXPECT_EQ(tip.content->Width(), 420);
  EXPECT_EQ(tip.content->Object().GetInChildren<Label>()->text, "Soon");

  // Shown below, the tooltip takes the mirrored height, -130 instead of 130. The second call comes
  // while the first is still on show and has to end it, so that whoever waits for the first isn't
  // left hanging.
  auto second = show(LwkTooltipPosition::Below, LwkTooltipContentAnchor::Center);
  stage.Frames(2);
  EXPECT_TRUE(first.Done()) << "shown again, the first call is over";
  EXPECT_EQ(tip.rectTransform->AnchoredPosition(), (Vector2{0, -130}));
  // Two frames and 1.3 seconds are not enough for the tooltip to finish, 0.2 more are. Both the
  // call and the fading must be over by then.
  stage.Play(1.3);
  EXPECT_FALSE(second.Done());
  stage.Play(0.2);
  EXPECT_TRUE(second.Done());
  EXPECT_EQ(tip.canvasGroup->alpha, 0);
}

TEST_F(WidgetsTest, ContentStaysClearOfNotchesAndFooter) {
  // Every call adds another box with its own flags. Margins of 7 on each side give a size delta of
  // -14, so that value later tells an untouched box from one whose margins were cleared.
  auto make = [&](bool bottomNotch, bool footer) -> Rectangle& {
    auto& box = Put<Rectangle>(Place::Fill(7, 7, 7, 7));
    auto& area = box.Object().Add<Presentation::SafeArea>();
    area.compensateForBottomNotch = bottomNotch;
    area.compensateForFooter = footer;
    stage.Frames(2);
    return box;
  };
  Quillon::BannerHeightProvider::SetFooterHeight(96);
  EXPECT_EQ(make(true, false).SizeDelta(), (Vector2{-14, -14})) << "nothing to do";
  // With bottomNotch off, the footer of 96 doesn't raise the lower anchor. The margins are cleared
  // all the same, so the size delta goes from -14 to zero.
  Rectangle& withoutBottom = make(false, true);
  EXPECT_EQ(withoutBottom.AnchorMin(), Vector2{});
  EXPECT_EQ(withoutBottom.SizeDelta(), Vector2{});

  // Insets and footer are pixels, anchors are parts of the screen height of 960. The lower anchor
  // is (24 + 96) / 960 = 0.125, the upper one 1 - 48 / 960 = 0.95. Without the footer, 24 / 960 =
  // 0.025 remains.
  Device::Current().insets = {.top = 48, .bottom = 24};
  Rectangle& box = make(true, true);
  EXPECT_EQ(box.AnchorMin(), (Vector2{0, 0.125f}));
  EXPECT_EQ(box.AnchorMax(), (Vector2{1, 0.95f}));
  Quillon::BannerHeightProvider::SetFooterHeight(0);
  EXPECT_EQ(box.AnchorMin(), (Vector2{0, 0.025f}));
  box.Object().SetActive(false);
  Quillon::BannerHeightProvider::SetFooterHeight(96);
  EXPECT_EQ(box.AnchorMin(), (Vector2{0, 0.025f})) << "switched off, it doesn't follow";
  box.Object().SetActive(true);
  EXPECT_EQ(box.AnchorMin(), (Vector2{0, 0.125f})) << "but it catches up";
  // The same 120 pixels are a larger part of a lower window: 120 / 480 = 0.25. No frame is played
  // in between, so the box must react to the new size itself.
  Engine::Screen::Resize(540, 480);
  EXPECT_EQ(box.AnchorMin(), (Vector2{0, 0.25f})) << "the banner is as high in a lower window";
}

TEST(Canvases, TabletsScaleByTheirHeight) {
  for (bool tablet : {false, true}) {
    Stage stage;
    // The density is set before the component is added, because the match is read right
    // afterwards. At 540 pixels of width, 0.5 pixels per dp make 1080 dp, a tablet, and 1.5 make
    // 360 dp, a phone.
    Device::Current().pixelsPerDp = tablet ? 0.5f : 1.5f;
    auto& canvas = stage.Add<Canvas>();
    // Halfway between the two outcomes, so that either result proves that the component has
    // changed it.
    canvas.match = 0.5f;
    canvas.Object().Add<GameCanvasMatchWidthOrHeight>();
    EXPECT_EQ(canvas.match, tablet ? 1 : 0);
  }
}

TEST_F(WidgetsTest, OnlyWebLinksOpen) {
  // The label is 1000 units or 500 pixels wide, far wider than its words. A tap 240 pixels from
  // the middle is therefore still on the label, 10 pixels inside its side, but not on the link.
  auto& label = Put<Label>(Place::Center({1000, 100}));
  label.Object().Add<SimpleOpenHyperlinks>();
  for (const char* link : {"https://trayaway.com/terms", "file:///etc/passwd", "mailto:a@b.c"}) {
    label.text = std::string("<link=") + link + ">Read this</link>";
    stage.Frames(2);
    finger.Tap(label);
    finger.Tap(Finger::MiddleOf(label) + Vector2{240, 0});  // beside the words
  }
  // One entry in the list proves two things: other schemes are refused, and the tap beside the
  // words doesn't open the web link a second time.
  EXPECT_EQ(Platform::Links::Opened(), std::vector<std::string>{"https://trayaway.com/terms"});
}

TEST_F(WidgetsTest, AWidthWithALimit) {
  auto& label = Put<Label>();
  // With height off, the fitter sets only the width. The short text gets the width it asks for,
  // and the long one is cut off at the limit of 400.
  label.Add<Fitter>().height = false;
  label.Add<ContentSizeFitterMaxWidth>().maxWidth = 400;
  label.text = "Go";
  stage.Frames(2);
  Interface::Current().Prepare();
  EXPECT_EQ(label.Box().Width(), label.PreferredWidth());
  label.text = "A text that is a good deal longer than the limit allows";
  stage.Frames(2);
  Interface::Current().Prepare();
  EXPECT_EQ(label.Box().Width(), 400);
}

TEST_F(WidgetsTest, OneButtonTintsSeveralPictures) {
  auto& button = Put<MultiImageButton>();
  auto& graphics = button.Add<MultiImageTargetGraphics>();
  for (const char* name : {"Left", "Right"}) {
    graphics.targetGraphics.push_back(AddWidget<Picture>(button, name));
  }
  Interface::Current().Prepare();
  button.interactable = false;
  Interface::Current().Prepare();
  // The tint is compared exactly, so the change to the disabled color gets time to finish first.
  stage.Play(0.2);
  for (const auto& graphic : graphics.targetGraphics) {
    EXPECT_EQ(graphic->Tint(), button.colors.disabled);
  }
}

TEST_F(WidgetsTest, AToggleWithTwoPictures) {
  auto& toggle = Put<Toggle>();
  toggle.target = AddWidget<Picture>(toggle, "Off");
  toggle.check = AddWidget<Picture>(toggle, "On");
  toggle.Add<UIToggleGraphic>();
  stage.Frames(2);
  // Goes through both directions of the change. The two pictures must swap within SetOn, as no
  // frame runs before they are checked.
  for (bool on : {false, true, false}) {
    toggle.SetOn(on);
    EXPECT_EQ(toggle.check->Enabled(), on);
    EXPECT_EQ(toggle.target->Enabled(), !on);
  }
}

TEST_F(WidgetsTest, PicturesKeepTheirShape) {
  auto& picture = Put<Picture>();
  auto& room = Put<Rectangle>(Place::Center({100, 100}));
  // Asked before the picture has an image, so there is no size to divide by; the answer then is a
  // neutral factor of 1.
  EXPECT_EQ(ImageHelper::GetScaleDifference(picture, room), 1);
  // The smaller of the two ratios decides. For 40 x 20 in 100 x 100 they are 2.5 and 5, so the
  // picture becomes 100 x 50. The upright image swaps the sides.
  picture.image = Image::FromPixels({40, 20, {}});
  ImageHelper::FitAspectRatioInsideAnotherRect(picture, room);
  EXPECT_EQ(picture.Box().Size(), (Vector2{100, 50}));
  picture.image = Image::FromPixels({20, 40, {}});
  ImageHelper::FitAspectRatioInsideAnotherRect(picture, room);
  EXPECT_EQ(picture.Box().Size(), (Vector2{50, 100}));

  // A missing picture gives false and an image of 2 x 2, and the failure goes both to the crash
  // reports and to the log, each with its own wording.
  Image image;
  EXPECT_FALSE(StreamingAssetsBackgroundLoader::GetTextureFromPath("pictures/no.png", image));
  EXPECT_EQ(image.Size(), (Vector2{2, 2}));
  EXPECT_EQ(Platform::CrashReports::Current().Exceptions(),
            std::vector<std::string>{"Could not load image from path pictures/no.png"});
  EXPECT_TRUE(stage.Logged("Tried to load an image from path pictures/no.png unsuccessfully"));
}

TEST_F(WidgetsTest, PanelsSlideInAndOutAtAnEdge) {
  auto& panel = Put<Rectangle>(Place::Bottom(300));
  int ends = 0;
  const Callback<> end([&] { ++ends; });
  UiAnimation::AnimateVerticalPanel(panel, true, end);
  EXPECT_EQ(panel.AnchoredPosition().y, -300);
  stage.Play(0.2);
  // Turns the panel back before it has arrived. The animation that is cut short must not call its
  // callback, which is why ends is 1 after both and not 2.
  UiAnimation::AnimateVerticalPanel(panel, false, end);
  EXPECT_EQ(panel.AnchoredPosition().y, 0) << "jumps to its place before it leaves";
  stage.Play(0.55);
  EXPECT_EQ(panel.AnchoredPosition().y, -300);
  EXPECT_EQ(ends, 1);

  // Sideways the panel travels the full width of the canvas: 540 pixels at half a pixel for a unit
  // are 1080 units.
  UiAnimation::AnimateHorizontalPanel(panel, true, end);
  EXPECT_EQ(panel.AnchoredPosition().x, -1080);
  stage.Play(0.55);
  EXPECT_EQ(panel.AnchoredPosition().x, 0);
  UiAnimation::AnimateHorizontalPanel(panel, false, end);
  stage.Play(0.55);
  EXPECT_EQ(panel.AnchoredPosition().x, -1080) << "leaves where it came from";
}

TEST_F(WidgetsTest, AShineRestsBetweenItsRounds) {
  auto& shine = Put<CodedShine>();
  shine.shineRectTransform = AddWidget<Rectangle>(shine, "Stripe");
  shine.shineLoops = 2;
  auto x = [&] { return shine.shineRectTransform->AnchoredPosition().x; };
  // The times fit a round of 3 seconds: two sweeps of one second and a rest of one. At 0.5 and 1.5
  // the stripe is in the middle of a sweep, at 2.5 it rests, and at 3.5 the next round is half a
  // sweep old. Frames don't hit the middle exactly, hence the tolerance.
  stage.Play(0.5);
  EXPECT_NEAR(x(), 0, 6);
  stage.Play(1);
  EXPECT_NEAR(x(), 0, 6) << "the second sweep follows at once";
  stage.Play(1);
  EXPECT_EQ(x(), -150) << "waits at its start";
  stage.Play(1);
  EXPECT_NEAR(x(), 0, 12) << "and goes on for ever";
}

TEST_F(WidgetsTest, AWheelTurnsWithTheGame) {
  auto& wheel = Put<RotateImageForEver>();
  wheel.m_ImageRT = wheel.Need<Rectangle>();
  wheel.SetRotationSpeed(-90);
  stage.Play(1);
  const float angle = wheel.Object().LocalAngles().z;
  EXPECT_NEAR(angle, -90, 3);
  // Frames go on running with a time scale of 0, so a wheel that counted real time would turn
  // another 90 degrees here.
  Time::SetScale(0);
  stage.Play(1);
  EXPECT_NEAR(wheel.Object().LocalAngles().z, angle, 2);
}

TEST_F(WidgetsTest, PicturesFollowThePalette) {
  auto palette = std::make_shared<ColorPaletteScriptable>();
  // Holds one name twice and one that belongs to no known place; the unknown one must do no harm.
  // The values are clamped and rounded: 0.5 becomes 128 / 255, 2 becomes 1 and -1 becomes 0.
  palette->colors = {{"NavigationBarBaseColor", {1, 0, 0, 1}},
                     {"NoSuchPlace", {0, 0, 0, 1}},
                     {"NavigationBarBaseColor", {0.5f, 2, -1, 1}}};
  auto& picture = Put<Picture>();
  picture.Add<LWKColorImage>();
  stage.Frames(2);
  EXPECT_EQ(picture.color, MissingColor) << "no palette yet";
  // The picture is checked without another frame, so a new palette has to reach the pictures that
  // are already on the stage.
  ColorPaletteController::OverrideColorPalette(palette);
  EXPECT_EQ(picture.color, (Color{128 / 255.f, 1, 0, 1})) << "the later entry, in steps of 1/255";
  // No entry names the settings place, so it gets the glaring color for missing entries instead of
  // an error.
  EXPECT_EQ(ColorPaletteController::GetColor(LwkColorType::HomeSceneSettingsTopHud),
            (Color32{255, 0, 245, 255}));
}

TEST_F(WidgetsTest, ShippedPalettesAreComplete) {
  const auto palettes = Records::All<ColorPaletteScriptable>();
  // Without any record the loop below would pass while checking nothing.
  ASSERT_FALSE(palettes.empty());
  for (const auto& palette : palettes) {
    palette->Initialize();
    EXPECT_EQ(palette->ColorAssociations.size(), 11u);
    EXPECT_EQ(palette->ChallengeButtonStylesDictionary.size(), 4u);
    for (const auto& entry : palette->challengeButtonStyles) {
      // Styles whose name ends with "Small" must leave the sprite empty, while the others must
      // name an image that exists.
      const bool isDrawnByTheKit = entry.challengeButtonStyleName.ends_with("Small");
      EXPECT_TRUE(isDrawnByTheKit ? entry.sprite.empty() : Image::Exists(entry.sprite)) << entry.sprite;
    }
  }
}

TEST_F(WidgetsTest, ChallengeButtonsTakeTheirStyle) {
  auto palette = std::make_shared<ColorPaletteScriptable>();
  palette->challengeButtonStyles = {
      {.challengeButtonStyleName = "Green", .textYPositionOffset = 5, .buttonColor = {0, 1, 0, 1}},
      {.challengeButtonStyleName = "Red",
       .buttonHeightOffset = 30,
       .textMaterial = {{.outline = 3}},
       .buttonColor = {1, 0, 0, 1}}};
  ColorPaletteController::Initialize(palette);
  auto& image = Put<Picture>();
  auto& label = AddWidget<Label>(image, "Text");
  auto& button = image.Add<LWKChallengeButtonStyle>();
  button.rectTransform = image.Box();
  button.buttonImage = image;
  button.buttonText = label;
  // No style is chosen before this, so the Green entry also proves to be the one a button starts
  // with.
  stage.Frames(2);
  EXPECT_EQ(image.color, (Color{0, 1, 0, 1}));
  EXPECT_EQ(label.Object().LocalPosition().y, 5);

  for (int i = 0; i < 2; ++i) {  // always counted from the first size
    // The first height of 100 plus the offset of 30 gives 130, and the button moves down by the
    // same 30. Adding to the current size would give 160 the second time.
    button.ChangeStyle(LwkButtonStyle::Red);
    EXPECT_EQ(image.Box().Size(), (Vector2{200, 130}));
    EXPECT_EQ(image.Box().AnchoredPosition(), (Vector2{0, -30}));
  }
  EXPECT_EQ(label.outline, 3);
  EXPECT_EQ(label.Object().LocalPosition().y, 0);
  // The palette has no entry for GraySmall. The color shows that, but the height stays at the 130
  // that Red has left.
  button.ChangeStyle(LwkButtonStyle::GraySmall);
  EXPECT_EQ(image.color, MissingColor);
  EXPECT_EQ(image.Box().Height(), 130) << "a style without an offset leaves the size";
}

TEST_F(WidgetsTest, ARectangleWithTwoPlaces) {
  auto& adapter = Put<Rectangle>().Add<RectTransformAdapter>();
  adapter.positionWhenConditionIsTrue = {10, 20};
  adapter.sizeWhenConditionIsTrue = {300, 400};
  adapter.positionWhenConditionIsFalse = {30, 40};
  adapter.sizeWhenConditionIsFalse = {500, 600};
  adapter.AdaptForCondition(true);
  EXPECT_EQ(adapter.Need<Rectangle>().AnchoredPosition(), (Vector2{10, 20}));
  EXPECT_EQ(adapter.Need<Rectangle>().Size(), (Vector2{300, 400}));
  adapter.AdaptForCondition(false);
  EXPECT_EQ(adapter.Need<Rectangle>().AnchoredPosition(), (Vector2{30, 40}));
  EXPECT_EQ(adapter.Need<Rectangle>().Size(), (Vector2{500, 600}));
  stage.Add<RectTransformAdapter>().AdaptForCondition(true);  // nothing to adapt
}

TEST_F(WidgetsTest, OneListScrollsWithAnother) {
  auto makeList = [&](float height) -> ScrollView& {
    auto& list = Put<ScrollView>(Place::Center({400, 300}));
    AddWidget<Rectangle>(list.AddContent(), "Row", Place::Center({400, height}));
    return list;
  };
  // Contents of different height show that the follower copies the scrolled part, not the
  // distance. In a view 300 high they can scroll by 600 and 1800, so 0.25 means 150 units in one
  // and 450 in the other.
  ScrollView &first = makeList(900), &second = makeList(2100);
  auto& follower = stage.Add<ScrollRectFollower>();
  follower.primaryScrollRect = first;
  follower.secondaryScrollRect = second;
  Interface::Current().Prepare();
  stage.Frames(2);
  first.SetVerticalPosition(0.25f);
  stage.Frames(2);
  EXPECT_NEAR(second.NormalizedPosition().y, 0.25f, 1e-3);
  follower.StopFollow();
  first.SetVerticalPosition(0.75f);
  stage.Frames(2);
  EXPECT_NEAR(second.NormalizedPosition().y, 0.25f, 1e-3);
}

TEST_F(WidgetsTest, APictureOfThePlatform) {
  const Image phone = ShapeArt::Box({});
  auto& picture = Put<Picture>();
  auto& switcher = picture.Object().Add<PlatformSpriteSwitcher>();
  switcher.targetImage = picture;
  switcher.androidSprite = phone;
  // A second switcher without a target must log a message and leave the rest of the stage working.
  stage.Add<PlatformSpriteSwitcher>();
  stage.Frames(2);
  EXPECT_EQ(picture.image, phone);
  EXPECT_TRUE(stage.Logged("PlatformSpriteSwitcher: No Image assigned!"));
}

TEST_F(WidgetsTest, AButtonThatAnAnimationUnlocks) {
  auto& button = Put<Button>();
  button.Object().Add<Picture>();
  button.interactable = false;
  auto& listener = stage.Add<RetryButtonAnimationEventListener>();
  listener.m_RetryButton = button;
  int clicks = 0;
  button.onClick.Add([&] { ++clicks; });
  // Taps while the button is still locked. The count is compared only at the end, where 1 means
  // that this tap was ignored and the one after unlocking was not.
  finger.TapOver(button);
  listener.EnableRetryButton();
  finger.Tap(button);
  EXPECT_EQ(clicks, 1);
}
